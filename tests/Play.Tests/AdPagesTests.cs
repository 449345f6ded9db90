/*
 * Works through the debug menu's pages about advertising as a tester would and checks the ads, the
 * texts and the event counts that follow. Open starts a game at level 1 with a page showing; from
 * there the tests press the page's buttons by name and read the game's texts and messages. The
 * phone's screen tells which ad is showing, and closing or tapping it makes the app report the
 * event. The game runs on between a step and its check, because pages and ads change with time.
 */
using Engine;
using Ostrel;
using Ostrel.DebugSystem;
using Phone;

namespace PlayTests;

/// <summary>What a tester gets done with the pages about advertising.</summary>
public class AdPagesTests
{
    private static PhoneScreen Screen => Device.Current.Screen;

    [Fact]
    public void Each_kind_of_advertisement_can_be_shown_and_tells_what_becomes_of_it()
    {
        using var game = Open("Ads");
        game.Use("Show Footer Data");
        game.Use("Hide footer");
        Assert.False(Screen.HasBanner);
        game.Use("Show Footer");
        Assert.True(Screen.HasBanner);

        game.Use("Show Mrec Data");
        // Each press moves the rectangle by 10, so three to the right and one up give "x: 30 y:
        // 10".
        for (var i = 0; i < 3; i++)
        {
            game.Use("Move mrec right");
        }
        game.Use("Move mrec up");
        Assert.Contains("x: 30 y: 10", game.Texts);
        game.Use("Show mrec on middle of screen with pixels");
        Assert.NotNull(Screen.MediumRectangle);
        game.Use("Show Footer Data");
        game.Run(1);
        // The rectangle is still showing, and the page names it as the reason why the banner is
        // held back.
        Assert.Contains("Banner bans:\nBan: MRec is shown.", game.Texts);
        game.Use("Show Mrec Data");
        game.Use("Hide mrec");

        game.Use("Show Interstitial Data");
        game.Use("Show Interstitial");
        // IsType checks the exact type and returns the ad, so it can be closed at once; the
        // message about closing comes only after that.
        Assert.IsType<FullScreenAd>(Screen.Top).Close();
        game.Run(0.5);
        Assert.Contains(game.Messages, message => message.Text == "Normal interstitial ad closed");

        game.Use("Show Rewarded Data");
        game.Use("Force Show Fast Rewarded");
        game.WatchVideo();
        Assert.Contains(game.Messages, message => message.Text == "Should reward the user");
        game.Run(1);
        Assert.Contains(game.Texts, text => text.EndsWith("Fast Ad Adapter: com.simulated.ads.SimulatedAdapter"));
    }

    [Fact]
    public void Only_the_page_about_advertisements_lies_below_them_and_counts_the_clicks()
    {
        using var game = Open("Simulation");
        // The banner shows on the "Ads" page and with the menu closed, but not on the "Simulation"
        // and "Main" pages.
        Assert.False(Screen.HasBanner);
        DebugMenuSystem.Instance.OpenPage("Ads");
        game.Run(0.5);
        Assert.True(Screen.HasBanner);
        game.Tap(game.Game.Scenes.FindAll<Button>().Single(strip => strip.Object.Name == "Banner"));
        game.Use("Show Mrec Data");
        game.Use("Show MRec Bottom Centered");
        // The rectangle has to be there for its position to be read; Value throws if the button
        // before did not show it.
        game.Tap(Screen.MediumRectangle!.Value);
        game.Run(1);
        Assert.Equal((1, 1), (EventManager.Instance.ClickBanner, EventManager.Instance.ClickMrec));
        game.Use("Hide mrec");
        DebugMenuSystem.Instance.OpenPage("Main");
        game.Run(0.5);
        Assert.False(Screen.HasBanner);
        DebugMenuSystem.Instance.CloseMenu();
        game.Run(0.5);
        Assert.True(Screen.HasBanner);
    }

    [Fact]
    public void The_timers_tell_of_the_kinds_that_a_player_may_not_get()
    {
        using var game = Open("Ads");
        game.Use("Show Ad Timers");
        Assert.Contains("Handler Name: FooterUnit (AdmobFooterClient)", ReadTimers());
        // Owning this item takes the rectangle's client away, so the timers list an empty unit,
        // while rewarded ads stay because the player asks for them.
        Inventory.Instance!.AddItem(InventoryAdsExtension.ItemNoAds, 1);
        game.Run(1);
        Assert.Contains("Handler Name: EmptyMrecUnit (No client)", ReadTimers());
        Assert.Contains("Handler Name: RewardedUnit (AdmobRewardedClient)", ReadTimers());
        // The same button hides the timers again.
        game.Use("Show Ad Timers");
        Assert.DoesNotContain(game.Texts, text => text.StartsWith("Ad Timers"));

        // Searches the texts at each call, since they change as the game runs, and fails unless
        // exactly one text starts this way.
        string ReadTimers() => game.Texts.Single(text => text.StartsWith("Ad Timers"));
    }

    [Fact]
    public void The_latest_paid_impressions_are_listed_and_only_what_was_seen_counts_as_watched()
    {
        using var game = Open("Paid Events Aggregator");
        Assert.Contains("Facebook", game.Texts);
        // An empty configuration replaces the one the game started with, and the Facebook
        // aggregator goes away once it has been loaded.
        Device.Current.Settings.RemoteConfig.RemoteValues[PaidEventsAggregatorController.RemoteConfigData.KeyName] =
            "{}";
        RemoteConfig.Instance.BringOnlineAsync().FireAndForget();
        // Loading is not awaited, so the game runs until its effect can be seen.
        game.RunUntil(() => !Ads.Instance.PaidEventsAggregators.OfType<FacebookPaidEventsAggregator>().Any());
        // The menu is closed and opened again so that the page is built from the aggregators that
        // are left.
        DebugMenuSystem.Instance.CloseMenu();
        DebugMenuSystem.Instance.OpenMenu();
        Assert.DoesNotContain("Facebook", game.Texts);
        // 26 events are one more than the list holds. The newest comes first, so 26 leads, 2 ends
        // the 25 lines and 1 has dropped out. Of the network's name only the part after the last
        // dot is shown.
        for (var micros = 1; micros <= 26; micros++)
        {
            EventManager.Instance.EmitAdPaidEvent(HVAdType.Banner, micros, "EUR", "com.networks.Harbour");
        }
        game.Run(1.1);
        var lines = game.Texts.Single(text => text.StartsWith("Banner Harbour")).Split('\n');
        Assert.Equal((25, "Banner Harbour 26", "Banner Harbour 2"), (lines.Length, lines[0], lines[^1]));

        game.Use("Show Interstitial");
        Assert.IsType<FullScreenAd>(Screen.Top).Close();
        game.Run(0.5);
        Assert.Contains("You watched a Normal Interstitial", game.Texts);
        // Takes the note about the watched ad off the screen, so that the last check can tell
        // whether a second one appears.
        Screen.Top!.Close();
        Device.Current.Settings.Ads.Interstitial.Outcome = AdOutcome.NeverOpens;
        game.Use("Show Interstitial");
        // An ad that never opens is given 12 seconds, after which neither it nor a note about
        // watching it may be on the screen.
        game.Run(12);
        Assert.Null(Screen.Top);
    }

    /// <summary>
    /// The caller owns the game and has to dispose of it. Interstitials are let through before the
    /// page opens, so that its buttons can show them right away.
    /// </summary>
    private static PlayedGame Open(string page)
    {
        var game = PlayedGame.AtLevel(1);
        game.LetInterstitialsCome();
        DebugMenuSystem.Instance.OpenPage(page);
        game.Run(0.5);
        return game;
    }
}
