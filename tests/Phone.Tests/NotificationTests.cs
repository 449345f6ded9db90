/*
 * Tests notifications planned for a later day, the notice that slides into the game when one came
 * due in the player's absence, and the question for permission. Most tests call Allow, plan with
 * Send, and then move game.Calendar, either through Close, which restarts the app on a later day,
 * or while the game is paused. After that they run frames and look for the Notice button. Service
 * and Notice look up the current instance each time, so they stay valid across restarts.
 */
using Engine;
using Phone;

namespace PhoneTests;

/// <summary>What the app says later, and how it asks whether it may.</summary>
public sealed class NotificationTests
{
    private const string Channel = "channel";

    /// <summary>
    /// Starts the phone's view before the first scene. Tests that expect a notice to be drawn or a
    /// button to be tapped pass these hooks to their game.
    /// </summary>
    private static readonly StartHook[] Hooks = [new(StartPhase.BeforeFirstScene, PhoneView.Start)];

    private static NotificationService Service => NotificationService.Instance;

    /// <summary>
    /// Gives null when no button of that name exists, which is how tests see that the notice has
    /// gone or never came.
    /// </summary>
    private static Button? Notice =>
        Game.Current.Scenes.FindAll<Button>().Find(button => button.Object.Name == "Notice");

    [Fact]
    public void The_latest_that_came_due_while_the_app_was_closed_slides_in_and_can_be_opened()
    {
        using var game = new TestGame(hooks: Hooks);
        Allow();
        Send("first", daysFromNow: 1);
        Send("second", daysFromNow: 2);
        Send("third", daysFromNow: 5);
        // Three days later the first and second are due and the third, at five days, is not. Only
        // the second, the latest due, may slide in.
        Close(game, days: 3);
        // Clearing the notifications already shown must not take away the notice that is about to
        // slide in.
        Service.CancelShown();
        game.Run(1);
        Assert.Contains(Notice!.Object.GetAll<Label>(), label => label.Text == "second");
        game.Tap(Notice!);
        game.Run(1);
        Assert.Null(Notice);
        Assert.Equal(("second", "third"), (Service.Opened?.Body, Assert.Single(Service.Planned).Body));

        // A restart with no time passed shows nothing again, and Opened is forgotten because this
        // start did not come from a notification.
        Close(game, days: 0);
        game.Run(1);
        Assert.Equal((null, null), (Notice, Service.Opened));
        // The third now comes due while the app is still running, so the next start must not
        // present it as something missed.
        game.Calendar.Now += TimeSpan.FromDays(3);
        Close(game, days: 1);
        game.Run(1);
        Assert.Null(Notice);
    }

    [Fact]
    public void Whoever_comes_back_to_the_running_app_sees_what_came_due_while_he_was_away()
    {
        using var game = new TestGame(hooks: Hooks);
        Allow();
        Send("during play", daysFromNow: 1);
        Send("away", daysFromNow: 2);
        game.Calendar.Now += TimeSpan.FromDays(1);
        game.Run(1);
        // Pausing and resuming without any time between must not bring up what came due during
        // play. Only the second pause, which lasts a day, has something to show.
        game.Game.SetPaused(true);
        game.Game.SetPaused(false);
        game.Run(1);
        Assert.Null(Notice);
        game.Game.SetPaused(true);
        game.Calendar.Now += TimeSpan.FromDays(1);
        game.Game.SetPaused(false);
        game.Run(1);
        Assert.Contains(Notice!.Object.GetAll<Label>(), label => label.Text == "away");
    }

    [Fact]
    public void Whoever_takes_no_notice_sees_it_leave()
    {
        using var game = new TestGame(hooks: Hooks);
        Allow();
        Send("text", daysFromNow: 1);
        Close(game, days: 1);
        // The card on top holds the notice back: after ten seconds beneath it, the notice is still
        // there five seconds after the card closes, and gone after five more.
        LinkOpener.Open("https://example.com");
        game.Run(10);
        Device.Current.Screen.Top!.Close();
        game.Run(5);
        Assert.NotNull(Notice);
        game.Run(5);
        Assert.Equal((null, null), (Notice, Service.Opened));
    }

    [Theory]
    [InlineData(0.2, true)]
    [InlineData(2, true)]
    [InlineData(0.2, false)]
    [InlineData(2, false)]
    public void A_notice_covers_neither_the_next_scene_nor_lies_over_a_question(double seconds, bool isQuestion)
    {
        using var game = new TestGame(hooks: Hooks);
        Allow();
        Send("text", daysFromNow: 1);
        Close(game, days: 1);
        game.Run(seconds);
        // At 0.2 seconds the notice has not come yet, at 2 seconds it is there. In the early cases
        // it must not turn up afterwards either, over the card or in the new scene.
        Assert.Equal(seconds > 1, Notice is not null);
        if (isQuestion)
        {
            LinkOpener.Open("https://example.com");
        }
        else
        {
            game.Game.Scenes.Load(new AdHocScene(() => { }));
        }
        game.Run(1);
        Assert.Null(Notice);
    }

    [Fact]
    public void Whoever_forbids_notifications_sees_none()
    {
        using var game = new TestGame(hooks: Hooks);
        Allow();
        Send("text", daysFromNow: 1);
        // Permission is withdrawn after the notification was planned, so it must be checked when
        // the notice is due and not only when it is sent.
        PermissionService.Instance.Set(PermissionService.PostNotifications, PermissionAnswer.Denied);
        Close(game, days: 2);
        game.Run(1);
        Assert.Null(Notice);
    }

    [Fact]
    public void What_is_sent_as_the_window_closes_outlives_a_crash()
    {
        using var game = new TestGame(() => new SceneObject("app").Add<LateSender>());
        // The channel has to exist before the focus changes, because LateSender sends at that
        // moment and sending without a channel throws.
        Allow();
        game.Game.SetFocus(false);
        // The game is not closed; the disk is copied as it stands right after the focus is lost.
        // All 64 notifications must already be on it.
        game.RestartOn(game.CopyDisk());
        Assert.Equal(Enumerable.Range(1, 64), Service.Planned.Select(notification => notification.Id));
        Service.CancelPlanned();
        // Numbers are not used again: with all 64 cancelled, the next one is still 65.
        Assert.Equal(65, Send("text", daysFromNow: 1));
    }

    [Theory]
    [InlineData("null")]
    [InlineData("""{ "FireTime": 1, "Title": null, "Body": "", "SmallIcon": "", "LargeIcon": "" }""")]
    [InlineData("""{ "FireTime": "soon" }""")]
    public void A_damaged_notification_is_reported_and_costs_no_other(string damaged)
    {
        using var game = new TestGame(hooks: Hooks);
        Allow();
        Send("text", daysFromNow: 1);
        game.Close();
        var plan = Path.Combine(game.DataFolder, "phone", "notifications.json");
        // Puts the damaged entry in front of the good one, so reading has to get past it. This
        // relies on the list being written as [{ without a space between.
        File.WriteAllText(plan, File.ReadAllText(plan).Replace("[{", $"[{damaged},{{"));
        game.Restart();
        game.Frame();
        Assert.Equal("text", Assert.Single(Service.Planned).Body);
        Assert.Single(game.Messages, message => message.Text.Contains("damaged"));
    }

    [Fact]
    public void Without_its_channel_nothing_is_sent()
    {
        using var game = new TestGame();
        Assert.Throws<ServiceException>(() => Send("text", daysFromNow: 1));
    }

    /// <summary>
    /// Escape counts as DeniedForGood for this answer, but the question still returns after a
    /// restart. Only a granted permission keeps it away here.
    /// </summary>
    [Theory]
    [InlineData("ma_phone_allow", PermissionAnswer.Granted, false)]
    [InlineData("ma_phone_dont_allow", PermissionAnswer.Denied, true)]
    [InlineData(null, PermissionAnswer.DeniedForGood, true)]
    public void The_player_is_asked_until_he_has_allowed_it(string? button, PermissionAnswer expected, bool asksAgain)
    {
        using var game = new TestGame(hooks: Hooks);
        var heard = new List<PermissionAnswer>();
        Ask();
        Assert.Empty(heard);
        if (button is null)
        {
            game.Press(Key.Escape);
        }
        else
        {
            // The button is found by name among those that are running, in the canvas of the
            // phone's own layer and not in the scene.
            game.Tap(Game.Current.PhoneLayer.Canvas.Object.GetAll<Button>()
                .First(found => found.IsRunning && found.Object.Name == button));
        }
        game.Frame(2);
        Assert.Equal([expected], heard);
        Assert.Equal(expected == PermissionAnswer.Granted, Service.AreEnabled);
        game.Restart();
        Ask();
        Assert.Equal(asksAgain, Device.Current.Screen.Top is PhoneQuestion);

        void Ask()
        {
            PermissionService.Instance.Ask(PermissionService.PostNotifications, heard.Add);
            game.Run(1.1);
        }
    }

    [Fact]
    public void A_refusal_for_good_ends_all_questions()
    {
        using var game = new TestGame();
        // The answer is fixed in the settings beforehand. After the restart it must come back
        // without any question on the screen.
        Device.Current.Settings.Permissions.Answer = PermissionAnswer.DeniedForGood;
        PermissionService.Instance.Ask(PermissionService.PostNotifications, _ => { });
        game.Restart();
        var heard = new List<PermissionAnswer>();
        PermissionService.Instance.Ask(PermissionService.PostNotifications, heard.Add);
        game.Frame(2);
        Assert.Equal([PermissionAnswer.DeniedForGood], heard);
        Assert.Null(Device.Current.Screen.Top);
    }

    /// <summary>
    /// Both steps are needed: without the permission no notice is shown, and without the channel
    /// Send throws.
    /// </summary>
    private static void Allow()
    {
        PermissionService.Instance.Set(PermissionService.PostNotifications, PermissionAnswer.Granted);
        Service.RegisterChannel(new NotificationChannel(
            Channel, "", "", ChannelImportance.Default, LockScreenVisibility.Private));
    }

    /// <summary>
    /// The time is counted from the game's clock, which follows game.Calendar, and is given in Unix
    /// milliseconds. Returns the number the service assigned.
    /// </summary>
    private static int Send(string text, int daysFromNow) => Service.Send(
        new Notification
        {
            FireTime = Game.Current.Clock.GetUtcNow().AddDays(daysFromNow).ToUnixTimeMilliseconds(),
            Title = "title",
            Body = text,
            SmallIcon = "",
            LargeIcon = "",
        },
        Channel);

    /// <summary>Closes the app and starts it again so many days later.</summary>
    private static void Close(TestGame game, int days)
    {
        // The calendar moves while the app is closed, so whatever comes due in those days counts
        // as missed.
        game.Close();
        game.Calendar.Now += TimeSpan.FromDays(days);
        game.Restart();
    }

    private sealed class LateSender : Component
    {
        protected override void OnFocus(bool hasFocus)
        {
            // Sends on any change of focus without looking at its direction.
            for (var i = 0; i < 64; i++)
            {
                Send("text", daysFromNow: 1);
            }
        }
    }
}
