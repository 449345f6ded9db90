/*
 * Plays the game on a simulated phone, whose settings decide how an advertisement turns out, and
 * checks what the player sees and gets. OpenOffer raises the hint popup event and waits for the
 * panel; WatchVideo then taps its video button, so it needs an opened offer. The phone and the ads
 * are reached through static properties, which is why a test first starts its PlayedGame and then
 * reads or changes them. Time passes through Run and RunUntil, so the order of taps and waits is
 * part of what is tested.
 */
using Engine;
using Mahjong;
using Ostrel;
using Phone;

namespace PlayTests;

public class AdvertisingTests
{
    private static PhoneScreen Screen => Device.Current.Screen;

    private static PowerUpsPanel Offer => PlayedGame.Find<PowerUpsPanel>();

    [Fact]
    public void Whoever_buys_the_removal_of_ads_sees_only_the_videos_that_he_asks_for()
    {
        using var game = PlayedGame.AtLevel(1);
        game.LetInterstitialsCome();
        // Lowers the threshold to the first level, so that a low level is not the reason when no
        // interstitial comes.
        game.Manager.MahjongAdsStreakProperties.CompleteLevelToStartShowingInterstitials = 1;
        Assert.True(Screen.HasBanner);
        OpenOffer(game);
        Assert.NotNull(Screen.MediumRectangle);

        // The store has its assortments only some time after the start, and the purchase needs
        // them.
        game.RunUntil(() => ServiceLocator<IStore>.Instance is { Assortments: not null });
        ServiceLocator<IStore>.Instance!.Purchase(AppDeclinationManager.AppDeclination!.Ads.RemoveAdsProductId);
        game.Run(0.1);
        game.TapOnPhone("Buy");
        // Waits for both: the item in the inventory, and a phone that shows nothing on top which
        // could take the next tap.
        game.RunUntil(() => Inventory.Instance!.HasNoAdsItem() && Screen.Top is null);
        Assert.Null(Screen.MediumRectangle);
        // Uses the offer opened before the purchase, which must have survived it: the medium
        // rectangle goes, the video button still works.
        WatchVideo(game);
        Assert.False(Screen.HasBanner);
        game.Win();

        game.Restart();
        game.WaitForLevel();
        // After a restart Rewarded can still be null, and the pattern counts that as not
        // available.
        game.RunUntil(() => Ads.Instance.Rewarded is { IsAvailable: true });
        OpenOffer(game);
        Assert.Equal((false, null), (Screen.HasBanner, Screen.MediumRectangle));
        WatchVideo(game);
    }

    [Fact]
    public void A_video_of_which_the_network_tells_too_little_costs_neither_the_reward_nor_the_next_video()
    {
        using var game = PlayedGame.AtLevel(1);
        game.WaitForAds();
        Device.Current.Settings.Ads.Rewarded.Outcome = AdOutcome.NeverOpens;
        OpenOffer(game);
        game.Tap(Offer.showAdButton);
        game.Run(11);
        // The video never opened, so the panel has to be there still for another try.
        Assert.True(Offer.isPanelOpen);

        Device.Current.Settings.Ads.Rewarded.Outcome = AdOutcome.NeverEnds;
        // Read once before the loop, so the expected count grows with the videos: one more after
        // the first, two more after the second.
        var hints = game.Data.GetPlayerData().GetHintCount();
        foreach (var (video, secondsToTap) in new[] { (1, 1.5), (2, 0.1) })
        {
            OpenOffer(game);
            game.RunUntil(() => Ads.Instance.Rewarded!.IsAvailable);
            game.Tap(Offer.showAdButton);
            game.WatchVideo(thenRuns: secondsToTap);
            // The network never reports the end, so a tap on the middle of the display tells the
            // game that the player is back. It comes 1.5 seconds after the first video and 0.1
            // seconds after the second.
            game.Tap(Game.Current.Display.Size / 2);
            game.RunUntil(() => !Offer.isPanelOpen && game.TakesTaps);
            Assert.Equal(hints + video, game.Data.GetPlayerData().GetHintCount());
        }
    }

    private static void OpenOffer(PlayedGame game)
    {
        game.Events.OnExtraHintPopup(game.Manager);
        game.RunUntil(() => Offer.isPanelOpen);
        game.Run(0.3);
    }

    private static void WatchVideo(PlayedGame game)
    {
        var hints = game.Data.GetPlayerData().GetHintCount();
        game.Tap(Offer.showAdButton);
        game.WatchVideo();
        Assert.Equal((hints + 1, false), (game.Data.GetPlayerData().GetHintCount(), Offer.isPanelOpen));
    }

    [Theory]
    [InlineData(AdOutcome.Fill, true)]
    [InlineData(AdOutcome.Fill, false)]
    [InlineData(AdOutcome.NoFill, true)]
    [InlineData(AdOutcome.NoAnswer, true)]
    [InlineData(AdOutcome.FailsToShow, true)]
    [InlineData(AdOutcome.NeverOpens, true)]
    [InlineData(AdOutcome.NeverEnds, true)]
    public void Whatever_becomes_of_an_interstitial_the_results_open_once(AdOutcome outcome, bool isOnline)
    {
        using var game = PlayedGame.AtLevel(1, () => Device.Current.Settings.Ads.Interstitial.Outcome = outcome);
        game.WaitForAds();
        game.Run(1);
        // The connection goes after the ads have loaded, so in the case of Fill without a network
        // the interstitial is already there and must still be shown.
        Device.Current.Settings.Network.IsOnline = isOnline;
        game.Manager.MahjongAdsStreakProperties.CompleteLevelToStartShowingInterstitials = 1;
        var opened = 0;
        // Counts how often the queue of distractions gets its turn, which has to be once for the
        // whole way to the next level.
        EventManager.Instance.EnqueueDistraction(
            () =>
            {
                opened++;
                return false;
            },
            0);
        var results = PlayedGame.Find<ResultsPanel>();
        game.ClearBoard();
        if (outcome is AdOutcome.Fill or AdOutcome.NeverEnds)
        {
            game.RunUntil(() => Screen.Top is FullScreenAd);
            game.Run(1);
            Assert.False(results.isPanelOpen);
            // The point is taken before the first tap, because the button may be gone by the
            // second. That second tap must not open the results again.
            var close = TestGame.PointOf(Game.Current.PhoneLayer.Canvas.Object.GetAll<Button>()
                .First(button => button.IsRunning && button.Object.Name == "close"));
            game.Tap(close);
            game.Tap(close);
            GoOnPlaying();
        }
        // When the advertisement never opens, the game has to give up waiting by itself, which
        // takes longer than the other outcomes.
        var longest = outcome == AdOutcome.NeverOpens ? 15 : 5;
        game.RunUntil(() => results.isPanelOpen && results.continueButton.Interactable, longest);
        // Five more seconds would bring to light a second opening or a late advertisement.
        game.Run(5);
        Assert.Equal((1, true, null), (opened, results.isPanelOpen, Screen.Top));
        game.Tap(results.continueButton);
        // Another interstitial may follow the results, so either event ends the wait, and the
        // advertisement is closed if there is one.
        game.RunUntil(() => !results.isPanelOpen || Screen.Top is FullScreenAd);
        Screen.Top?.Close();
        GoOnPlaying();
        game.WaitForLevel();
        Assert.Equal(1, opened);

        // The game does not hear that the advertisement has gone: the player shows it.
        void GoOnPlaying()
        {
            if (outcome == AdOutcome.NeverEnds)
            {
                game.Run(1.5);
                game.Tap(Game.Current.Display.Size / 2);
            }
        }
    }
}
