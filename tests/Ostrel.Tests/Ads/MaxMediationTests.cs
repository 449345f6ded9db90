/*
 * Runs a whole MaxMediation with its footer, card, interstitial and video on a simulated phone. A
 * test launches a game first, because the mediation and the call log depend on the current device;
 * then Start sets the mediation up and BuildUnits or RecreateAdUnitsAsync makes its units. From
 * there the test moves time on and looks at the units, the screen and the recorded SDK calls.
 * Changes to the config or the permissions after Start take effect through the objects that the
 * mediation was given.
 */
using System.Numerics;
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public class MaxMediationTests
{
    /// <summary>
    /// Start hands over a function that reads this field, so a new value counts from the next
    /// building of units on.
    /// </summary>
    private AdsPermissions permissions = Mediations.Everything;

    /// <summary>
    /// Each read makes a new object. A test that changes the config after Start has to keep the one
    /// it passed in.
    /// </summary>
    private static AdsConfig Config => new()
    {
        SdkKey = "key",
        FooterUnitId = "strip",
        MrecUnitId = "card",
        InterstitialUnitId = "page",
        RewardedUnitId = "video",
    };

    [Fact]
    public void Units_are_built_a_frame_apart_and_stay_as_long_as_they_fit()
    {
        using var game = Launch();
        var config = Config;
        var mediation = Start(config);
        Assert.Equal("key", Calls("SetSdkKey").Single().Arguments[0]);
        // InitializeAsync has completed inside Start, yet MAX itself is still starting.
        Assert.False(mediation.IsInitialized);
        Assert.Null(mediation.FooterBanner);
        var build = mediation.RecreateAdUnitsAsync();
        // The first unit is made within the call itself and the others one per frame, so four
        // units take three frames.
        Assert.Equal("strip", Describe(mediation));
        game.Frame();
        Assert.Equal("strip card", Describe(mediation));
        game.Frame();
        Assert.Equal("strip card page", Describe(mediation));
        game.Frame();
        Assert.Equal("strip card page video", Describe(mediation));
        Assert.True(build.IsCompletedSuccessfully);
        game.Run(2);
        Assert.True(mediation.IsInitialized);
        Assert.True(mediation.FooterBanner!.IsLoaded && mediation.RewardedVideo!.IsLoaded);

        // Another id makes another unit, and the earlier one goes.
        var (footer, card) = (mediation.FooterBanner, mediation.MediumRect);
        // Ids are compared by case: "Strip" is not "strip", so only the footer is replaced.
        config.FooterUnitId = "Strip";
        mediation.BuildUnits(game);
        Assert.Equal("Strip card page video", Describe(mediation));
        Assert.Same(card, mediation.MediumRect);
        Assert.False(footer.IsLoaded);

        // What the player may not get any more goes at once.
        mediation.FooterBanner!.SetVisibility(true);
        game.Run(1);
        Assert.True(Device.Current.Screen.HasBanner && mediation.Interstitial!.IsLoaded);
        permissions = Mediations.Everything with { IsFooterAllowed = false, IsInterstitialAllowed = false };
        var second = mediation.RecreateAdUnitsAsync();
        // No frame has run since the call, so forbidden units must go before its first wait, not
        // when their turn to be rebuilt comes.
        Assert.False(Device.Current.Screen.HasBanner || mediation.Interstitial!.IsLoaded);
        game.RunUntil(() => second.IsCompleted);
        // Forbidden units are replaced by empty ones and not by null, so callers still find a unit
        // there.
        Assert.Equal("EmptyFooterUnit card EmptyInterstitialUnit video", Describe(mediation));

        mediation.Cleanup();
        Assert.False(mediation.MediumRect!.IsLoaded);
    }

    [Fact]
    public void What_is_asked_for_before_the_service_has_started_loads_then()
    {
        using var game = Launch();
        Device.Current.Settings.Ads.StartSeconds = 5;
        var mediation = Start(Config);
        mediation.BuildUnits(game);
        // MAX needs 5 seconds to start. After 4 nothing may be loaded, and after 2 more the units
        // must have loaded without being asked again.
        game.Run(4);
        Assert.False(mediation.FooterBanner!.IsLoaded || mediation.RewardedVideo!.IsLoaded);
        game.Run(2);
        Assert.True(mediation.FooterBanner.IsLoaded && mediation.RewardedVideo!.IsLoaded);
    }

    [Fact]
    public void Every_change_of_consent_reaches_the_networks_until_the_mediation_goes()
    {
        using var game = Launch();
        ConsentManager.Instance.Ads.WithdrawConsent();
        var mediation = Start(Config);
        Assert.Equal(["False True"], Consents);
        // Consent may be given on any thread, but the networks hear of it only when the game runs
        // its next frames. That is why the count is still one after Join.
        var other = new Thread(ConsentManager.Instance.Ads.GiveConsent);
        other.Start();
        other.Join();
        Assert.Single(Consents);
        game.RunUntil(() => Consents.Length == 2);
        ConsentManager.Instance.Ads.WithdrawConsent();
        game.Frame(2);
        Assert.Equal(["False True", "True False", "False True"], Consents);
        mediation.Cleanup();
        // After Cleanup the mediation no longer listens, so the count stays at three.
        ConsentManager.Instance.Ads.GiveConsent();
        game.Frame(2);
        Assert.Equal(3, Consents.Length);
    }

    [Fact]
    public void Test_mode_outlives_the_launch_and_is_told_to_whoever_bids()
    {
        using var game = Launch();
        Start(Config).IsTestModeEnabled = true;
        // The restart drops the mediation but keeps the saved data, from which the next one reads
        // its test mode.
        game.Restart();
        var config = Config;
        var mediation = Start(config);
        Assert.True(mediation.IsTestModeEnabled);
        mediation.UpdateTestDeviceStatus();
        // Without an app id for the bidder there is nobody to tell. The id set below is picked up
        // by the same mediation.
        Assert.Empty(Calls("EnableTesting"));
        config.Amazon.AppId = "amazon";
        mediation.UpdateTestDeviceStatus();
        mediation.IsTestModeEnabled = false;
        mediation.UpdateTestDeviceStatus();
        Assert.Equal([true, false], Calls("EnableTesting").Select(call => call.Arguments[0]));
        // Switching test mode off removes the entry instead of saving false.
        Assert.False(DataCache.HasData("MaxTestMode"));
    }

    /// <summary>
    /// With 0 the service refreshes a visible footer itself, twice in 30 seconds after the first
    /// load. With 300 the studio's time rules, and none falls within the test.
    /// </summary>
    [Theory]
    [InlineData(0, 3)]
    [InlineData(300, 1)]
    public void The_service_brings_the_next_footer_unless_the_studio_has_set_a_time(float refresh, int loads)
    {
        using var game = Launch();
        var config = Config;
        // Three dollar signs make the triple braces the placeholder and leave the others to the
        // JSON. The data must be in place before Start, which fills in only the times that are
        // lacking.
        config.RemoteData = DataCache.Deserialize<AdsRemoteConfigData>(
            $$$"""{"Timers":{"FooterRefresh":{{{refresh}}}}}""")!;
        var mediation = Start(config);
        var loaded = 0;
        MaxSdk.Instance.Banners.Happened += news => loaded += news.What == AdEvent.Loaded ? 1 : 0;
        mediation.BuildUnits(game);
        game.Run(20);
        // A hidden footer isn't refreshed, so 20 seconds bring just the first load.
        Assert.Equal(1, loaded);
        mediation.FooterBanner!.SetVisibility(true);
        game.Run(30);
        Assert.Equal(loads, loaded);
        mediation.Cleanup();
        game.Run(30);
        Assert.Equal(loads, loaded);
    }

    [Fact]
    public void A_card_lies_where_it_is_put_though_the_service_counts_from_below_the_notch()
    {
        using var game = Launch(new Display(1080, 1920, new Rect(0, 0, 1080, 1830)));
        var mediation = Start(Config);
        mediation.BuildUnits(game);
        game.Run(2);
        mediation.MediumRect!.SetPosition(100, 300, shouldTransposePivotOnTopLeft: false);
        mediation.MediumRect.SetVisibility(true);
        // The service counts in units of two pixels from the top of the safe area. The notch takes
        // 1920 - 1830 = 90 pixels, so x is 100 / 2 = 50 and y is (300 - 90) / 2 = 105.
        Assert.Equal([50f, 105f], Calls("PutAt").Last().Arguments.Skip(1));
        // The centre of the card, with y counted from the bottom. It covers 600 by 500 pixels,
        // half of which is 300 and 250, so the centre is at (400, 1370).
        Assert.Equal(new Vector2(100 + 300, 1920 - 300 - 250), Device.Current.Screen.MediumRectangle);
    }

    [Fact]
    public void One_video_after_the_other_is_ready_and_earns_its_reward()
    {
        using var game = Launch();
        var config = Config;
        config.Amazon.RewardedUnitId = "slot";
        var mediation = Start(config);
        mediation.BuildUnits(game);
        var video = mediation.RewardedVideo!;
        List<string> heard = [];
        var callbacks = new RewardedUnit.CallbackActions(
            OnRewardUser: () => heard.Add("reward"), OnAdCancelled: () => heard.Add("cancelled"));
        // Closing after 1 second cancels, after 6 it earns the reward. Each round starts with a
        // refused Show, because the next video is still loading, and that refusal must call
        // neither callback.
        foreach (var seconds in new[] { 1, 6 })
        {
            Assert.False(video.Show(callbacks));
            game.Run(1);
            Assert.True(video.Show(callbacks));
            game.Run(seconds);
            Device.Current.Screen.Top!.Close();
            game.Frame(3);
        }
        Assert.Equal(["cancelled", "reward"], heard);
    }

    /// <summary>Whether the player agrees, and whether nothing may be sold, each time that MAX was told.</summary>
    private static string[] Consents => Calls("SetHasUserConsent").Zip(Calls("SetDoNotSell"))
        .Select(calls => $"{calls.First.Arguments[0]} {calls.Second.Arguments[0]}").ToArray();

    private static TestGame Launch(Display? display = null) => new(
        hooks: OstrelStart.Hooks, change: setup => setup with { Display = display ?? setup.Display });

    private static IEnumerable<PhoneCall> Calls(string name) => Device.Current.Calls.Named(name);

    /// <summary>
    /// Leaves out units that don't exist yet, so a half-finished build shows as a shorter list.
    /// </summary>
    private static string Describe(IMediation mediation) => string.Join(' ', new IAdMediationUnit?[]
    {
        mediation.FooterBanner, mediation.MediumRect, mediation.Interstitial, mediation.RewardedVideo,
    }.OfType<IAdMediationUnit>().Select(unit => unit.AdUnitId));

    private MaxMediation Start(AdsConfig config)
    {
        var mediation = new MaxMediation().SetUp(config, () => permissions);
        Assert.True(mediation.InitializeAsync().IsCompletedSuccessfully);
        return mediation;
    }
}
