/*
 * Drives the game's message surfaces without a window and reads back what the player would see:
 * the generic popup, the two notifications, the points popup and the modal window. A test starts
 * its own game, triggers a message through the events manager or the component itself, lets
 * simulated time pass with Run, then checks texts, active flags and callbacks. The lengths passed
 * to Run matter, since they place a check before or after an animation has ended.
 */
using System.Numerics;
using Engine;
using Mahjong;

namespace PlayTests;

public class MessageTests
{
    private static MahjongEventsManager Events => MahjongEventsManager.Get!;

    [Fact]
    public void A_message_can_lead_to_the_next_one_over_a_paused_game()
    {
        using var game = PlayedGame.AtLevel(20);
        var popup = PlayedGame.Find<GenericMessagePopup>();
        // The pause sets the time scale to 0, so the popup can open and close here only if its
        // animation does not follow game time.
        Events.OnPauseGame(Events);
        game.Run(0.2);
        // The confirm callback shows the second message while the popup is still handling the tap
        // on the first.
        Show(GenericModals.NoRewardedVideoAvailable(() => Show(GenericModals.NoUndosLeftModal)));
        game.Run(0.2);
        Assert.Equal("Attention", TitleOf(popup));

        game.Tap(popup.confirmButton);
        game.Run(0.3);
        // Closing the first message must not take down the second, which uses the same panel.
        Assert.True(popup.isPanelOpen);
        Assert.Equal("Warning!", TitleOf(popup));
        Assert.Equal("OK", popup.confirmButton.Object.GetAll<Label>().Single().Text);

        game.Tap(popup.confirmButton);
        game.Run(0.2);
        Assert.False(popup.isPanelOpen);

        // The next message comes while the first is on its way out.
        var heard = new List<string>();
        Show(GenericModals.NoRewardedVideoAvailable(() => heard.Add("first")));
        game.Run(0.2);
        game.Tap(popup.confirmButton);
        // No time passes between the tap and this call. The first callback must still run exactly
        // once, and the second must wait for its own tap.
        Show(GenericModals.NoRewardedVideoAvailable(() => heard.Add("second")));
        game.Run(0.2);
        Assert.Equal(["first"], heard);
        game.Tap(popup.confirmButton);
        game.Run(0.2);
        Assert.Equal(["first", "second"], heard);

        static void Show(GenericModal message) => Events.ShowGenericMessagePopup(message, Events);
        static string TitleOf(GenericMessagePopup popup) =>
            popup.titleLocalization.Object.GetAll<Label>().Single().Text;
    }

    [Fact]
    public void A_notice_finishes_before_another_is_taken()
    {
        using var game = PlayedGame.AtLevel(20);
        // With the time scale at 0, the notifications have to fade on unscaled time.
        Game.Current.Time.Scale = 0;
        var notice = BlackNotificationSystem.Instance!;
        var loading = LoadingNotificationSystem.Instance!;
        Show("first");
        game.Run(0.3);
        // This text is dropped, not queued: 1.5 seconds after the start both notifications have
        // faded out and still hold "first". A new text is accepted only once they have finished.
        Show("second");
        Assert.Equal(("first", "first", 1f, 1f), State());
        game.Run(1.2);
        Assert.Equal(("first", "first", 0f, 0f), State());
        Show("third");
        game.Run(0.3);
        Assert.Equal(("third", "third", 1f, 1f), State());

        void Show(string text)
        {
            notice.ShowNotificationWithText(text, text);
            loading.ShowNotificationWithText(text, text);
        }

        (string, string, float, float) State() => (
            notice.notificationText.Object.Get<Label>()!.Text, loading.notificationText.Object.Get<Label>()!.Text,
            notice.wholeNotificationCanvasGroup.Alpha, loading.wholeNotificationCanvasGroup.Alpha);
    }

    [Fact]
    public void Only_the_latest_points_show_with_the_badge_of_their_combo()
    {
        using var game = PlayedGame.AtLevel(20);
        (int Points, string? Badge)[] cases = [(30, null), (60, "combo-2"), (300, "combo-10"), (900, "combo-10")];
        // The scores follow each other within 0.2 seconds, so Assert.Single also checks that a new
        // popup replaces the earlier one. 300 and 900 share a badge, so the badge stops growing
        // with the points.
        foreach (var (points, badge) in cases)
        {
            Events.onPlayerScored.Invoke(points, new Vector2(500, 900), Events);
            game.Run(0.2);
            var popup = Assert.Single(FindShown());
            Assert.Equal(
                ($"{points}", badge),
                (popup.pointsTMP.Text, popup.comboImage.Object.IsActive ? popup.comboImage.Sprite!.Name : null));
        }
        game.Run(0.8);
        Assert.Empty(FindShown());

        // Two calls at 50 points come to 150 instead of 100, because the combo raises what the
        // later match is worth.
        Scoring.Get.pointsOfMatch = 50;
        ScoreManager.Get!.OnPlayerScoreForData();
        ScoreManager.Get!.OnPlayerScoreForData();
        Assert.Equal(150, game.Level.userCurrentScore);
        ScoreManager.Get!.PlayerScored(default);
        Assert.False(Assert.Single(FindShown()).comboImage.Object.IsActive);

        static IEnumerable<PointsPopup> FindShown() =>
            Game.Current.Scenes.FindAll<PointsPopup>().Where(popup => popup.Object.IsActive);
    }

    [Fact]
    public void A_window_shows_only_the_buttons_that_a_question_has()
    {
        GenericModalWindow window = null!;
        // The window exists only once the constructor has run this delegate; the callbacks below
        // capture the variable, not its value.
        using var game = new TestGame(() => window = BuildWindow());
        var heard = new List<string>();
        window.ShowModal(new GenericModal(
            "Question", "Yes or no?", () => window.ShowModal(new GenericModal("Sure?", confirmText: "Yes")), "Yes",
            alternateAction2: () => heard.Add("more"), alternateText2: "More"));
        Button[] buttons =
        [
            window.confirmButton, window.declineButton, window.alternateButton, window.alternateButton2,
            window.topRightButton,
        ];
        // The flags follow the order of the array above: just the confirm and the second alternate
        // button were given a text.
        Assert.Equal([true, false, false, true, false], buttons.Select(button => button.Object.IsActive));
        window.alternateButton2.Click();
        Assert.Equal(["more"], heard);
        Assert.True(window.canvas.Enabled);

        // The confirm action calls ShowModal on this same window, so closing must not undo what
        // the action has just opened. "Sure?" has no action, and the next click does close it.
        window.confirmButton.Click();
        Assert.Equal(("Sure?", true), (window.title.Text, window.canvas.Enabled));
        window.confirmButton.Click();
        Assert.False(window.canvas.Enabled);
    }

    /// <summary>
    /// Gives each field an object of its own, so that the window can switch its parts on and off
    /// separately. The fields are filled before the window is added to its object.
    /// </summary>
    private static GenericModalWindow BuildWindow()
    {
        var canvas = new SceneObject("Window").Add<Canvas>();
        return UiRect.Create("Box", canvas.Object).Object.Add(new GenericModalWindow
        {
            canvas = canvas,
            headerArea = Add<Label>().Object,
            contentArea = Add<Label>().Object,
            title = Add<Label>(),
            info = Add<Label>(),
            image = Add<Image>(),
            topRightButton = Add<Button>(),
            topRightButtonText = Add<Label>(),
            confirmButton = Add<Button>(),
            confirmTMP = Add<Label>(),
            declineButton = Add<Button>(),
            declineTMP = Add<Label>(),
            alternateButton = Add<Button>(),
            alternateTMP = Add<Label>(),
            alternateButton2 = Add<Button>(),
            alternateTMP2 = Add<Label>(),
        });

        T Add<T>() where T : Component, new() => UiRect.Create(typeof(T).Name, canvas.Object).Object.Add<T>();
    }
}
