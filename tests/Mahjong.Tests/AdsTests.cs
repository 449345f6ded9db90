/*
 * Checks when rewarded videos and interstitials appear, what the player hears if they do not, and
 * how offers of power-ups compete with them. Each test starts a small game, lets advertisements
 * arrive if it needs them, asks a mediator to show one and looks at the top of the simulated
 * device's screen. Callbacks write into lists, counters or flags. Closing an advertisement does
 * not finish the matter: the game has to run a little before the callbacks come.
 */
using Mahjong;
using Ostrel;
using Phone;

namespace MahjongTests;

public class AdsTests
{
    [Theory]
    [InlineData(6, "before, reward")]
    [InlineData(2, "before, cancelled")]
    public void A_video_rewards_whoever_watches_it_to_the_end(double secondsWatched, string expected)
    {
        using var game = new SmallGame();
        game.WaitForAds();
        // The list is filled further by the callbacks after Show has returned, so it can be read
        // again at every later step.
        var heard = Show(["hint", "undo"]);
        Assert.Equal(["before"], heard);

        game.Run(secondsWatched);
        var video = Assert.IsType<FullScreenAd>(Device.Current.Screen.Top);
        video.Close();
        // Closing the video alone reports nothing; the result arrives with the frames that follow.
        Assert.Equal(["before"], heard);
        game.Run(0.1);

        Assert.Equal(expected, string.Join(", ", heard));
        Assert.Null(Device.Current.Screen.Top);
        const string reported = "[journey_id: 0, level_index: 1, theme: THEME-1, origin: chest-popup, "
            + "powerup: hint, undo, type: normal]";
        // Both reports are sent whether the video was watched to the end or broken off, with the
        // names of the power-ups joined by commas.
        Assert.Equal(
            [$"hv_rewarded_start, {reported}", $"hv_rewarded_end, {reported}"],
            game.Reports("hv_rewarded_start", "hv_rewarded_end"));
    }

    [Fact]
    public void Without_a_video_the_player_is_told_and_gets_nothing()
    {
        using var game = new SmallGame();
        List<string> modals = [];
        game.Events.onShowGenericModal.Listen(modal => modals.Add(modal.title), game.Data);

        Assert.Null(Ads.Instance.Rewarded);
        // With no video loaded, the request ends at the notice and not even the first callback is
        // heard.
        Assert.Empty(Show([]));
        Assert.Equal(["Attention"], modals);
        Assert.Equal("", MahjongRewardedManager.Get!.PlacementNameForBrindleAnalytics);

        game.WaitForAds();
        // Now a video is there, but this item in the inventory keeps it from being shown. The
        // first callback is heard, then the same notice follows and no reward.
        Inventory.Instance!.AddItem(InventoryAdsExtension.ItemNoRewarded, 1);
        Assert.Equal(["before"], Show([]));
        Assert.Equal(["Attention", "Attention"], modals);
    }

    [Theory]
    [InlineData(AdOutcome.FailsToShow, true, "Video Failed")]
    [InlineData(AdOutcome.NoFill, false, "Video Unavailable. Check Internet Connection")]
    [InlineData(AdOutcome.NoAnswer, true, "Video Failed")]
    [InlineData(AdOutcome.NoFill, true, "Video Failed")]
    public void A_video_that_does_not_arrive_leaves_a_short_notice(AdOutcome outcome, bool isOnline, string notice)
    {
        using var game = new SmallGame();
        Device.Current.Settings.Ads.Rewarded.Outcome = outcome;
        game.WaitForLevel();
        game.RunUntil(() => Ads.Instance.Rewarded is not null);
        // The connection is cut after the advertisement object has arrived, as the wait above
        // depends on it. This is what tells the two NoFill cases apart: offline, the notice speaks
        // of the connection.
        Device.Current.Settings.Network.IsOnline = isOnline;

        var heard = Show([]);
        var toast = BlackNotificationSystem.Instance!;
        // The notice fades in, so its text is read once it is fully visible.
        game.RunUntil(() => toast.wholeNotificationCanvasGroup.Alpha == 1);

        // Neither the reward nor the cancelling is heard, and as nothing was shown, no start or
        // end is reported.
        Assert.Equal(["before"], heard);
        Assert.Equal(notice, toast.notificationText.GetLocalizedValue());
        Assert.Empty(game.Reports("hv_rewarded_start", "hv_rewarded_end"));
    }

    [Fact]
    public void An_offer_holds_two_or_three_power_ups()
    {
        using var game = new SmallGame();
        var kinds = Enumerable.Range(0, 300).Select(_ =>
        {
            var offer = RewardOffersHelper.GetOffers(OfferType.Journey);
            int[] counts = [offer.undoOfferCount, offer.hintOfferCount, offer.shuffleOfferCount];
            // Sorting drops which kind got which number and leaves the shape of the offer. Two
            // hints alone give 002, one undo and one shuffle 011, one of each 111. Three hundred
            // draws are meant to bring up every shape.
            return string.Concat(counts.Order());
        });
        Assert.Equal(["002", "011", "111"], kinds.Distinct().Order());
    }

    [Fact]
    public void Screens_go_on_at_once_without_an_interstitial_and_after_it_otherwise()
    {
        using var game = new SmallGame();
        var completed = 0;
        Show();
        Assert.Equal(1, completed);

        game.LetInterstitialsCome();
        Show();
        game.Run(1);
        // The advertisement is still open, so the second request has not gone on yet.
        Assert.Equal(1, completed);
        Device.Current.Screen.Top!.Close();
        game.Run(0.1);
        Assert.Equal(2, completed);

        void Show() => InterstitialMediator.Instance!.ShowInterstitial(
            () => completed++, InterstitialShowEvent.EndGameAfterResults, ignoreBooster: false);
    }

    [Fact]
    public void An_offer_of_power_ups_takes_the_place_of_an_interstitial()
    {
        using var game = new SmallGame();
        game.LetInterstitialsCome();
        game.Data.ResetOpenedLevel();
        game.Data.GetTutorialData().stepsCompleted.Add(16);
        // A chance of one takes luck out of the test: an offer comes whenever it is allowed to.
        game.Manager.SetBoosterProperties(new() { LevelToEnable = 0, PercentageOfPossibilityToShow = 1 });

        Assert.Equal((false, true), Show(ignoreBooster: false));
        Assert.Equal((true, false), Show(ignoreBooster: true));

        (bool HasAd, bool HasBooster) Show(bool ignoreBooster)
        {
            // The flag outlives a request, so it is cleared first; otherwise the second call could
            // report the offer of the first.
            game.Manager.willShowBooster = false;
            InterstitialMediator.Instance!.ShowInterstitial(() => { }, InterstitialShowEvent.NewGame, ignoreBooster);
            game.Run(0.5);
            var ad = Device.Current.Screen.Top;
            ad?.Close();
            return (ad is not null, game.Manager.willShowBooster);
        }
    }

    [Fact]
    public void Advertisements_leave_newcomers_and_chests_alone()
    {
        using var game = new SmallGame();
        game.LetInterstitialsCome();
        // With this limit the second level of the first theme is still too early for an
        // advertisement, while the first level of the second theme is not.
        game.Manager.MahjongAdsStreakProperties.CompleteLevelToStartShowingInterstitials = 2;
        Assert.False(Comes(InterstitialMoment.AfterResults, "theme-1", 1));
        Assert.True(Comes(InterstitialMoment.AfterResults, "theme-2", 0));
        Assert.True(Comes(InterstitialMoment.BeforeMonthlyLevel, "month-6", 0));
        Assert.False(Comes(InterstitialMoment.BeforeMonthlyLevel, "month-6", 1));
        Assert.False(Comes(InterstitialMoment.BeforeRestart, "theme-1", 0));
        // Restarts are spared during the tutorial, and ending it is enough to change that.
        ScreenScene.EndTutorial();
        Assert.True(Comes(InterstitialMoment.BeforeRestart, "theme-1", 0));

        Assert.False(Comes(InterstitialMoment.BeforeListedLevel, "theme-1", 0));
        // More sessions on a day are not enough for this moment. It takes the stored version of
        // the first installation as well, which is written below and read after a restart.
        CustomEventLib.Instance!.IncreaseEvent(CustomEventTrigger.DailySession, 2, checkEvents: false);
        Assert.False(Comes(InterstitialMoment.BeforeListedLevel, "theme-1", 0));
        DataCache.SaveString("inst_info_installed_version", "0.1", storeId: true);
        game.Restart();
        game.LetInterstitialsCome();
        Assert.True(Comes(InterstitialMoment.BeforeListedLevel, "theme-1", 0));

        bool Comes(InterstitialMoment moment, string theme, int level)
        {
            var goesOn = false;
            InterstitialMediator.Instance!.ShowInterstitial(() => goesOn = true, moment, new(theme, level));
            game.Run(0.5);
            var ad = Device.Current.Screen.Top;
            // The game must either go on or show an advertisement. Both at once would open the
            // level behind it, and neither would leave the player stuck.
            Assert.Equal(ad is null, goesOn);
            ad?.Close();
            game.Run(1);
            return ad is not null;
        }
    }

    /// <summary>What was rolled before the level opens stands, whoever opens it.</summary>
    [Theory]
    [InlineData(InterstitialMoment.AfterResults, 1, 0, true)]
    [InlineData(InterstitialMoment.AfterResults, 0, 1, false)]
    [InlineData(InterstitialMoment.BeforeListedLevel, 0, 1, false)]
    [InlineData(InterstitialMoment.BeforeMonthlyLevel, 0, 1, true)]
    public void A_level_begins_with_an_offer_or_after_an_advertisement(
        InterstitialMoment moment, float chanceBefore, float chanceAtOpening, bool isOffered)
    {
        using var game = new SmallGame();
        ScreenScene.EndTutorial();
        game.LetInterstitialsCome();
        game.Manager.MahjongAdsStreakProperties.CompleteLevelToStartShowingInterstitials = 0;
        game.Data.ResetOpenedLevel();
        SetChance(chanceBefore);
        // This is where the offer can be decided in advance. After results, and before a listed
        // level, the roll made here stands. The monthly level used here leaves none, so the chance
        // at opening decides.
        InterstitialMediator.Instance!.ShowInterstitial(() => { }, moment, new("month-6", 1));
        game.Run(0.5);
        Device.Current.Screen.Top?.Close();
        SetChance(chanceAtOpening);
        Assert.Equal(isOffered, Open("theme-2"));
        // The earlier roll is used up by the first opening, so the second follows the present
        // chance in every case.
        Assert.Equal(chanceAtOpening == 1, Open("theme-3"));

        void SetChance(float chance) => game.Manager.SetBoosterProperties(
            new() { LevelToEnable = 0, PercentageOfPossibilityToShow = chance });

        bool Open(string theme)
        {
            game.Manager.PlayOn(inJourney: false, new LevelInformation(theme, 0));
            game.Run(1);
            var offer = PlayedGame.Find<BoosterPanel>();
            var isOpen = offer.isPanelOpen;
            // Hidden again after its state is read, so that the next opening does not find this
            // panel still open.
            offer.HidePanel();
            return isOpen;
        }
    }

    private static List<string> Show(string[] powerUps)
    {
        List<string> heard = [];
        MahjongRewardedManager.Get!.ShowRewardedVideo(
            () => heard.Add("reward"), () => heard.Add("cancelled"), "chest-popup", powerUps,
            () => heard.Add("before"));
        return heard;
    }
}
