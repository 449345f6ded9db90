/*
 * Checks when the app offers a store update, how a downloaded one gets installed, and what
 * switches the offers on. The callback given to TestGame sets up the simulated store and the
 * remote configuration at a start of the app, reading the fields config and change. A test
 * therefore sets these fields first and calls Restart afterwards, which also moves the calendar.
 * What the player would see is read from the top of the phone's screen.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public sealed class InAppUpdateTests : IDisposable
{
    private readonly TestGame game;
    private string config = """{ "ShouldInitialize": true }""";
    private Action<UpdateSettings>? change;

    public InAppUpdateTests() => game = new TestGame(
        () =>
        {
            // The default comes before change, so that a test can override it. The configuration
            // must be stored and taken over before Initialize, which reads it.
            Settings.Availability = UpdateAvailability.Available;
            change?.Invoke(Settings);
            Device.Current.Settings.RemoteConfig.RemoteValues["InAppUpdatesConfig"] = config;
            RemoteConfigService.Instance.TakeServerValues();
            InAppUpdateController.CreateInstance().Initialize(RemoteConfig.Instance);
        },
        OstrelStart.Hooks);

    private static UpdateSettings Settings => Device.Current.Settings.Updates;

    /// <summary>
    /// Looked up anew at each use; null when nothing, or something other than an offer, is on top.
    /// </summary>
    private static UpdateOffer? Offer => Device.Current.Screen.Top as UpdateOffer;

    private static ModuleStatus Status => InAppUpdateController.Instance!.Status;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("", "0 1 2 5 11 12 18 19 26 40", "5 12 19")]
    [InlineData("", "0 3 10 17 30", "3 10 17")]
    [InlineData("", "0 30 9 10 16 17", "30 10 17")]
    [InlineData(""", "DaysToShow": [0]""", "0 1 9", "0")]
    [InlineData(""", "DaysToShow": []""", "0 9", "")]
    [InlineData(""", "DaysToShow": null""", "0 9", "")]
    [InlineData(""", "DaysToShow": [2147483647, 2147483647]""", "0 9", "")]
    public void A_version_is_offered_a_few_times(string schedule, string starts, string offers)
    {
        // The schedule brings its own leading comma, because it is inserted right after the first
        // value of the JSON object.
        config = $$"""{ "ShouldInitialize": true{{schedule}} }""";
        var day = 0;
        var offered = new List<int>();
        foreach (var start in starts.Split(' ').Select(int.Parse))
        {
            // The row lists days counted from the first start, while Restart wants the difference,
            // which may be negative.
            Restart(days: start - day);
            day = start;
            if (Offer is { } offer)
            {
                offered.Add(start);
                offer.Refuse();
                game.Frame(2);
            }
        }
        Assert.Equal(offers, string.Join(' ', offered));
    }

    [Fact]
    public void A_newer_version_or_none_begins_the_wait_anew()
    {
        Restart();
        change = settings => settings.Version = 3;
        Restart(days: 2);
        Restart(days: 2);
        // Version 3 was first met on day 2. Day 4 is only two days later, although four days have
        // passed since the older version was found; day 5 completes the three.
        Assert.Null(Offer);
        Restart(days: 1);
        Assert.NotNull(Offer);
        Offer.Refuse();

        change = settings => settings.Availability = UpdateAvailability.NotAvailable;
        Restart(days: 30);
        // Once the store has no update the remembered version is dropped, so the same offer has to
        // wait three days again when it returns.
        Assert.Null(InAppUpdateController.Instance!.LastCheckedVersion);
        change = null;
        Restart();
        Assert.Null(Offer);
        Restart(days: 3);
        Assert.NotNull(Offer);
    }

    [Theory]
    [InlineData("yesterday")]
    [InlineData("2999-01-01T00:00:00.0000000Z")]
    public void A_date_that_cannot_be_is_written_anew(string date)
    {
        // A first start stores a date, which is then overwritten with one that cannot be read or
        // lies in the future. Both are replaced by the current time.
        Restart();
        game.Game.Preferences.SetText(InAppUpdateController.LastUpdateDetectedDateKey, date);
        Restart();
        Assert.Equal(game.Calendar.Now.UtcDateTime, InAppUpdateController.Instance!.LastUpdateDetectedDate);
        Restart(days: 3);
        Assert.NotNull(Offer);
    }

    [Fact]
    public void A_downloaded_update_is_installed_in_the_next_calm_moment_before_anything_else()
    {
        Restart();
        Restart(days: 3);
        Offer!.Accept();
        game.Frame(2);
        var others = 0;
        EventManager.Instance.EnqueueDistraction(() => ++others > 0, 0);
        EventManager.Instance.EmitOnCanDistractUser();
        // The download is not finished yet, so the calm moment goes to the other distraction.
        Assert.Equal(1, others);

        game.Calendar.Now += TimeSpan.FromMinutes(5);
        game.Frame(2);
        EventManager.Instance.EnqueueDistraction(() => ++others > 0, 0);
        // A finished download alone shows nothing; the question waits for the event.
        Assert.Null(Device.Current.Screen.Top);
        EventManager.Instance.EmitOnCanDistractUser();
        var question = Assert.IsType<PhoneQuestion>(Device.Current.Screen.Top);
        // Still 1: the installation took this moment and the queued distraction was held back.
        // After the refusal the next moment is free for it, and the question returns only after a
        // restart.
        Assert.Equal(1, others);
        question.Refuse();
        game.Frame(2);
        Assert.Contains("Declined", Assert.Single(game.Errors).Text);
        EventManager.Instance.EmitOnCanDistractUser();
        Assert.Equal(2, others);
        Assert.Null(Device.Current.Screen.Top);

        Restart();
        Assert.Null(Device.Current.Screen.Top);
        EventManager.Instance.EmitOnCanDistractUser();
        Assert.IsType<PhoneQuestion>(Device.Current.Screen.Top);
    }

    [Theory]
    [InlineData(3, false)]
    [InlineData(4, true)]
    public void An_urgent_update_does_not_let_the_player_go_on(int priority, bool isUrgent)
    {
        change = settings => settings.Priority = priority;
        Restart();
        Restart(days: 3);
        Offer!.Accept();
        Assert.Equal(isUrgent, Device.Current.Screen.Top is UpdateProgress);
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("""{ "ShouldInitialize": false }""")]
    [InlineData("")]
    [InlineData("[")]
    public void Only_the_studio_switches_the_offers_on(string text)
    {
        config = text;
        Restart();
        // Neither a missing switch nor a false one nor unreadable JSON may lead to a request to
        // the store.
        Assert.Equal((ModuleStatus.Disabled, 0), (Status, Device.Current.Calls.Named("Check").Count));

        Fetch("""{ "ShouldInitialize": true }""");
        Fetch(text);
        Assert.Equal(ModuleStatus.Disabled, Status);
        Fetch("""{ "ShouldInitialize": true }""");
        // The switch came on twice, yet the store was checked once in all.
        Assert.Equal((ModuleStatus.Ready, 1), (Status, Device.Current.Calls.Named("Check").Count));
        _ = game.Errors;

        void Fetch(string value)
        {
            Device.Current.Settings.RemoteConfig.RemoteValues["InAppUpdatesConfig"] = value;
            // Brings the new value into the running app without a restart. The call is not
            // awaited; the half second of frames lets it finish.
            RemoteConfig.Instance.BringOnlineAsync();
            game.Run(0.5);
        }
    }

    [Fact]
    public void A_store_that_fails_counts_as_one_without_an_update()
    {
        Restart();
        change = settings => settings.Error = UpdateError.Refused;
        Restart(days: 9);
        Assert.Contains("Refused", Assert.Single(game.Errors).Text);
        change = null;
        Restart();
        // Nine days would have been enough for an offer, but the failure dropped the detected
        // version, so the wait starts again here.
        Assert.Null(Offer);
    }

    private void Restart(int days = 0)
    {
        // The app is closed before the date changes, so it meets the new day at its start and not
        // while running.
        game.Close();
        game.Calendar.Now += TimeSpan.FromDays(days);
        game.Restart();
        game.Run(0.5);
    }
}
