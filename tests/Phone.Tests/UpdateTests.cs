/*
 * Checks how the phone's simulated store offers, downloads and installs an update of the app. Time
 * for a download comes from the game's calendar, which the tests move by hand, while frames are
 * run only to let dialogs and tasks go on. Choose answers the dialog, ResultOf waits for a task
 * and Restart brings the app back with the settings and the handler it needs. The restarts field
 * counts how often the store has asked for a restart, across all games of a test.
 */
using Engine;
using Phone;

namespace PhoneTests;

public sealed class UpdateTests : IDisposable
{
    private readonly TestGame game = new(hooks: [new(StartPhase.BeforeFirstScene, PhoneView.Start)]);
    private int restarts;

    /// <summary>
    /// The field initialisers have already started the game here, so its device and settings exist.
    /// A download takes 60 seconds, and the tests choose their steps in time to suit.
    /// </summary>
    public UpdateTests()
    {
        SetUp();
        Settings.DownloadSeconds = 60;
    }

    private static UpdateService Store => UpdateService.Instance;

    private static UpdateSettings Settings => Device.Current.Settings.Updates;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_download_goes_on_while_the_app_is_closed_and_is_installed_with_a_restart()
    {
        Assert.Equal(new UpdateInfo(UpdateAvailability.Available, 2, 0), Check());
        var request = Store.StartFlexible();
        // Nothing is downloaded until the player agrees in the dialog, so the request is still
        // pending.
        Assert.Equal((UpdateStatus.Pending, false), (request.Status, request.IsDone));
        Choose("ma_phone_update_button");
        // 24 of 60 seconds make 0.4, which the label shows as "40%".
        game.Calendar.Now += TimeSpan.FromSeconds(24);
        game.Frame();
        Assert.Equal((UpdateStatus.Downloading, 0.4f), (request.Status, request.Progress));
        Assert.Contains(Game.Current.Scenes.FindAll<Label>(), label => label is { IsRunning: true, Text: "40%" });
        Assert.Null(Device.Current.Screen.Top);

        game.Close();
        // With the 24 seconds from before this makes 64, so the download ends while the app is
        // closed.
        game.Calendar.Now += TimeSpan.FromSeconds(40);
        Restart();
        // An update that is downloaded but not installed still counts as in progress.
        Assert.Equal(UpdateAvailability.InProgress, Check()!.Availability);
        Assert.DoesNotContain(Game.Current.Scenes.FindAll<Label>(), label => label is { IsRunning: true, Text: "40%" });
        var refused = Store.Complete();
        Choose("hv_button_no");
        Assert.Equal(UpdateError.Declined, ResultOf(refused));
        // Declining throws nothing away: after another restart the download is still there to be
        // installed.
        Restart();
        Assert.Equal(UpdateAvailability.InProgress, Check()!.Availability);

        var installed = Store.Complete();
        Choose("hv_button_yes");
        // The task stays open after the player agrees, because the installation takes effect only
        // with the restart it asks for.
        Assert.Equal((1, false), (restarts, installed.IsCompleted));
        Restart();
        Assert.Equal(UpdateAvailability.NotAvailable, Check()!.Availability);
        // Version 2 is installed by now, so only a higher number is offered again.
        Settings.Version = 3;
        Assert.Equal(UpdateAvailability.Available, Check()!.Availability);
    }

    [Fact]
    public void A_clock_that_is_set_back_holds_up_no_download()
    {
        var request = Store.StartFlexible();
        Choose("ma_phone_update_button");
        // The clock now stands before the start of the download. That counts as finished;
        // otherwise the player would wait three days and a minute.
        game.Calendar.Now -= TimeSpan.FromDays(3);
        Assert.Equal(UpdateStatus.Downloaded, request.Status);
    }

    [Fact]
    public void The_player_waits_for_an_urgent_update_unless_he_calls_it_off()
    {
        var request = Store.StartImmediate();
        Choose("ma_phone_update_button");
        game.Press(Key.Escape);
        Assert.Equal((UpdateStatus.Canceled, null), (request.Status, Device.Current.Screen.Top));

        request = Store.StartImmediate();
        Choose("ma_phone_update_button");
        game.Calendar.Now += TimeSpan.FromMinutes(1);
        game.Frame();
        // An urgent update asks for the restart by itself as soon as the 60 seconds are over,
        // without a call to Complete.
        Assert.Equal((1, null), (restarts, Device.Current.Screen.Top));
        Restart();
        Assert.Equal(UpdateAvailability.NotAvailable, Check()!.Availability);
    }

    /// <summary>
    /// In the first two rows the player agrees and the download goes wrong; in the last it would
    /// succeed, but the player puts it off.
    /// </summary>
    [Theory]
    [InlineData(DownloadOutcome.Failed, "ma_phone_update_button", UpdateStatus.Failed)]
    [InlineData(DownloadOutcome.Cancelled, "ma_phone_update_button", UpdateStatus.Canceled)]
    [InlineData(DownloadOutcome.Downloaded, "RatingLater", UpdateStatus.Canceled)]
    public void Without_a_download_there_is_nothing_to_install(
        DownloadOutcome outcome, string button, UpdateStatus expected)
    {
        Settings.Download = outcome;
        var request = Store.StartFlexible();
        Choose(button);
        game.Calendar.Now += TimeSpan.FromMinutes(1);
        Assert.Equal((expected, true), (request.Status, request.IsDone));
        var completion = Store.Complete();
        Assert.Equal(UpdateError.NothingDownloaded, ResultOf(completion));
        // A failed or refused download uses up nothing, and the store goes on offering the update.
        Assert.Equal(UpdateAvailability.Available, Check()!.Availability);
    }

    /// <summary>
    /// The first row has a network and a store that refuses, the second has no error set and fails
    /// only because the phone is offline.
    /// </summary>
    [Theory]
    [InlineData(true, UpdateError.Refused, UpdateError.Refused)]
    [InlineData(false, null, UpdateError.NoNetwork)]
    public void A_store_that_cannot_be_asked_says_why(bool isOnline, UpdateError? error, UpdateError expected)
    {
        (Device.Current.Settings.Network.IsOnline, Settings.Error) = (isOnline, error);
        var check = Store.Check();
        Assert.False(check.IsCompleted);
        Assert.Equal((expected, null), ResultOf(check));
    }

    private void Restart()
    {
        game.Restart();
        SetUp();
        game.Frame();
    }

    private void SetUp()
    {
        Settings.Availability = UpdateAvailability.Available;
        // The handler belongs to one game, so it is attached again after each restart; the counter
        // is kept by the test and goes on.
        game.Game.RestartWanted += () => restarts++;
    }

    private UpdateInfo? Check() => ResultOf(Store.Check()).Info;

    private T ResultOf<T>(Task<T> task)
    {
        game.Frame(2);
        // Checked before Result is read, which would block on an unfinished task and stop the
        // frames that could finish it.
        Assert.True(task.IsCompleted);
        return task.Result;
    }

    private void Choose(string button)
    {
        game.Run(1.1);
        game.Tap(Game.Current.PhoneLayer.Canvas.Object.GetAll<Button>()
            .First(found => found.IsRunning && found.Object.Name == button));
        game.Frame(2);
    }
}
