/*
 * Runs the advertisement module inside a simulated game, from consent to the units on view. Launch
 * prepares the device and the start hooks, and Begin subscribes to rebuilds, accepts the terms and
 * waits until the module has left Initializing. The tests then change items, subscriptions,
 * settings or the app's state, and read the outcome from the module and from the rebuilds list.
 * Begin has to be called again after a restart, because the subscription to the module does not
 * outlive it.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public class AdsModuleTests
{
    /// <summary>
    /// Holds one text of four places for a rebuild, in the order footer, card, interstitial,
    /// rewarded. "F-IR" means that only the card is not allowed. The list belongs to the test and
    /// survives a restart of the game, so counts go on unless it is cleared.
    /// </summary>
    private readonly List<string> rebuilds = [];

    /// <summary>
    /// Read through the property at each use rather than kept, because a restart leaves the earlier
    /// subscriptions behind.
    /// </summary>
    private static Ads Ads => Ads.Instance;

    private static Inventory Inventory => Inventory.Instance!;

    /// <param name="prepare">Adds remote values.</param>
    private static TestGame Launch(
        string config = "{}", Platform platform = Platform.Android,
        Action<Dictionary<string, string>>? prepare = null) => new(
        () => new SceneObject("Ostrel").Add<OstrelInitializer>(),
        [
            new(StartPhase.CodeLoaded, () =>
            {
                // This hook stands before the module's own hooks, so that platform, country and
                // remote values are set when those run. It runs again at a restart, and prepare
                // with it.
                Device.Current.Settings.Platform = platform;
                Device.Current.Settings.Country = "BR";
                Device.Current.Settings.RemoteConfig.RemoteValues["AdsConfig"] = config;
                prepare?.Invoke(Device.Current.Settings.RemoteConfig.RemoteValues);
            }),
            .. OstrelStart.Hooks,
        ]);

    private void Begin(TestGame game)
    {
        // Subscribing comes before the consent, which lets the start go on; the other way round,
        // the first rebuild could go unrecorded.
        Ads.OnAdsReinitialized += permissions => rebuilds.Add(string.Concat(
            permissions.IsFooterAllowed ? "F" : "-", permissions.IsMrecAllowed ? "M" : "-",
            permissions.IsInterstitialAllowed ? "I" : "-", permissions.IsRewardedAllowed ? "R" : "-"));
        ConsentManager.Instance.AcceptTermsAndTargetedAds();
        // Both Ready and Error lie above Initializing, so this wait also ends when the start
        // fails.
        game.RunUntil(() => Ads.Status > ModuleStatus.Initializing);
    }

    [Fact]
    public void The_start_waits_until_the_player_may_play()
    {
        using var game = Launch();
        // Ten seconds without consent must leave the module initializing and without a footer.
        game.Run(10);
        Assert.Equal((ModuleStatus.Initializing, null), (Ads.Status, Ads.Footer));
        Begin(game);
        Assert.Equal((ModuleStatus.Ready, AdsData.AdsMediationType.Admob), (Ads.Status, Ads.MediationType));
        game.RunUntil(() => Ads.Footer!.IsAvailable && Ads.Mrec!.IsAvailable && Ads.Rewarded!.IsAvailable);
        Assert.True(Ads.IsFooterVisible);
        Assert.False(Ads.IsMrecVisible);
        Assert.Equal(["FMIR"], rebuilds);
        game.RunUntil(() => Device.Current.Calls.Named("SetCustomKey").Any(call =>
            call.Arguments is ["mediation_cat", "admob"]));
    }

    [Fact]
    public void What_changes_while_the_mediation_starts_counts_without_another_build()
    {
        using var game = Launch();
        // Five seconds of starting leave room to change the inventory and the orientation while
        // the mediation is still busy.
        Device.Current.Settings.Ads.StartSeconds = 5;
        ConsentManager.Instance.AcceptTermsAndTargetedAds();
        game.RunUntil(() => Device.Current.Calls.Named("Initialize").Any(call => call.Service.Contains("Admob")));
        Inventory.AddItem(InventoryAdsExtension.ItemNoMrecs, 1);
        Ads.ChangeOrientation();
        game.Run(1);
        Assert.Equal(ModuleStatus.Initializing, Ads.Status);
        Begin(game);
        // Another second gives a superfluous second rebuild the time to turn up in the list.
        game.Run(1);
        Assert.Equal(["F-IR"], rebuilds);
    }

    [Fact]
    public void Items_free_the_player_at_once_and_after_a_restart_and_unrelated_ones_change_nothing()
    {
        using var game = Launch();
        Begin(game);
        var (footer, video) = (Ads.Footer!, Ads.Rewarded!);
        // Coins do not touch the permissions, so the list must stay at its first entry.
        Inventory.AddItem("item_coin", 5);
        game.Run(1);
        Assert.Equal(["FMIR"], rebuilds);

        // The two items arrive in one frame but give two entries: the first takes the footer away,
        // the second leaves only the videos.
        Inventory.AddItem("item_no_footers", 1);
        Inventory.AddTemporaryItem("item_no_ads", 60, expandExisting: false);
        game.RunUntil(() => rebuilds.Count == 3);
        Assert.Equal(["FMIR", "-MIR", "---R"], rebuilds);
        Assert.False(Ads.IsFooterVisible || footer.Show());
        // Footer and video keep their objects, and the footer merely refuses to show, while the
        // card gives way to an empty unit.
        Assert.Equal((footer, video, "EmptyMrecUnit"), (Ads.Footer, Ads.Rewarded, Ads.Mrec!.AdUnitId));
        game.RunUntil(() => video.IsAvailable);

        rebuilds.Clear();
        game.Restart();
        Begin(game);
        Assert.Equal(["---R"], rebuilds);
        // A minute ends the temporary item, and the line below removes the lasting one. Both
        // happen before the next frame, so the second entry is already "FMIR".
        game.Calendar.Now += TimeSpan.FromMinutes(1);
        Inventory.RemoveItem("item_no_footers", 1);
        game.RunUntil(() => rebuilds.Count == 2);
        Assert.Equal("FMIR", rebuilds[^1]);
    }

    [Fact]
    public void A_subscription_takes_advertisements_away_as_soon_as_the_market_tells_of_it()
    {
        // The hook captures this variable, not its value, so a change before Restart holds for the
        // next start.
        var startSeconds = 0;
        using var game = Launch(prepare: values =>
        {
            Device.Current.Settings.Purchasing.StartSeconds = startSeconds;
            values[StoreModule.RemoteConfigKey] = $$"""{ "Assortments": [{ "Subscriptions": ["{{Shop.Vip}}"] }] }""";
            values[VipStatus.RemoteConfigKey] =
                $$"""{ "Subscriptions": [{ "SubscriptionId": "{{Shop.Vip}}", "NoAds": true }] }""";
        });
        Begin(game);
        Assert.True(Ads.IsFooterVisible);
        StoreModule.Instance!.Purchase(Shop.Vip);
        game.Frame();
        Assert.IsType<PurchaseDialog>(Device.Current.Screen.Top).Buy();
        // The limit of 0.2 seconds makes sure that the purchase itself brings the rebuild, not
        // some later check.
        game.RunUntil(() => rebuilds.Count == 2, atMost: 0.2);
        Assert.Equal((false, "---R"), (Ads.IsFooterVisible, rebuilds[^1]));

        // The store now starts 12 seconds late. The module therefore begins with everything
        // allowed and takes it back once the store reports the subscription.
        startSeconds = 12;
        game.Restart();
        Begin(game);
        Assert.Equal((true, "FMIR"), (Ads.IsFooterVisible, rebuilds[^1]));
        // Two entries stem from before the restart, one from the new start, and the fourth from
        // the store's news.
        game.RunUntil(() => rebuilds.Count == 4);
        Assert.Equal((false, "---R"), (Ads.IsFooterVisible, rebuilds[^1]));
    }

    [Fact]
    public void Subscribers_get_only_videos()
    {
        using var game = new TestGame();
        var vip = new VipStatusFake { IsNoAds = true };
        var config = new AdsConfig
        {
            FooterUnitId = "footer",
            MrecUnitId = "mrec",
            InterstitialUnitId = "interstitial",
            RewardedUnitId = "video",
        };
        // The flags stand for footer, card, interstitial and rewarded in this order. NoAds takes
        // the first three and leaves the videos, even though the configuration has an id for each.
        Assert.Equal(
            new AdsPermissions(false, false, false, true),
            PermissionsHandler.GetAdsPermissions(new MockInventory(), vip, config));
        vip.IsNoAds = false;
        // An empty id forbids only its own kind.
        config.MrecUnitId = "";
        Assert.Equal(
            new AdsPermissions(false, true, true, true),
            PermissionsHandler.GetAdsPermissions(new MockInventory(), vip, config));
        // Without an inventory and a configuration nothing is forbidden.
        Assert.Equal(
            new AdsPermissions(true, true, true, true), PermissionsHandler.GetAdsPermissions(null, vip, null));
    }

    /// <summary>
    /// A value of the wrong shape, such as a number for Timers, leaves Admob in place, as an empty
    /// configuration does. An unknown mediation ends in Error, with one logged error and no footer.
    /// </summary>
    [Theory]
    [InlineData("""{ "MediationType": 2 }""", ModuleStatus.Ready, "placeholder-max-footer", 0)]
    [InlineData("""{ "Timers": 5 }""", ModuleStatus.Ready, "placeholder-admob-footer", 0)]
    [InlineData("""{ "MediationType": 7 }""", ModuleStatus.Error, null, 1)]
    public void The_studio_chooses_the_mediation_and_a_faulty_choice_leaves_the_game_alone(
        string config, ModuleStatus status, string? footerId, int errors)
    {
        using var game = Launch(config);
        Begin(game);
        Assert.Equal((status, footerId), (Ads.Status, Ads.Footer?.AdUnitId));
        Assert.Equal(errors, game.Errors.Count(error => error.Text.Contains("mediation")));
    }

    [Fact]
    public void Larger_advertisements_hide_smaller_ones_and_nothing_shows_while_the_app_is_away()
    {
        using var game = Launch();
        Begin(game);
        game.RunUntil(() => Ads.Footer!.IsAvailable && Ads.Mrec!.IsAvailable && Ads.Rewarded!.IsAvailable);
        Assert.True(Ads.IsFooterVisible);
        // The footer is not told to hide. It gives way to the card, as both do to the video, and
        // each returns when the larger one has gone.
        Ads.Mrec!.Show();
        Assert.True(Ads is { IsFooterVisible: false, IsMrecVisible: true });
        Ads.Rewarded!.Show(null, null);
        Assert.True(Ads is { IsFooterVisible: false, IsMrecVisible: false });
        game.RunUntil(() => Device.Current.Screen.Top is FullScreenAd);
        Device.Current.Screen.Top!.Close();
        game.RunUntil(() => Ads.IsMrecVisible);
        Ads.Mrec.Hide();
        game.RunUntil(() => Ads.IsFooterVisible, atMost: 1);
        game.Game.SetPaused(true);
        Assert.False(Ads.IsFooterVisible);
        game.Game.SetPaused(false);
        // The footer comes back within two frames of the app's return, not in the call itself.
        game.Frame(2);
        Assert.True(Ads.IsFooterVisible);
    }
}
