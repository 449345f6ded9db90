/*
 * Checks how the wrappers for banners, cards, interstitials and videos behave towards the game,
 * with a ScriptedNetwork supplying the units. A test opens a ReportingGame, puts a wrapper on a
 * unit, drives the network's client by hand and compares what was noted. Take and Own both empty
 * the list, so a comparison covers only what happened since the one before. Time moves through
 * game.Run or game.Calendar, and the state of the loading screen and the blocker is read from the
 * objects in OstrelConfig that the wrappers receive.
 */
using System.Numerics;
using Engine;
using Kit;
using Ostrel;
using Phone;

namespace OstrelTests;

public class WrapperTests
{
    private static SceneObject Blocker => OstrelConfig.Instance!.Prefabs.FullscreenAdInteractionBlocker;

    private static SceneObject LoadingScreen => OstrelConfig.Instance!.Prefabs.OstrelLoadingScreen;

    /// <summary>
    /// Each read makes a new AdsUi around the configured objects, so two wrappers in one test work
    /// on the same loading screen and blocker.
    /// </summary>
    private static AdsUi AdsUi => new(LoadingScreen, Blocker);

    [Fact]
    public void A_banner_comes_back_when_its_last_ban_is_lifted_unless_the_game_has_hidden_it()
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        var footer = new FooterAd();
        Follow(network, footer);
        footer.Initialize(network.AddFooter());
        network.Client.Load();
        network.Take();
        // Two bans with the same text must count separately. If they were equal, the second would
        // be refused like the repeated first one, and lifting the first would already bring the
        // banner back.
        AdVisibilityBan first = new("reason"), second = new("reason");
        Assert.True(AdVisibilityBanManager.AddBan(HVAdType.Banner, first));
        Assert.False(AdVisibilityBanManager.AddBan(HVAdType.Banner, first));
        AdVisibilityBanManager.AddBan(HVAdType.Banner, second);
        AdVisibilityBanManager.AddBan(HVAdType.MediumRect, second);
        // This is the first Show of the test and it is refused, yet "shown" is heard once the last
        // ban is lifted: the footer remembers the wish.
        Assert.False(footer.Show());
        Assert.False(AdVisibilityBanManager.RemoveBan(HVAdType.Interstitial, first));
        AdVisibilityBanManager.RemoveBan(HVAdType.Banner, first);
        Assert.DoesNotContain("shown", network.Take());
        AdVisibilityBanManager.RemoveBan(HVAdType.Banner, second);
        Assert.Contains("shown", network.Take());

        AdVisibilityBanManager.AddBan(HVAdType.Banner, first);
        Assert.Contains("hidden", network.Take());
        // The ban has already hidden the banner, so this call only withdraws the wish. Lifting the
        // bans must then bring nothing back.
        footer.Hide();
        AdVisibilityBanManager.RemoveAllBans(HVAdType.Banner);
        Assert.Empty(network.Take());
        footer.Show();
        // After Cleanup the wrapper must no longer react to bans. The single "hidden" comes before
        // the last ban, and neither adding nor lifting that ban may add a line.
        footer.Cleanup();
        AdVisibilityBanManager.AddBan(HVAdType.Banner, first);
        AdVisibilityBanManager.RemoveBan(HVAdType.Banner, first);
        Assert.Equal(["shown", "hidden"], network.Take().Where(line => line is "shown" or "hidden"));
    }

    [Fact]
    public void A_card_lies_where_its_placeholder_is_once_it_has_loaded()
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        var mrec = new MrecAd();
        mrec.Initialize(network.AddMrec());
        // Unlike the refused footer, a card asked for before it has loaded does not keep the wish.
        Assert.False(mrec.Show(500, 600, shouldTransposePivotToTopLeft: true));
        Assert.False(mrec.UnitWantsToBeShown);
        network.Client.Load();
        var place = new SceneObject("canvas").Add<Canvas>().Rect.Add("place", Anchor.BottomLeft, 500, 600, 0, 0);
        game.Frame();
        Assert.True(mrec.Show(place, isCanvasOverlay: true));
        // The placeholder counts y from the bottom and the client from the top, and the client is
        // placed by its corner. With a card of 900 by 750 this gives x = 500 - 450 = 50 and y =
        // 1920 - 600 - 375 = 945.
        Assert.Equal((500 - 900 / 2, 1920 - 600 - 750 / 2), network.Client.Place);
        // Without the pivot shift only the y axis is turned: 1920 - 3.5 = 1916.5 becomes 1916, and
        // 2.5 becomes 2.
        mrec.Show(new Vector2(2.5f, 3.5f), pivotOnTopLeft: false);
        Assert.Equal((2, 1916), network.Client.Place);
    }

    /// <summary>
    /// The last row sets the limits the game just meets: 100 games, 3 days and 4 launches. The
    /// first three rows each ask for one more of a single kind, and the fourth makes the chance too
    /// small, so a refusal has one cause.
    /// </summary>
    [Theory]
    [InlineData("""{ "MinGamesStartedSinceInstall": 101 }""", false)]
    [InlineData("""{ "MinDaysSinceInstall": 4 }""", false)]
    [InlineData("""{ "MinAppLaunchesSinceInstall": 5 }""", false)]
    [InlineData("""{ "NewGameInterstitialProbability": 0.0009 }""", false)]
    [InlineData(
        """
        { "NewGameInterstitialProbability": 1, "MinGamesStartedSinceInstall": 100, "MinDaysSinceInstall": 3,
          "MinAppLaunchesSinceInstall": 4 }
        """,
        true)]
    public void An_interstitial_comes_not_too_early_and_not_too_often(string remote, bool comes)
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        var ad = CreateInterstitial(network, remote: remote);
        network.Client.Load();
        network.Take();
        Assert.Equal(comes, ad.Show(InterstitialShowEvent.NewGame, () => network.Note("closed")));
        // A refused interstitial calls onClose at once, so the game goes on either way; a shown
        // one calls it only later. The impression counter rises only if the interstitial comes.
        Assert.Equal(comes ? ["shown"] : ["closed"], network.Take());
        Assert.Equal(comes ? 1 : 0, EventManager.Instance.DesiredImpressionInterstitial);
        if (comes)
        {
            network.Client.Close();
            network.Client.Load();
            // After 9.9 seconds the next one is still too early, after 10 it is not. The ban is
            // then the only obstacle, since lifting it is enough without any more time passing.
            game.Calendar.Now += TimeSpan.FromSeconds(9.9);
            Assert.False(ad.Show(1, null));
            game.Calendar.Now += TimeSpan.FromSeconds(0.1);
            AdVisibilityBanManager.AddBan(HVAdType.Interstitial, AdVisibilityBanManager.AppLostFocusBan);
            Assert.False(ad.Show(1, null));
            AdVisibilityBanManager.RemoveAllBans(HVAdType.Interstitial);
            Assert.True(ad.Show(1, null));

            network.Client.Close();
            network.Client.Load();
            // With the clock set back by a day the time since the last interstitial is negative,
            // which must not block the next one.
            game.Calendar.Now -= TimeSpan.FromDays(1);
            Assert.True(ad.Show(1, null));
        }
    }

    [Fact]
    public void Events_of_the_game_bring_an_interstitial_by_chance_or_by_number()
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        // The pause is set to 0 so that only the event rules decide. The name "map" stands in both
        // tables, and its refusal shows that the probability of 0 wins over the number 1.
        var ad = CreateInterstitial(network, remote: """
            {
              "MinSecondsBetweenInterstitials": 0, "InterstitialProbabilities": { "shop": 1, "map": 0 },
              "InterstitialEvents": { "map": 1, "tea": 2 }
            }
            """);
        string[] events = ["shop", "map", "tea", "tea", "other"];
        // Select is lazy, so the steps run while Assert.Equal walks through the names, in their
        // order. That order matters for "tea", which is refused the first time and shown the
        // second, as its number 2 demands; "other" is in neither table and is refused.
        Assert.Equal([true, false, false, true, false], events.Select(name =>
        {
            network.Client.Load();
            var isShown = ad.Show(name, () => network.Note("closed"));
            Assert.Equal(!isShown, network.Take().Contains("closed"));
            // This close comes after Take, so its note falls into the next round's list. The names
            // are therefore ordered so that no two shown ones follow each other.
            network.Client.Close();
            return isShown;
        }));
    }

    [Fact]
    public void Whoever_taps_the_blocker_away_and_then_sees_the_interstitial_close_goes_on_once()
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        var ad = CreateInterstitial(network);
        network.Client.Load();
        network.Take();
        ad.Show(1, () => network.Note("closed"));
        Assert.True(Blocker.IsActive);
        // Kept in a variable because the close below must come from the client that was shown,
        // even if the network has made another by then.
        var client = network.Client;
        client.Open();
        game.Tap(Game.Current.Display.Size / 2);
        Assert.False(Blocker.IsActive);
        Assert.Equal(["shown", "closed", "hidden"], Own(network));
        // The tap has already told the game that the advertisement is closed, so the real close
        // must not run the callback a second time.
        client.Close();
        Assert.Empty(Own(network));
    }

    [Fact]
    public void An_error_in_the_game_does_not_stop_an_interstitials_way()
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        var ad = CreateInterstitial(network);
        // Follow subscribed earlier, and handlers run in the order they were added, so "shown" is
        // still noted before this one throws.
        ad.OnAdShown += () => throw new InvalidOperationException("one");
        network.Client.Load();
        Assert.True(ad.Show(1, () => throw new InvalidOperationException("two")));
        network.Client.Close();
        Assert.False(Blocker.IsActive);
        Assert.Equal("hidden", Own(network)[^1]);
        Assert.Equal(
            [
                "Error invoking `OnAdShown` of interstitial ad: one",
                "Error invoking `actions.OnAdClosed` of interstitial ad: two",
            ],
            game.Errors.Select(error => $"{error.Text} {error.Exception!.Message}"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_fast_interstitial_that_fails_ends_the_wait_once(bool timesOut)
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        var ad = CreateInterstitial(network, isFast: true);
        network.Take();
        Assert.True(ad.Show(1, () => network.Note("closed")));
        Assert.True(LoadingScreen.IsActive && Blocker.IsActive);
        // Both rows end with a failing client. In the first the wait has already run out after
        // 10.1 seconds, so the failure comes too late and must not repeat the notes.
        if (timesOut)
        {
            game.Run(10.1);
        }
        network.Client.Fail();
        Assert.Equal(["shown", "closed", "hidden"], Own(network));
        Assert.False(LoadingScreen.IsActive || Blocker.IsActive);
    }

    [Fact]
    public void Without_a_network_a_fast_interstitial_ends_at_once()
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        var ad = CreateInterstitial(network, isFast: true);
        Device.Current.Settings.Network.IsOnline = false;
        network.Take();
        // Show returns true although nothing can be loaded, because the callbacks still run: first
        // the failure, then a complete round of shown, closed and hidden.
        Assert.True(ad.Show(1, new InterstitialAd.CallbackActions(
            OnAdClosed: isFast => network.Note($"closed {isFast}"),
            OnFastAdFailed: (cause, _) => network.Note($"failed {cause}"))));
        Assert.Equal(["failed NoInternet", "shown", "closed False", "hidden"], Own(network));
        Assert.False(Blocker.IsActive);
    }

    [Fact]
    public void Without_a_network_a_video_fails_at_once_and_leaves_the_banners_free()
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        var ad = new RewardedAd();
        Follow(network, ad);
        ad.Initialize(network.AddRewarded(), hasFastRewardedVideos: false, AdsUi);
        // A regular unit with nothing loaded refuses the call. This request still belongs to the
        // two impressions counted at the end, unlike an interstitial that the rules hold back.
        Assert.False(ad.Show(() => network.Note("reward"), () => network.Note("cancelled")));
        ad.Initialize(network.AddRewarded(isFast: true), hasFastRewardedVideos: true, AdsUi);
        Device.Current.Settings.Network.IsOnline = false;
        network.Take();
        Assert.True(ad.Show(new RewardedAd.CallbackActions(
            OnFastAdFailed: (cause, _) => network.Note($"failed {cause}"))));
        // The "hidden" must follow "shown" even without an advertisement, or whoever cleared the
        // screen on the first would wait for the second in vain.
        Assert.Equal(["failed NoInternet", "shown", "hidden"], Own(network));
        Assert.Equal(2, EventManager.Instance.DesiredImpressionRewardedVideo);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_asks_twice_sees_one_video(bool isFast)
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        var ad = new RewardedAd();
        ad.Initialize(network.AddRewarded(isFast), isFast, AdsUi);
        List<string> heard = [];
        for (var round = 1; round <= 2; round++)
        {
            var client = network.Client;
            client.Load();
            Assert.True(ad.Show(() => heard.Add("first"), null));
            // The second request is answered with true, but its callbacks are dropped: the reward
            // goes to the first caller alone, and "cancelled" is not heard.
            Assert.True(ad.Show(() => heard.Add("second"), () => heard.Add("cancelled")));
            // One client per round shows that the second request made no new one. The loading
            // screen stays away even for a fast video, since the client had loaded before Show.
            Assert.Equal((round, false), (network.Clients, LoadingScreen.IsActive));
            client.Earn();
            client.Close();
        }
        Assert.Equal(["first", "first"], heard);
    }

    [Fact]
    public void A_fast_video_hides_the_loading_screen_when_it_opens()
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        var ad = new RewardedAd();
        Follow(network, ad);
        ad.Initialize(network.AddRewarded(isFast: true), hasFastRewardedVideos: true, AdsUi);
        network.Take();
        ad.Show(new RewardedAd.CallbackActions(
            () => network.Note("reward"), () => network.Note("cancelled"), isFast => network.Note($"shown {isFast}"),
            isFast => network.Note($"closed {isFast}")));
        Assert.True(LoadingScreen.IsActive);
        network.Client.Load();
        network.Client.Open();
        Assert.False(LoadingScreen.IsActive);
        network.Client.Earn();
        network.Client.Close();
        // The reward is earned before the close but told last, after the wrapper has reported
        // "hidden". The notes with True come from the callbacks, the bare ones from Follow.
        Assert.Equal(["shown", "shown True", "closed True", "hidden", "reward"], Own(network));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_fast_advertisement_that_closes_without_opening_ends_the_wait(bool isVideo)
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        if (isVideo)
        {
            var ad = new RewardedAd();
            ad.Initialize(network.AddRewarded(isFast: true), hasFastRewardedVideos: true, AdsUi);
            ad.Show(null, null);
        }
        else
        {
            CreateInterstitial(network, isFast: true).Show(1, onClose: null);
        }
        Assert.True(LoadingScreen.IsActive);
        network.Client.Load();
        // Opening is what normally takes the loading screen away, so a close without it has to do
        // the same.
        network.Client.Close();
        Assert.False(LoadingScreen.IsActive || Blocker.IsActive);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_fast_advertisement_that_fails_after_its_time_leaves_the_wait_for_the_next_one_alone(bool isVideo)
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        var video = new RewardedAd();
        video.Initialize(network.AddRewarded(isFast: true), hasFastRewardedVideos: true, AdsUi);
        // The pause of 0 keeps the time rule from refusing the second interstitial, which is asked
        // for soon after the first.
        var interstitial = CreateInterstitial(network, isFast: true, """{ "MinSecondsBetweenInterstitials": 0 }""");
        Show();
        // Read after Show and kept, because the failure below has to come from the client of the
        // wait that ran out.
        var late = network.Client;
        game.Run(10.1);
        Assert.False(LoadingScreen.IsActive);
        Show();
        // The failure belongs to the first wait. If it were taken for the second, the loading
        // screen would vanish while that one is still going on.
        late.Fail();
        Assert.True(LoadingScreen.IsActive);

        void Show() => Assert.True(isVideo ? video.Show(null, null) : interstitial.Show(1, onClose: null));
    }

    /// <summary>What the game hears, without the hub and the reports.</summary>
    private static string[] Own(ScriptedNetwork network) => network.Take().Where(line =>
        new[] { "shown", "hidden", "closed", "failed", "reward", "cancelled" }.Any(line.StartsWith)).ToArray();

    /// <summary>
    /// Called before Initialize wherever it is used, so that nothing the wrapper raises while
    /// starting is missed.
    /// </summary>
    private static void Follow(ScriptedNetwork network, IAdWrapper ad)
    {
        ad.OnAdShown += () => network.Note("shown");
        ad.OnAdHidden += () => network.Note("hidden");
    }

    private static InterstitialAd CreateInterstitial(
        ScriptedNetwork network, bool isFast = false, string remote = "{}")
    {
        var ad = new InterstitialAd();
        Follow(network, ad);
        // An empty object leaves each setting at its default, so a test names only the rules it is
        // about.
        var config = new AdsConfig { RemoteData = DataCache.Deserialize<AdsRemoteConfigData>(remote)! };
        ad.Initialize(network.AddInterstitial(isFast), new Numbers(), config, isFast, AdsUi);
        return ad;
    }
}
