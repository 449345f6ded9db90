/*
 * Checks when the game asks for a rating and what each answer leads to. Calm raises the event that
 * marks a good moment to interrupt, AskedNow raises one more and tells whether the question is up,
 * and Restart lets days pass between two runs and sets the interval between questions. Most of the
 * waiting is done by moving the game's calendar, not by playing. Other tests cover the review
 * form, the phone's own rating dialog, the search for complaints about advertisements and the
 * order of questions over twenty wins.
 */
using System.Globalization;
using System.Numerics;
using Engine;
using Mahjong;
using Ostrel;
using Phone;

namespace PlayTests;

public class RatingTests
{
    /// <summary>
    /// Calm moments that go by without a question; the next one, the eleventh, asks.
    /// </summary>
    private const int MomentsBefore = 10;

    private static AppRatingView View => PlayedGame.Find<AppRatingView>();

    private static bool IsAsking => View.popupCanvasGroup.Object.IsActive;

    /// <summary>
    /// Null when something other than a card is on top of the screen, or nothing at all.
    /// </summary>
    private static PhoneCard? OpenPage => Device.Current.Screen.Top as PhoneCard;

    [Fact]
    public void The_eleventh_calm_moment_asks_and_five_stars_lead_to_the_store_for_good()
    {
        using var game = PlayedGame.AtLevel(20);
        Calm(game, 4);
        Device.Current.Settings.Network.IsOnline = false;
        // That makes 24 moments, well over the ten needed, yet no question comes while offline.
        // After the restart a single moment is enough, so the earlier ones were counted and kept.
        Calm(game, 20);
        Assert.False(IsAsking);
        Restart(game);
        Assert.True(AskedNow(game));
        Assert.Equal("Enjoying Tile Hearth?", View.enjoyingGamePopupTitle.GetLocalizedValue());
        Assert.Equal((false, false), SeesAds());
        // With game time stopped the popup still has to become ready and react, so it must not
        // depend on scaled time.
        Game.Current.Time.Scale = 0;
        game.Run(1.1);

        game.Tap(View.fiveStarsButton);
        // Checked directly after the tap: both kinds of advertisement are allowed again at once,
        // before the popup has gone.
        Assert.Equal((true, true), SeesAds());
        game.Run(0.5);
        Assert.False(IsAsking);
        Assert.Equal((PhoneCardKind.StorePage, true), (OpenPage!.Kind, OpenPage.Text.Contains("tilehearth")));
        OpenPage.Close();
        Restart(game, days: 30);
        Assert.False(AskedNow(game));

        static (bool Strip, bool Card) SeesAds() => (
            AdVisibilityBanManager.CanBeShown(HVAdType.Banner), AdVisibilityBanManager.CanBeShown(HVAdType.MediumRect));
    }

    [Fact]
    public void Whoever_closes_the_question_sees_it_again_a_week_later_in_another_run()
    {
        using var game = PlayedGame.AtLevel(20);
        Calm(game, MomentsBefore);
        Assert.False(IsAsking);
        Assert.True(AskedNow(game));
        game.Press(Key.Escape);
        game.Run(0.5);
        Assert.False(IsAsking);
        // Eight days are longer than the interval of seven, but the question was already asked in
        // this run, so only the restart brings it back.
        game.Calendar.Now += TimeSpan.FromDays(8);
        Assert.False(AskedNow(game));

        Restart(game);
        Assert.True(AskedNow(game));
        // Counted from the question just asked: 6.9 days are too few, and 0.1 more complete the
        // seven. The second that Calm adds for each moment carries the sum safely past the
        // boundary.
        Restart(game, days: 6.9);
        Assert.False(AskedNow(game));
        Restart(game, days: 0.1);
        Assert.True(AskedNow(game));
        Restart(game, days: 3, interval: 3);
        Assert.True(AskedNow(game));
        // Three days were enough for an interval of 3, but with -1 no question comes.
        Restart(game, days: 3, interval: -1);
        Assert.False(AskedNow(game));

        // The last question now lies about 400 days in the future. That must not silence the game,
        // so the question has to be up by the second moment.
        game.Calendar.Now -= TimeSpan.FromDays(400);
        Restart(game);
        Calm(game, 1);
        Assert.True(AskedNow(game));
    }

    [Fact]
    public void A_review_reaches_the_support_desk_and_ends_the_questions()
    {
        using var game = PlayedGame.AtLevel(20);
        var offers = 0;
        // The callback counts how often the game goes on to its own promotion, which may happen
        // only after the review was accepted.
        AppRatingModule.Instance!.PassGamePromotionPopup(() => offers++);
        Calm(game, MomentsBefore + 1);
        game.Run(1.1);
        game.Tap(View.oneToFourStarsButton);
        game.Run(0.5);
        // The text has 23 characters, so 500 of them make 11,500; the line break and "Bye" bring
        // the body to the 11,504 expected below. Nothing may be cut off, and Enter must add a line
        // instead of submitting.
        game.Game.Input.Type(string.Concat(Enumerable.Repeat("Fewer ADVERTS, please. ", 500)));
        game.Press(Key.Enter);
        game.Game.Input.Type("Bye");
        game.Frame();
        Device.Current.Settings.Network.IsOnline = false;
        game.Tap(View.submitButton);
        game.Run(1);
        Assert.Contains("No connection. Please try again later.", game.Texts);
        game.Tap(PlayedGame.Find<GenericMessagePopup>().confirmButton);
        game.Run(0.5);
        Device.Current.Settings.Network.IsOnline = true;
        // Submitted again without typing, so the text must have survived the failed attempt. The
        // single stored request shows that the first attempt sent nothing.
        game.Tap(View.submitButton);
        Assert.Equal(0, offers);
        game.Run(1);
        Assert.Equal((false, 1), (IsAsking, offers));
        var request = Assert.Single(Device.Current.Storage.Read<List<RequestWrapper>>("support-requests")).request;
        Assert.StartsWith("Rating Feedback Tile Hearth Hollin Android 1.0.0 ", request.subject);
        Assert.Equal((11_504, true), (request.comment.body.Length, request.comment.body.EndsWith("\nBye")));
        Assert.Equal(new Requester("", ""), request.requester);

        Restart(game, days: 400);
        Assert.False(AskedNow(game));
    }

    [Fact]
    public void Twenty_wins_ask_for_one_thing_at_a_time_and_taps_meant_for_continue_answer_nothing()
    {
        const string offer = "Start with a boost!";
        // Permission and update state are set in the setup callback, before the game starts, so
        // that both phone questions can come up during the wins.
        using var game = PlayedGame.AtLevel(20, () =>
        {
            PermissionService.Instance.Set(PermissionService.PostNotifications, PermissionAnswer.Dismissed);
            Device.Current.Settings.Updates.Availability = UpdateAvailability.InProgress;
        });
        var results = PlayedGame.Find<ResultsPanel>();
        var chest = PlayedGame.Find<BonusRewardPanel>();
        var booster = PlayedGame.Find<BoosterPanel>();
        var loss = PlayedGame.Find<ReviveAndGameOverPanel>();
        // A fixed seed repeats the same taps in each run, so a failure can be reproduced.
        var random = new Random(1);
        var asked = new List<string>();
        // One tells that the update was declined.
        _ = game.Errors;
        for (var win = 1; win <= 20; win++)
        {
            // A lost game is restarted and played with the next seed, since the same seed could
            // lose in the same way. A question that shows up after the loss is refused and not
            // recorded.
            for (var seed = win; !new AutoPlayer(game, seed).Play(); seed++)
            {
                game.RunUntil(() => loss.isPanelOpen);
                game.Run(1);
                game.Tap(loss.restartButton);
                game.Run(2);
                FindQuestion()?.Refuse();
                game.WaitForLevel();
            }
            game.Calendar.Now += TimeSpan.FromMinutes(3);
            game.RunUntil(() => results.isPanelOpen);
            // Null means that the next level is being played. Otherwise the question is noted with
            // the number of the win and refused, and tapping goes on, as another could follow.
            while (TapContinueFast() is { } question)
            {
                asked.Add(question.Text == offer ? offer : $"{win}: {question.Text}");
                game.Run(0.4);
                question.Refuse();
                game.Run(0.5);
                Assert.Null(FindQuestion());
            }
        }
        Assert.Equal(
            [
                "1: The update is ready. Restart the game now?", "5: Bonus chest!",
                "9: Let Tile Hearth send you reminders?", "10: Bonus chest!", "14: Enjoying Tile Hearth?",
                "15: Bonus chest!", "20: Bonus chest!",
            ],
            asked.Where(text => text != offer));
        // The booster offer is noted without its win and left out of the list above; it only has
        // to have come at least once.
        Assert.Contains(offer, asked);

        // The player goes on for a second after he could stop: when the next level has come, or a question instead.
        (string Text, Action Refuse)? TapContinueFast()
        {
            // A hundred taps at 0.1 seconds each allow ten seconds before the test gives up.
            const int most = 100;
            const int tooMany = 10;
            var area = results.continueButton.Object.Rect!;
            for (var (taps, late) = (0, 0); taps < most; taps++)
            {
                // Taps a random spot within the button, turned from its own coordinates into those
                // of the display, and goes on doing so after the results have closed.
                var place = new Vector2(random.NextSingle(), random.NextSingle());
                game.Tap(Vector2.Transform(area.Rect.Position + area.Size * place, area.ToDisplay));
                game.Run(0.1);
                var question = FindQuestion();
                var isPlaying = !results.isPanelOpen && game.TakesTaps && Device.Current.Screen.Top is null;
                // Counts taps in a row that find a level or a question. If neither is there the
                // count returns to zero, so a question that a stray tap answered would not be
                // returned as if it still stood.
                late = isPlaying || question is not null ? late + 1 : 0;
                if (late == tooMany)
                {
                    return question;
                }
            }
            throw new TimeoutException($"Continue leads to {Device.Current.Screen.Top}");
        }

        (string Text, Action Refuse)? FindQuestion() =>
            Device.Current.Screen.Top is PhoneQuestion question
                ? (question.Text, () => game.TapOnPhone(question.NoText))
            : View.firstPartOfPopup.IsActiveInScene
                ? (View.enjoyingGamePopupTitle.GetLocalizedValue()!, () => game.Tap(View.closeButtons[1]))
            : chest.isPanelOpen ? (chest.titleText.GetLocalizedValue()!, () => game.Tap(chest.closeButton))
            : booster.isPanelOpen ? (offer, () => game.Tap(booster.skipButton))
            : null;
    }

    [Theory]
    [InlineData("ADVERTISING everywhere", true)]
    [InlineData("too many ads", true)]
    [InlineData("please add levels", true)]
    [InlineData("Πολλές ΔΙΑΦΗΜΊΣΕΙΣ", true)]
    [InlineData("an adventure for my address", false)]
    [InlineData("", false)]
    public void A_complaint_about_advertisements_is_found_on_every_device(string review, bool isOne)
    {
        var culture = CultureInfo.CurrentCulture;
        // Turkish lowercases "I" to a dotless letter, so a search that follows the device's
        // culture would miss "ADVERTISING". The cases also ask for whole words: "ads" and "add"
        // count, "adventure" and "address" do not.
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("tr-TR");
        Assert.Equal(isOne, RatingTextChecker.CheckText(review));
        CultureInfo.CurrentCulture = culture;
    }

    [Theory]
    [InlineData("Rate", 0, "Please choose at least one star.", false)]
    [InlineData("Rate", 3, "Write to us from the settings.", true)]
    [InlineData("Rate", 5, "Would you like to leave a review in the store too?", true)]
    [InlineData("Later", 0, null, false)]
    public void Stars_on_the_phones_own_question_decide_what_follows(
        string button, int stars, string? followUp, bool isRated)
    {
        using var game = PlayedGame.AtLevel(20);
        AppRatingModule.Instance!.ShowNativeRatingPopup();
        game.Frame(2);
        if (stars > 0)
        {
            game.TapOnPhone($"Star {stars}");
        }
        game.TapOnPhone(button);
        game.Run(0.5);
        // Null when no message dialog is on top, as after "Later"; the calls on it below then do
        // nothing.
        var next = Device.Current.Screen.Top as PhoneDialog;
        Assert.EndsWith(followUp ?? "", next?.Message ?? "");
        next?.ChoosePositive();
        game.Run(0.5);
        // Rated, back at the stars, store page open: "Rate" with 0 stars gives (false, true,
        // false), with 3 (true, false, false), with 5 (true, false, true), and "Later" gives false
        // for each.
        Assert.Equal(
            (isRated, stars == 0 && followUp is not null, stars == 5),
            (AppRatingModule.Instance.Data.RateClicked, Device.Current.Screen.Top is RatingDialog, OpenPage is not null));

        Calm(game, MomentsBefore + 1);
        // Only "Rate" without a star leaves the game's own question open; a rating or "Later"
        // keeps it away even at the eleventh moment.
        Assert.Equal(!isRated && button != "Later", IsAsking);
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(7, true)]
    [InlineData(null, true)]
    public void An_earlier_version_has_kept_when_the_player_was_last_asked(int? daysAgo, bool isAskedNow)
    {
        // The old format is the local time in ticks, written as text. One day ago is within the
        // interval, seven days are not, and text that is no number counts as never asked.
        var kept = daysAgo is { } days ? $"{new TestCalendar().Now.AddDays(-days).LocalDateTime.Ticks}" : "no number";
        using var game = PlayedGame.AtLevel(20, () =>
            DataCache.SaveString(AppRatingController.AppRatingControllerPreMigration, kept));
        // The old key must be gone after the first launch, so the value is taken over only once.
        Assert.False(DataCache.HasData(AppRatingController.AppRatingControllerPreMigration));
        Calm(game, MomentsBefore + 1);
        Assert.Equal(isAskedNow, IsAsking);
        Restart(game, days: 7);
        Assert.True(AskedNow(game));
    }

    private static void Calm(PlayedGame game, int times)
    {
        for (var i = 0; i < times; i++)
        {
            // Each moment moves the calendar by a second, which also adds to the days that tests
            // measure.
            game.Calendar.Now += TimeSpan.FromSeconds(1);
            EventManager.Instance.EmitOnCanDistractUser();
        }
        game.Frame();
    }

    private static bool AskedNow(PlayedGame game)
    {
        // Tells whether the popup is up, not whether this moment opened it, so a question left
        // open earlier would count too.
        Calm(game, 1);
        return IsAsking;
    }

    private static void Restart(PlayedGame game, double days = 0, int interval = 7)
    {
        game.Close();
        // The days pass while the game is closed, so they are seen by the next launch; the
        // interval is then supplied anew, as each run needs it.
        game.Calendar.Now += TimeSpan.FromDays(days);
        game.Restart();
        game.WaitForLevel();
        game.FetchRemoteValue(AppRatingModule.RemoteConfigKey, $$"""{ "AppRatingDaysInterval": {{interval}} }""");
    }
}
