/*
 * Checks the library's calls into the phone: rating dialog, store review, sharing, other apps and
 * the device log. No real phone is involved. Device.Current records the calls and puts dialogs and
 * cards on a simulated screen, where a test reads the top one, makes a choice or closes it. Each
 * test has its own TestGame, which is disposed afterwards, so settings changed on the device
 * belong to that game.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public sealed class NativePluginTests : IDisposable
{
    private readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_rating_dialog_tells_every_choice()
    {
        var heard = new List<string>();
        Show();
        var dialog = Assert.IsType<RatingDialog>(Device.Current.Screen.Top);
        Assert.Equal(
            ("Title", "Message", "Rate", "Never", "Later"),
            (dialog.Title, dialog.Message, dialog.PositiveText, dialog.NegativeText, dialog.NeutralText));
        // Choosing stars reports a change at once as an event of its own; the positive button then
        // reports the same rating, 4, again.
        dialog.ChooseStars(4);
        dialog.ChoosePositive();
        Show().ChooseNegative();
        Show().ChooseNeutral();
        Show().GoBack();
        game.Frame();
        Assert.Equal(["changed 4", "rated 4", "never", "later", "cancelled"], heard);

        // The dialog can also be taken away from code, without a choice by the player.
        Show();
        AndroidAppRating.CloseRatingDialog();
        Assert.Null(Device.Current.Screen.Top);

        // Each dialog gets a fresh listener, but all of them write to the same list, so a stray or
        // doubled event would spoil the expected sequence.
        RatingDialog Show()
        {
            var listener = new RatingDialogListener();
            listener.OnRatingChanged += (_, e) => heard.Add($"changed {e.Rating}");
            listener.OnPositiveClicked += (_, e) => heard.Add($"rated {e.Rating}");
            listener.OnNegativeClicked += (_, _) => heard.Add("never");
            listener.OnNeutralClicked += (_, _) => heard.Add("later");
            listener.OnCancelClicked += (_, _) => heard.Add("cancelled");
            AndroidAppRating.ShowRatingDialog("Title", "Message", "Rate", "Never", "Later", listener);
            return (RatingDialog)Device.Current.Screen.Top!;
        }
    }

    [Theory]
    [InlineData(ReviewOutcome.Finished, "finished")]
    [InlineData(ReviewOutcome.Error, "error -100")]
    [InlineData(ReviewOutcome.NoStore, "no store")]
    public void The_stores_review_tells_how_it_ended(ReviewOutcome outcome, string expected)
    {
        // Set before the review starts, because the simulated store takes its outcome from here.
        Device.Current.Settings.Rating.Review = outcome;
        var heard = new List<string>();
        var listener = new ReviewFlowListener();
        listener.OnRatingFinished += (_, _) => heard.Add("finished");
        listener.OnRatingError += (_, e) => heard.Add($"error {e.ReviewErrorCode}");
        listener.OnNoAppStoreInstalled += (_, _) => heard.Add("no store");
        AndroidAppRating.ShowReviewFlow(listener);
        // The answer does not come during the call itself. It arrives with the next frame, so
        // callers cannot rely on a result right after ShowReviewFlow.
        Assert.Empty(heard);
        game.Frame();
        Assert.Equal([expected], heard);
    }

    [Fact]
    public void What_is_shared_stands_on_a_card()
    {
        // The product name is appended to the given text as it is, so the caller supplies the
        // space.
        ShareDialog.ShareApp("Look: ");
        Assert.Equal("Look: Tile Hearth", TextOf(PhoneCardKind.Share));
        ShareDialog.ShareMessage("I won!");
        Assert.Equal("I won!", TextOf(PhoneCardKind.Share));
        SharingAndroidHelper.OpenChooser("Where to?", "See!", "", new PixelPicture(2, 3).Encode(), []);
        // The encoded picture is 2 wide and 3 high, so a height of 3 shows that it was decoded
        // again. This has to come before TextOf, which closes the sheet.
        Assert.Equal(3, ((ShareSheet)Device.Current.Screen.Top!).Content.Picture!.Size.Y);
        Assert.Equal("See!", TextOf(PhoneCardKind.Share));
        // The picture is optional: with null the text is shared alone.
        SharingAndroidHelper.OpenChooser("Where to?", "No picture", "", null, []);
        Assert.Equal("No picture", TextOf(PhoneCardKind.Share));
    }

    [Fact]
    public void Other_apps_are_found_and_named_but_never_started()
    {
        Device.Current.Settings.Apps.InstalledApps.Add("com.example.there");
        Assert.Equal([true, false], new[] { "com.example.there", DeviceApps.TestAppId }.Select(DeviceApps.IsInstalled));
        // An app that is not installed makes Run return false and leaves the screen empty. The
        // store page below opens for the same id, since it does not need the app to be installed.
        Assert.False(DeviceApps.Run("com.example.missing"));
        Assert.Null(Device.Current.Screen.Top);
        Assert.True(DeviceApps.Run("com.example.there"));
        Assert.Equal("com.example.there", TextOf(PhoneCardKind.App));
        DeviceApps.OpenInNativeStore("com.example.missing");
        Assert.Equal("com.example.missing", TextOf(PhoneCardKind.StorePage));

        // An empty or null id is turned away before the device is asked, which the unchanged
        // number of calls shows.
        var calls = Device.Current.Calls.All.Count;
        Assert.False(DeviceApps.Run(""));
        DeviceApps.OpenInNativeStore(null);
        Assert.Equal(calls, Device.Current.Calls.All.Count);
    }

    [Theory]
    [InlineData(Platform.Android, LogLevel.Warning)]
    [InlineData(Platform.Ios, null)]
    [InlineData(Platform.Editor, null)]
    public void The_devices_log_is_chosen_by_platform(Platform platform, LogLevel? level)
    {
        // The platform has to be set before the factory runs, because the factory picks the logger
        // by it.
        Device.Current.Settings.Platform = platform;
        // Until an implementation is registered in the service locator, logging throws instead of
        // losing the message.
        Assert.Throws<InvalidOperationException>(() => NativeLogger.Warning("too early"));
        ServiceLocator<INativeLogger>.Instance = NativeLoggerFactory.CreateImplementation();
        NativeLogger.Warning("careful");
        // A null level means that no such line is in the game's log. The cast to a nullable level
        // makes SingleOrDefault return null for none, and two matching lines would make it throw.
        Assert.Equal(level, game.Messages.Where(line => line.Text == "careful").Select(line => (LogLevel?)line.Level)
            .SingleOrDefault());
    }

    [Fact]
    public void A_tag_goes_before_the_message()
    {
        // Tag and message reach the device as two separate arguments, in this order, and are not
        // joined into one text.
        Ostrel.Android.NativeLogger.Verbose("[CLOUD]", "saved");
        Assert.Equal(["[CLOUD]", "saved"], Device.Current.Calls.Named("v").Single().Arguments);
    }

    /// <summary>
    /// Closes the card it reads, so the next check does not find an old one on top. The kind is
    /// checked first, so a text on the wrong sort of card does not pass.
    /// </summary>
    private static string TextOf(PhoneCardKind kind)
    {
        var card = Assert.IsAssignableFrom<PhoneCard>(Device.Current.Screen.Top);
        Assert.Equal(kind, card.Kind);
        card.Close();
        return card.Text;
    }
}
