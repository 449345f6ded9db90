/*
 * Checks how the analytics manager starts its providers, passes events and user properties on to
 * them, and sums up their states in one. The providers are fakes that write down each call, so a
 * test compares what they heard. Launch has to come before Start, which reads the remote
 * configuration.
 */
using Engine;
using Ostrel;
using Ostrel.AnalyticsSystem;

namespace OstrelTests;

public class ManagerTests
{
    private static TestGame Launch() => new(hooks: OstrelStart.Hooks);

    private static Manager Start(params IProvider[] providers) =>
        new("me", new AnalyticsConfig(), new Configuration(RemoteConfig.Instance), providers);

    [Fact]
    public void It_is_ready_once_every_provider_has_started()
    {
        using var game = Launch();
        var (quick, slow) = (new FakeProvider(ModuleStatus.Ready), new FakeProvider(ModuleStatus.Initializing));
        // The provider given twice is kept and started once, as the single "start me" shows.
        var manager = Start(quick, slow, quick);
        Assert.Equal([quick, slow], manager.GetProviders());
        Assert.Equal((ModuleStatus.Initializing, false), (manager.Status, manager.Inited));
        manager.SendEvent("group", "Early");
        // An event reaches a provider that is ready even while another is still starting. Its name
        // is put in lower case.
        Assert.Equal(["start me", "group early"], quick.Heard);

        slow.Status = ModuleStatus.Ready;
        // The manager takes up a provider's new state only as time passes, so the game has to run
        // a little.
        game.Run(0.2);
        Assert.Equal((ModuleStatus.Ready, true), (manager.Status, manager.Inited));
    }

    [Fact]
    public void A_provider_that_fails_keeps_no_other_from_hearing_anything()
    {
        using var game = Launch();
        var good = new FakeProvider(ModuleStatus.Ready);
        // It stands first, so its exception comes before the good provider has had its turn.
        var thrower = new FakeProvider(ModuleStatus.Error) { Throws = true };
        var manager = Start(thrower, good);
        // A failed provider counts as finished: the state is Error, yet Inited is true.
        Assert.Equal((ModuleStatus.Error, true), (manager.Status, manager.Inited));
        Assert.Equal([thrower], manager.NotInitializedProviders);
        manager.SendEvent("Group", "hv_One", new Parameter("a", 1));
        manager.SetUserProperty("Colour", "Red");
        // The event's name and the property's id are put in lower case, while the group and the
        // property's value keep theirs.
        Assert.Equal(["start me", "Group hv_one a", "colour = Red"], good.Heard);
        // One error for each call that threw: the start, the event and the property.
        Assert.Equal(3, game.Errors.Count);
    }

    [Fact]
    public void The_studio_can_switch_groups_off()
    {
        using var game = Launch();
        var provider = new FakeProvider(ModuleStatus.Ready);
        // Set before the fetch. The manager is already running when the values arrive, so it has
        // to take them up afterwards.
        Phone.Device.Current.Settings.RemoteConfig.RemoteValues["analytics_config"] = """{"IgnoreGroups":["Ads"]}""";
        var manager = Start(provider);
        ConsentManager.Instance.AcceptTermsAndTargetedAds();
        game.RunUntil(() => RemoteConfig.Instance.Status == Status.Fetched);
        game.Frame();
        manager.SendEvent("Ads", "dropped");
        // Groups are compared with their case, so ignoring "Ads" does not stop "ads".
        manager.SendEvent("ads", "sent");
        manager.SetUserProperty("ads", "sent");
        Assert.Equal(["start me", "ads sent", "ads = sent"], provider.Heard);
    }

    private sealed class FakeProvider(ModuleStatus status) : IProvider
    {
        public List<string> Heard { get; } = [];

        public bool Throws { get; init; }

        public ModuleStatus Status { get; set; } = status;

        public int EventsSentCount => 0;

        public void Initialize(string userId, AnalyticsConfig config) => Hear("start " + userId);

        public void SetUserProperty(string id, string value) => Hear($"{id} = {value}");

        public void SendEvent(string group, string eventName, Parameter[] parameters) =>
            Hear(string.Join(' ', [group, eventName, .. parameters.Select(parameter => parameter.Id)]));

        private void Hear(string what)
        {
            // Throws before anything is written down, so a failing provider's list stays empty.
            // Status is not touched and has to be set by the test.
            if (Throws)
            {
                throw new IOException();
            }
            Heard.Add(what);
        }
    }
}
