/*
 * Drives the help pages and the contact form with taps and typed keys, then reads what has been
 * sent from the storage of the simulated device. The device settings decide whether the network is
 * there and how the support service answers, so a test sets them before it taps Send. Whether
 * advertisements are banned tells if the player still counts as being in help. The helpers at the
 * end find controls by their visible text and let time pass after a tap.
 */
using Engine;
using Mahjong;
using Ostrel;
using Phone;

namespace PlayTests;

public class HelpTests
{
    private const string Sent = "Just for play: it stays on this computer.";
    private const string Offline = "No connection. Please try again later.";

    /// <summary>
    /// Looked up on each use, so that after KillAndRestart no form from before it is used.
    /// </summary>
    private static ZendeskSupportUIVariant Form => PlayedGame.Find<ZendeskSupportUIVariant>();

    /// <summary>
    /// True only while both kinds are banned; Assert.False on it therefore holds as soon as one of
    /// the two may show.
    /// </summary>
    private static bool AreAdsBanned =>
        !AdVisibilityBanManager.CanBeShown(HVAdType.Banner) && !AdVisibilityBanManager.CanBeShown(HVAdType.MediumRect);

    [Fact]
    public void A_player_finds_help_in_the_settings_and_writes_to_the_studio()
    {
        using var game = PlayedGame.AtLevel(20);
        game.Events.OnShowSettings(game.Events);
        game.Run(0.5);
        Tap(game, "Help");
        Assert.Equal(3, CountShown("Tiles and bar", "Helpers", "Your game"));
        Assert.Equal(0, CountShown("Monthly Journey"));

        Tap(game, "What does Undo take back?");
        game.Tap(FindIcon("thumb-up"));
        game.Run(0.5);
        // The vote shows as a label whose whole text is the number of votes.
        Assert.Equal(1, CountShown("1"));
        game.Press(Key.Escape);
        game.Run(0.5);

        Tap(game, "Write to us");
        // The second category has a comma and a blank, which become two underscores in the tag
        // that is sent: "Ads, Offers" gives "ads__offers".
        Form.categoryDropdown.Fill(["Ideas", "Ads, Offers"]);
        Write(game, Form.message, "Too many\ncrabs");
        Write(game, Form.userName, "Robin");
        // The first Escape closes only the open list. The form stays, or the address could not be
        // written next.
        game.Tap(Form.categoryDropdown);
        game.Press(Key.Escape);
        Assert.Equal(0, CountShown("Ideas"));
        Write(game, Form.email, "robin@example");
        Tap(game, "Send");
        Assert.Equal(1, CountShown("Please enter a valid e-mail address."));
        Write(game, Form.email, ".com");
        Assert.Equal(0, CountShown("Please enter a valid e-mail address."));
        Tap(game, "Attach a picture");
        game.TapOnPhone("faces/sea/crab.svg");
        Tap(game, "Send");
        Tap(game, "OK");
        var sent = Assert.Single(ReadRequests());
        Assert.Equal("Tile Hearth Hollin Android v1.0.0", sent.request.subject);
        // The line break typed in the message survives, and the details of the game and the device
        // follow it in the same body.
        Assert.StartsWith(
            "Too many\ncrabs \n \nCategory: Ads, Offers\nApp Name: Tile Hearth\nDevice Model: Simulated phone\n",
            sent.request.comment.body);
        Assert.EndsWith("\nScreen Dimension: 1080 x 1920 pixels", sent.request.comment.body);
        Assert.Equal(new Requester("Robin", "robin@example.com"), sent.request.requester);
        Assert.Equal([new CustomField(11600198080285, "ads__offers")], sent.request.custom_fields);
        Assert.Equal(["faces/sea/crab.svg"], sent.attachments);

        // Sending closes the form but not the help pages, so the ban is still on. One Escape leads
        // back to the settings, the next closes them, and only then is the ban checked to be over.
        Assert.True(AreAdsBanned);
        game.Press(Key.Escape);
        game.Run(0.5);
        Assert.Equal(VisibilityState.Shown, PlayedGame.Find<SettingsModal>().Visibility);
        game.Press(Key.Escape);
        game.Run(0.5);
        Assert.False(AreAdsBanned);

        game.KillAndRestart();
        // Right after the start the form cannot open at once. The task stays pending until frames
        // have run.
        var opening = ZenDeskManager.Instance.OpenContactFormAsync();
        Assert.False(opening.IsCompleted);
        game.RunUntil(() => opening.IsCompleted);
        game.Run(0.5);
        Assert.Equal(1, CountShown("Tiles and bar"));
        ZenDeskManager.Instance.OpenSupportForm();
        // Name and address outlive the restart; the message is empty and the category is back at
        // its default.
        Assert.Equal(
            ("", "Robin", "robin@example.com", "Problem"),
            (Form.message.Text, Form.userName.Text, Form.email.Text, Form.categoryDropdown.Caption.Text));
    }

    [Fact]
    public void Without_help_pages_the_form_opens_and_keeps_what_could_not_be_sent()
    {
        using var game = PlayedGame.AtLevel(20);
        // Without page numbers OpenContactForm has no help pages to show and leads straight to the
        // form.
        AppDeclinationManager.AppDeclination!.faqIDs.Clear();
        Assert.True(ZenDeskManager.Instance.OpenContactForm());
        game.Run(0.5);
        Write(game, Form.message, "Hello");
        Write(game, Form.email, "robin@example.com");
        Device.Current.Settings.Network.IsOnline = false;
        Tap(game, "Send");
        Tap(game, "OK");
        // Nothing is typed again from here on, so the later attempts also prove that the form kept
        // its text.
        Device.Current.Settings.Network.IsOnline = true;
        // The service can refuse an address that passes the form's own check. The player reads the
        // same complaint, and no request is stored.
        Device.Current.Settings.Support.Request = SupportOutcome.Invalid;
        Tap(game, "Send");
        Assert.Equal(1, CountShown("Please enter a valid e-mail address."));
        Assert.Empty(ReadRequests());
        Device.Current.Settings.Support.Request = SupportOutcome.Sent;
        Tap(game, "Send");
        Assert.Equal(1, CountShown(Sent));
        // The details are appended to the message, so only its five letters are compared.
        Assert.Equal("Hello", Assert.Single(ReadRequests()).request.comment.body[..5]);
        // No help pages lie under this form, so the ban is over although the answer still shows.
        Assert.False(AreAdsBanned);
    }

    [Fact]
    public void The_form_is_filled_and_sent_with_the_keyboard_alone()
    {
        using var game = PlayedGame.AtLevel(20);
        ZenDeskManager.Instance.OpenSupportForm();
        game.Run(0.5);
        // The message has the focus from the start. Each Tab goes one field on, and the third one,
        // after the address, reaches the send button, which Enter then presses.
        foreach (var typed in new[] { "Hello", "Robin", "robin@example.com" })
        {
            game.Game.Input.Type(typed);
            game.Press(Key.Tab);
        }
        Device.Current.Settings.Network.IsOnline = false;
        game.Press(Key.Enter);
        game.Run(1);
        Assert.Equal(1, CountShown(Offline));
        // What has opened in front of the button keeps this from it.
        Device.Current.Settings.Network.IsOnline = true;
        game.Press(Key.Enter);
        game.Run(1);
        Assert.Empty(ReadRequests());
        Tap(game, "OK");

        // Tapping the last field sets the focus again after the dialog, so a single Tab leads to
        // the send button.
        game.Tap(Form.email);
        game.Press(Key.Tab);
        game.Press(Key.Enter);
        game.Run(1);
        var request = Assert.Single(ReadRequests()).request;
        Assert.Equal(("Hello", new Requester("Robin", "robin@example.com")), (request.comment.body[..5], request.requester));
    }

    /// <summary>
    /// With a network one request is stored and the thanks appear; without it none is stored and
    /// the complaint appears, though the form was left before either came.
    /// </summary>
    [Theory]
    [InlineData(true, Sent)]
    [InlineData(false, Offline)]
    public void Whoever_goes_on_before_the_message_has_left_loses_nothing_and_hears_of_it(bool isOnline, string answer)
    {
        using var game = PlayedGame.AtLevel(20);
        ZenDeskManager.Instance.OpenContactForm();
        game.Run(0.5);
        Tap(game, "Write to us");
        Write(game, Form.message, "Hello");
        Write(game, Form.email, "robin@example.com");
        Device.Current.Settings.Network.IsOnline = isOnline;
        // The button is tapped directly because the Tap helper would let half a second pass, in
        // which the answer could come before Escape.
        game.Tap(Form.send);
        game.Press(Key.Escape);
        game.Run(1);
        Assert.Equal((isOnline ? 1 : 0, 1), (ReadRequests().Count, CountShown(answer)));
        // Escape closed the form alone; the help pages below it keep the ban.
        Assert.True(AreAdsBanned);
        Tap(game, "OK");

        PlayedGame.Find<ZendeskUIVariant>().OpenSupportForm();
        game.Run(0.5);
        Write(game, Form.message, "One");
        Device.Current.Settings.Network.IsOnline = true;
        game.Tap(Form.send);
        game.Press(Key.Escape);
        // The form is opened again while "One" is still on its way. Its answer arrives during the
        // next second and must neither clear "Two" nor close the form.
        PlayedGame.Find<ZendeskUIVariant>().OpenSupportForm();
        Form.message.Text = "Two";
        game.Run(1);
        Tap(game, "OK");
        Assert.Equal(("Two", true), (Form.message.Text, Form.IsRunning));
    }

    [Fact]
    public void Name_address_and_picture_go_only_with_the_message_for_which_the_player_gave_them()
    {
        using var game = PlayedGame.AtLevel(20);
        AppDeclinationManager.AppDeclination!.faqIDs.Clear();
        ZenDeskManager.Instance.OpenContactForm();
        game.Run(0.5);
        Write(game, Form.userName, "Robin");
        Write(game, Form.email, "robin@example.com");
        Write(game, Form.message, "First");
        Tap(game, "Send");
        Tap(game, "OK");
        ZenDeskManager.Instance.OpenContactForm();
        game.Run(0.5);
        // This picture is chosen and the form is then left without sending, so it must not go with
        // a later message.
        Tap(game, "Attach a picture");
        game.TapOnPhone("faces/sea/crab.svg");
        game.Press(Key.Escape);
        game.Run(0.5);

        // An opinion from the rating dialog is stored in the same list of requests, but must carry
        // neither the name nor the address given in the form.
        AppRatingModule.Instance!.ShowFakeAppRating();
        game.Run(1.1);
        Tap(game, "Could be better");
        Write(game, PlayedGame.Find<AppRatingView>().giveUsOpinionInputField, "Review");
        Tap(game, "Send");
        game.Run(0.5);
        ZenDeskManager.Instance.OpenContactForm();
        game.Run(0.5);
        Write(game, Form.message, "Second");
        Tap(game, "Send");

        // Requests are stored in the order of sending: "First" is at 0, the review at 1 and
        // "Second" at 2.
        var (review, second) = (ReadRequests()[1], ReadRequests()[2]);
        Assert.Equal(("Review", new Requester("", "")), (review.request.comment.body, review.request.requester));
        Assert.StartsWith("Second", second.request.comment.body);
        Assert.Empty(review.attachments.Concat(second.attachments));
    }

    /// <summary>
    /// One number serves two checks. A failed start gives one complaint, and the next attempt shows
    /// the pages once. A start that is still going on gives no complaint, and no pages even later.
    /// In both cases Escape must end the ban.
    /// </summary>
    [Theory]
    [InlineData(SupportStart.Starting, 0)]
    [InlineData(SupportStart.Failed, 1)]
    public void Help_that_does_not_come_keeps_nobody(SupportStart start, int complaints)
    {
        using var game = PlayedGame.AtLevel(20, () => Device.Current.Settings.Support.Start = start);
        ZenDeskManager.Instance.OpenContactForm();
        game.Run(0.5);
        Assert.Equal(complaints, CountShown(Offline));
        game.Press(Key.Escape);
        game.Run(0.5);
        Assert.False(AreAdsBanned);

        Device.Current.Settings.Support.Start = SupportStart.Ready;
        ZenDeskManager.Instance.OpenContactForm();
        game.Run(0.5);
        Assert.Equal(complaints, CountShown("Your game"));
    }

    /// <summary>
    /// Reads the storage anew on each call, so a list fetched earlier does not grow with later
    /// requests.
    /// </summary>
    private static List<RequestWrapper> ReadRequests() =>
        Device.Current.Storage.Read<List<RequestWrapper>>("support-requests");

    /// <summary>
    /// Counts running labels whose whole text equals one of those given; a part of a text does not
    /// match.
    /// </summary>
    private static int CountShown(params string[] texts) =>
        Game.Current.Scenes.FindAll<Label>().Count(label => label.IsRunning && texts.Contains(label.Text));

    private static Image FindIcon(string name) =>
        Game.Current.Scenes.FindAll<Image>().Last(image => image.IsRunning && image.Object.Name == name);

    /// <summary>
    /// Takes the last match when several labels bear the text, and throws when there is none. The
    /// half second lets panels open or close; a test that must act sooner taps the control itself.
    /// </summary>
    private static void Tap(PlayedGame game, string text)
    {
        game.Tap(Game.Current.Scenes.FindAll<Label>().Last(label => label.IsRunning && label.Text == text));
        game.Run(0.5);
    }

    /// <summary>
    /// Goes to the end first, so the text is added to what the field already holds. Enter is
    /// pressed before each line but the first: "Too many\ncrabs" takes one Enter between two typed
    /// lines.
    /// </summary>
    private static void Write(PlayedGame game, TextField field, string text)
    {
        game.Tap(field);
        game.Press(Key.End);
        foreach (var (place, line) in text.Split('\n').Index())
        {
            if (place > 0)
            {
                game.Press(Key.Enter);
            }
            game.Game.Input.Type(line);
        }
        game.Frame();
    }
}
