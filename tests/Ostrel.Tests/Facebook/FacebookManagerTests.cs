/*
 * Checks how FacebookManager starts the simulated FacebookSdk, passes on the consent to ads and
 * delivers app events. LogAppEvent puts an event into a queue, which a later frame sends; the
 * queue is stored in DataCache under FacebookManager.DataId, so that a refused event outlives a
 * restart. Consent changes likewise reach the service while frames run. The tests therefore act,
 * run frames, and then read the phone's recorded calls through Heard and Events.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public class FacebookManagerTests
{
    /// <summary>
    /// Looks the instance up at each use and asserts that it is not null, so CreateInstance has to
    /// come first.
    /// </summary>
    private static FacebookManager Facebook => FacebookManager.Instance!;

    /// <summary>
    /// Turns each call into its name and arguments, such as "SetAdvertiserTrackingEnabled False";
    /// TrimEnd drops the blank left by a call without arguments, such as "ActivateApp".
    /// </summary>
    private static string[] Heard => Device.Current.Calls.All.Where(call => call.Service == nameof(FacebookSdk))
        .Select(call => $"{call.Name} {string.Join(" ", call.Arguments)}".TrimEnd()).ToArray();

    /// <summary>
    /// Lists attempts, not successes: a refused event is recorded here as well.
    /// </summary>
    private static string[] Events => Device.Current.Calls.Named(nameof(FacebookSdk.LogAppEvent))
        .Select(call => (string)call.Arguments[0]!).ToArray();

    /// <summary>
    /// The country and the service's behaviour are set in a hook listed before the game's own,
    /// because they must be in place when the start reads them.
    /// </summary>
    private static TestGame Launch(string country = "US", Action<FacebookSettings>? configure = null) => new(
        () => FacebookManager.CreateInstance().Initialize(),
        [
            new(StartPhase.CodeLoaded, () =>
            {
                Device.Current.Settings.Country = country;
                configure?.Invoke(Device.Current.Settings.Facebook);
            }),
            .. OstrelStart.Hooks,
        ]);

    [Fact]
    public void Tracking_follows_the_players_consent_from_any_thread()
    {
        using var game = Launch("BR");
        Assert.Equal(ModuleStatus.Initializing, Facebook.Status);
        game.RunUntil(() => Facebook.Status == ModuleStatus.Ready);
        // A second Initialize on a ready manager must add no calls; the exact list below would
        // show them.
        Facebook.Initialize();
        Assert.Equal(
            [
                "ActivateApp", "SetAdvertiserTrackingEnabled False", "SetAdvertiserIdCollectionEnabled False",
                "SetAutoLogAppEventsEnabled True",
            ],
            Heard[1..]);

        new Thread(ConsentManager.Instance.Ads.GiveConsent).Start();
        // Five calls are recorded by now and consent adds two, hence 7 here and the slices from 5
        // and from 7. Frames run until the other thread's change has come through.
        game.RunUntil(() => Heard.Length == 7);
        Assert.Equal(["SetAdvertiserTrackingEnabled True", "SetAdvertiserIdCollectionEnabled True"], Heard[5..]);
        ConsentManager.Instance.Ads.WithdrawConsent();
        game.Frame();
        Assert.Equal(["SetAdvertiserTrackingEnabled False", "SetAdvertiserIdCollectionEnabled False"], Heard[7..]);
    }

    [Fact]
    public void Consent_holds_too_when_the_service_runs_already()
    {
        using var game = new TestGame(hooks: OstrelStart.Hooks);
        var isAnswered = false;
        // Starts the service without the manager, which must then be Ready straight after its own
        // Initialize, with no frame in between.
        FacebookSdk.Initialize(new FacebookOptions { AppId = "", ClientToken = "" }, () => isAnswered = true);
        game.RunUntil(() => isAnswered);
        FacebookManager.CreateInstance().Initialize();
        Assert.Equal(ModuleStatus.Ready, Facebook.Status);
        ConsentManager.Instance.Ads.WithdrawConsent();
        game.Frame();
        Assert.Equal(
            ["SetAdvertiserTrackingEnabled True", "SetAdvertiserTrackingEnabled False"],
            Heard.Where(call => call.StartsWith("SetAdvertiserTracking", StringComparison.Ordinal)));
    }

    [Fact]
    public void Events_go_out_in_order_with_the_next_frame_whether_the_service_runs_or_not()
    {
        // With a silent start the status stays Initializing to the end of the test, yet the events
        // still go out.
        using var game = Launch(configure: settings => settings.Start = FacebookStart.Silent);
        Facebook.LogAppEvent("one", new Dictionary<string, object> { ["level"] = 3L });
        Facebook.LogAppEvent("two");
        Assert.Empty(Events);
        game.Frame();
        Assert.Equal(["one", "two"], Events);
        Assert.Equal("""{"EventsQueue":[]}""", DataCache.LoadString(FacebookManager.DataId));
        // Removing the stored queue reveals needless writes: if idle frames saved the empty queue
        // again, HasData would be true a second later.
        DataCache.RemoveData(FacebookManager.DataId);
        game.Run(1);
        Assert.Equal(2, Events.Length);
        Assert.False(DataCache.HasData(FacebookManager.DataId));
        Assert.Equal(ModuleStatus.Initializing, Facebook.Status);
    }

    [Fact]
    public void A_refused_event_is_tried_again_a_minute_later_and_keeps_no_other_back()
    {
        using var game = Launch(configure: settings => settings.RefusedEvent = "bad");
        foreach (var name in new[] { "one", "bad", "two" })
        {
            Facebook.LogAppEvent(name);
        }
        // After 59 seconds the refused event is not yet due again, while "three" goes out with the
        // next frame. Two more seconds pass the minute, and "bad" becomes the fifth attempt.
        game.Run(59);
        Facebook.LogAppEvent("three");
        game.Frame();
        Assert.Equal(["one", "bad", "two", "three"], Events);
        game.Run(2);
        Assert.Equal("bad", Events[4]);
        // Two attempts have been refused by now, but one error is logged.
        Assert.Equal("The FacebookSdk refuses LogAppEvent", Assert.Single(game.Errors).Exception!.Message);
        Device.Current.Settings.Facebook.RefusedEvent = null;
        // Covers two more retry times but adds a single "bad": once accepted, the event leaves the
        // queue.
        game.Run(130);
        Assert.Equal(["one", "bad", "two", "three", "bad", "bad"], Events);

        Device.Current.Settings.Facebook.RefusedEvent = "bad";
        // Refused again, the event must survive the restart with its parameters and their types:
        // the long 3 has to come back as a long, not as another number type.
        Facebook.LogAppEvent("bad", new Dictionary<string, object> { ["level"] = 3L, ["theme"] = "sea" });
        game.Frame();
        game.Restart();
        game.Frame();
        Assert.Equal(
            "FacebookSdk.LogAppEvent(\"bad\", none, [level: long 3, theme: \"sea\"])",
            Device.Current.Calls.Named(nameof(FacebookSdk.LogAppEvent))[0].ToString());
        _ = game.Errors;
    }

    [Fact]
    public void Neither_a_failed_start_nor_damaged_events_keep_new_ones_from_going_out()
    {
        // Does without Launch so that the stored events can be damaged before the manager is
        // initialised.
        using var game = new TestGame(hooks: OstrelStart.Hooks);
        Device.Current.Settings.Facebook.Start = FacebookStart.Failure;
        DataCache.SaveString(FacebookManager.DataId, "{");
        FacebookManager.CreateInstance().Initialize();
        Facebook.LogAppEvent("one");
        game.RunUntil(() => Facebook.Status == ModuleStatus.Error);
        Assert.Contains(FacebookManager.DataId, Assert.Single(game.Errors).Text);
        // Each of the two failures must also be reported through LogException, under its own
        // exception type.
        game.RunUntil(() => Reported<FacebookLoadDataFailureException>() && Reported<FacebookInitFailureException>());
        Assert.Equal(["one"], Events);

        static bool Reported<T>() =>
            Device.Current.Calls.Named("LogException").Any(call => call.Arguments[0] is T);
    }
}
