/*
 * Checks how remote JSON and the app's own declaration are merged into an AdsConfig. Fill parses
 * the JSON and passes it with the shared App to ConfigurationHandler.FillConfig; the tests compare
 * ids, timers and probabilities in the result. Defaults stands for the mediation's timer values,
 * used where the JSON has none. One test starts a real TestGame instead and reads the values that
 * ship.
 */
using Engine;
using Ostrel;

namespace OstrelTests;

public class AdsConfigurationTests
{
    /// <summary>
    /// Shared by the tests here. It sets no rewarded id and, for Amazon, only the Mrec id, so a
    /// test can tell its own values from remote ones.
    /// </summary>
    private static readonly AppDeclinationAndroid App = new()
    {
        Ads =
        {
            Admob =
            {
                AdUnitIds = { Footer = "own footer", Mrec = "own mrec" }, Amazon = { AdUnitIds = { Mrec = "a" } },
            },
            Max = { MediationKey = "key" },
        },
    };

    private static AdsConfig Fill(string json, AdsData.AdsMediationType type = AdsData.AdsMediationType.Admob) =>
        ConfigurationHandler.FillConfig(App, JsonForm.Record.Read<AdsRemoteConfigData>(json)!, type);

    [Fact]
    public void What_is_set_remotely_counts_before_the_apps_own_and_what_is_null_is_absent()
    {
        // An empty string counts as set and replaces the app's footer, whereas the missing Mrec
        // falls back to the app's. A null section acts like an absent one, so Amazon's "a"
        // remains.
        var config = Fill("""{ "AdUnits": { "Footer": "", "Rewarded": "new" }, "AmazonAdUnits": null }""");
        Assert.Equal(("", "own mrec", "new"), (config.FooterUnitId, config.MrecUnitId, config.RewardedUnitId));
        Assert.Equal(("a", null), (config.Amazon.MrecUnitId, config.Amazon.ContentUrl));

        // Null sections become usable objects: the events can be counted, and the timers resolve
        // to the default of 15. The number 2 is read as Max.
        config = Fill("""{ "AdUnits": null, "Timers": null, "InterstitialEvents": null, "MediationType": 2 }""");
        Assert.Equal(("own footer", 0), (config.FooterUnitId, config.RemoteData.InterstitialEvents.Count));
        Assert.Equal(15, config.RemoteData.Timers.Resolve(new Defaults()).FooterRefresh);
        Assert.Equal(AdsData.AdsMediationType.Max, config.RemoteData.MediationType);
        // A mediation type outside the enum throws instead of giving a half-filled configuration.
        Assert.Throws<InvalidOperationException>(() => Fill("{}", (AdsData.AdsMediationType)7));
    }

    [Fact]
    public void Each_kind_gets_its_own_ids()
    {
        // Every id differs, so two that are swapped or copied to the wrong kind make a comparison
        // fail.
        var config = Fill("""
            {
              "AdUnits": {
                "Footer": "1", "Mrec": "2", "Interstitial": "3", "FastInterstitial": "4", "Rewarded": "5",
                "FastRewarded": "6"
              },
              "AmazonAdUnits": { "Footer": "7", "Mrec": "8", "Interstitial": "9", "Rewarded": "10" }
            }
            """);
        Assert.Equal(("1", "2", "3"), (config.FooterUnitId, config.MrecUnitId, config.InterstitialUnitId));
        Assert.Equal(
            ("4", "5", "6"), (config.FastInterstitialUnitId, config.RewardedUnitId, config.FastRewardedUnitId));
        Assert.Equal(
            ("7", "8", "9", "10"),
            (config.Amazon.FooterUnitId, config.Amazon.MrecUnitId, config.Amazon.InterstitialUnitId,
                config.Amazon.RewardedUnitId));
    }

    [Fact]
    public void Times_that_are_absent_come_from_the_mediation()
    {
        var timers = Fill("""{ "Timers": { "FooterRefresh": 30, "MrecTryAgain": 0 } }""").RemoteData.Timers;
        // A remote 0 is a value, not a gap: MrecTryAgain stays 0, while MrecRefresh and
        // RewardedTryAgain are absent and take 60 and 12 from Defaults.
        var resolved = timers.Resolve(new Defaults());
        Assert.Equal((30, 60, 0, 12), (
            resolved.FooterRefresh, resolved.MrecRefresh, resolved.MrecTryAgain, resolved.RewardedTryAgain));
        // Resolve leaves the source as it was, where an absent time reads as 0. Only the resolved
        // result tells absent from zero.
        Assert.Equal(0, timers.MrecRefresh);
    }

    [Fact]
    public void Probabilities_are_found_by_the_name_of_the_moment()
    {
        var remote = Fill("""
            {
              "BackToMainMenuInterstitialProbability": 0.25, "BackFromBackgroundInterstitialProbability": 0.5,
              "InterstitialProbabilities": { "shop": 1 }
            }
            """).RemoteData;
        // GetValues lists the events by their numeric value, so the order of the enum matters
        // here. The first two are unset and default to 0.8, the next four to 0; the last two come
        // from the JSON.
        Assert.Equal(
            [0.8f, 0.8f, 0, 0, 0, 0, 0.5f, 0.25f],
            Enum.GetValues<InterstitialShowEvent>().Select(remote.GetInterstitialProbability));
        // A name that is not configured gives null, which a caller can tell from a probability of
        // 0.
        Assert.Equal((1f, null), (remote.GetInterstitialProbability("shop"), remote.GetInterstitialProbability("map")));
    }

    /// <summary>
    /// Refused are an unknown name, a probability above 1, a number too large for a float and a
    /// refresh time of a thousandth of a second. The kind of exception is left open.
    /// </summary>
    [Theory]
    [InlineData("""{ "MediationType": "Other" }""")]
    [InlineData("""{ "NewGameInterstitialProbability": 80 }""")]
    [InlineData("""{ "MinSecondsBetweenInterstitials": 1e99 }""")]
    [InlineData("""{ "Timers": { "FooterRefresh": 0.001 } }""")]
    public void What_makes_no_sense_is_refused(string json) => Assert.ThrowsAny<Exception>(() => Fill(json));

    [Fact]
    public void The_shipped_values_bring_interstitials_with_the_journeys_results_but_never_two()
    {
        using var game = new TestGame(hooks: OstrelStart.Hooks);
        // The remote values are there only after some frames, so reading them must wait until the
        // configuration is ready.
        game.RunUntil(() => RemoteConfig.Instance.IsReady);
        var shipped = RemoteConfig.Instance.Deserialize<AdsRemoteConfigData>(AdsRemoteConfigData.RemoteConfigKey, "")!;
        // Only the sign is checked, so the shipped numbers can be tuned without touching the test,
        // as long as neither becomes 0.
        Assert.True(shipped.MinSecondsBetweenInterstitials > 0);
        Assert.True(shipped.EndGameAfterResultsInterstitialProbability > 0);
        var revenue = RemoteConfig.Instance.Deserialize<PaidEventsAggregatorController.RemoteConfigData>(
            PaidEventsAggregatorController.RemoteConfigData.KeyName, "")!;
        Assert.True(revenue.ShouldSendToFacebookAsIap && revenue.ShouldSendInter25Event);
    }

    /// <summary>
    /// FooterRefresh, MrecRefresh and RewardedTryAgain have values of their own, so a result shows
    /// which default was taken.
    /// </summary>
    private sealed class Defaults : ITimerData
    {
        public float FooterRefresh => 15;
        public float FooterTryAgain => 10;
        public float MrecRefresh => 60;
        public float MrecTryAgain => 10;
        public float InterstitialTryAgain => 11;
        public float RewardedTryAgain => 12;
    }
}
