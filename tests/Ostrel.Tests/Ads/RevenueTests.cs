/*
 * Follows paid impressions from PaidEventsSender to analytics, attribution and the social network.
 * Each impression is reported at once, and aggregators also add it to saved sums that go out at a
 * threshold of money or of interstitials. Launch starts a game with the wanted platform and remote
 * values, Pay sends impressions, and Heard reads what the services were told. The sums outlive a
 * restart, so several tests restart the game midway and go on paying.
 */
using Engine;
using Ostrel;
using Phone;
using static Ostrel.AdsData;

namespace OstrelTests;

public class RevenueTests
{
    private const string Both = """{ "ShouldSendToFacebookAsIap": true, "ShouldSendInter25Event": true }""";

    private static readonly DateTimeOffset Noon = new(2024, 1, 1, 12, 0, 0, TimeSpan.Zero);

    /// <summary>
    /// Set by the start callback that Launch gives to the game, so it is null until a game has been
    /// launched.
    /// </summary>
    private PaidEventsSender sender = null!;

    private static string[] Sums => Heard("LogEvent", "ad_revenue_agg");

    private static string[] DaysHeard => Heard("LogAppEvent", "inter25_last24hr");

    /// <summary>
    /// Drops the quotes, keeps the calls that have the text as a whole argument, and returns what
    /// follows the first argument, without the closing bracket. The comma after the text keeps
    /// "ad_revenue" from also finding "ad_revenue_agg".
    /// </summary>
    private static string[] Heard(string call, string text) => Device.Current.Calls.Named(call)
        .Select(heard => heard.ToString().Replace("\"", "")).Where(heard => heard.Contains(text + ","))
        .Select(heard => heard[(heard.IndexOf(',') + 2)..^1]).ToArray();

    private static void SetValues(string parameters)
    {
        Device.Current.Settings.RemoteConfig.RemoteValues["ad_revenue_params"] = parameters;
        RemoteConfigService.Instance.TakeServerValues();
    }

    /// <summary>
    /// The hook with the platform and the remote values stands ahead of the program's own hooks,
    /// which need to find both in place.
    /// </summary>
    private TestGame Launch(string parameters = "{}", Platform platform = Platform.Android) => new(
        () => sender = new PaidEventsSender(new SceneObject("ads"), RemoteConfig.Instance, "1.2.3"),
        [
            new(StartPhase.CodeLoaded, () =>
            {
                Device.Current.Settings.Platform = platform;
                SetValues(parameters);
            }),
            .. OstrelStart.Hooks,
        ],
        now: Noon);

    private void Pay(long micros, string type = "banner", string adapter = "a.b.Harbour", int times = 1)
    {
        for (var i = 0; i < times; i++)
        {
            sender.SendLtvEvent(micros, "EUR", type, "unit", adapter, 3);
        }
    }

    [Theory]
    [InlineData(AdsMediationType.Max, Platform.Android, "Max", "MediationNetwork AppLovinMax")]
    [InlineData(AdsMediationType.Admob, Platform.Ios, "AdMob", "MediationNetwork GoogleAdMob")]
    [InlineData(AdsMediationType.None, Platform.Android, "", null)]
    public void Every_paid_impression_is_reported_at_once(
        AdsMediationType mediation, Platform platform, string name, string? attributed)
    {
        using var game = Launch(platform: platform);
        sender.MediationType = mediation;
        EventManager.Instance.EmitImpressionMrec();
        Pay(1234);
        // 1234 micros are 0.001234 of the currency. The first event carries both forms, the others
        // only the second.
        var common = $"ad_platform: {name}, ad_unit_name: unit, ad_format: banner, ad_source: a.b.Harbour, "
            + "value: double 0.001234";
        Assert.Equal(
            ["[valuemicros: long 1234, currency: EUR, adunitid: unit, network: a.b.Harbour, type: banner, "
                + $"count: long 1, count_type: long 3, version: 1.2.3, {common}]"],
            Heard("LogEvent", "ad_revenue"));
        Assert.Equal(
            platform == Platform.Android ? [$"[{common}, currency: EUR]"] : [],
            Heard("LogEvent", "ad_impression_revenue"));
        // Attribution needs a known mediation, so None sends nothing. It gets the adapter's last
        // part, "Harbour" out of "a.b.Harbour".
        Assert.Equal(
            attributed is null ? [] :
            [
                $"{attributed}, double 0.001234, EUR, "
                    + "[country: US, ad_unit: unit, ad_type: banner, placement: , ecpm_payload: encrypt]",
            ],
            Heard("LogAdRevenue", "Harbour"));
    }

    [Fact]
    public void An_impression_that_one_service_refuses_reaches_the_others()
    {
        using var game = Launch(Both);
        game.Run(0.5);
        sender.MediationType = AdsMediationType.Admob;
        // Analytics now throws on every event, yet attribution and the purchase must each still
        // get the payment.
        Device.Current.Settings.FailingCalls = ["LogEvent"];
        Pay(400_000);
        Assert.Equal((1, 1), (Heard("LogAdRevenue", "Harbour").Length, Device.Current.Calls.Named("LogPurchase").Count));
        Assert.All(game.Errors, error => Assert.IsType<ServiceException>(error.Exception));
    }

    [Fact]
    public void Sums_are_reported_from_a_threshold_on_and_the_rest_once_when_the_app_ends()
    {
        using var game = Launch();
        // Right after the launch even 7 micros go out at once. Half a second later the threshold
        // holds and 5 micros wait, which is why other tests let the game run before they pay.
        Pay(7);
        Assert.Single(Sums);
        game.Run(0.5);
        Pay(5);
        // Taken before the restart, because the new launch has a log of its own and the report of
        // the remaining 5 micros lands in this one.
        var calls = Device.Current.Calls;
        Assert.Single(Sums);
        game.Restart();
        Assert.Equal(2, calls.Named("LogEvent").Count(call => call.Arguments[0] is "ad_revenue_agg"));
        game.Run(0.5);
        Pay(40_000);
        Pay(40_000, "interstitial", "Ferry");
        Pay(30_000);
        // 40,000 and 40,000 stay below 100,000, and the third payment makes 110,000. The 5 micros
        // from before are not in it, so they were reported only once.
        Assert.Equal(
            ["[valuemicros: long 110000, banner: long 70000, interstitial: long 40000, Harbour: long 70000, "
                + "Ferry: long 40000]"],
            Sums);
    }

    [Fact]
    public void A_senseless_threshold_leaves_the_usual_one_in_place()
    {
        // Too large for a long, so 100,000 stays in force: 99,999 micros wait and one more sends
        // the sum.
        using var game = Launch("""{ "Threshold": 1e25 }""");
        game.Run(0.5);
        Pay(99_999);
        Assert.Empty(Sums);
        Pay(1);
        Assert.Single(Sums);
    }

    [Theory]
    [InlineData(Platform.Ios, 1)]
    [InlineData(Platform.Android, 0)]
    public void Where_a_resting_app_may_never_wake_the_rest_is_reported_before(Platform platform, int reports)
    {
        using var game = Launch(platform: platform);
        game.Run(0.5);
        Pay(5);
        // On iOS the pause may be the last that the app hears, so even 5 micros go out now. On
        // Android they stay in the sum.
        game.Game.SetPaused(true);
        Assert.Equal(reports, Sums.Length);
    }

    [Fact]
    public void The_social_network_hears_of_revenue_as_dollars_while_the_studio_wants_that()
    {
        using var game = Launch(Both);
        game.Run(0.5);
        // These 300,000 stay saved while the switch is off, and the next 300,000 are not counted.
        // With 99,999 more the sum is one short of 400,000, and the last micro sends 0.4 dollars.
        Pay(300_000);
        Fetch("{}");
        Pay(300_000);
        Fetch(Both);
        Pay(99_999);
        Assert.Empty(Device.Current.Calls.Named("LogPurchase"));
        Pay(1);
        Assert.Equal(
            "FacebookSdk.LogPurchase(decimal 0.400000, \"USD\", [source: \"aggregated_ad_revenue\"])",
            Assert.Single(Device.Current.Calls.Named("LogPurchase")).ToString());

        void Fetch(string parameters)
        {
            SetValues(parameters);
            // The new server values count only after the game has fetched them and run on a
            // little.
            var fetching = RemoteConfig.Instance.BringOnlineAsync();
            game.RunUntil(() => fetching.IsCompleted);
            game.Run(0.5);
        }
    }

    [Fact]
    public void Many_interstitials_within_a_day_tell_what_the_whole_day_has_earned()
    {
        using var game = Launch(Both);
        game.Run(0.5);
        Pay(1500, "interstitial");
        // The next launch reads this file back, so its layout is fixed byte for byte.
        Assert.Equal(
            "01000000" + "DC05000000000000" + "00A0352EC10ADC88" + "01",
            Convert.ToHexString(File.ReadAllBytes(AggregatorData.SaveDataPath)));

        game.Calendar.Now = Noon.AddMinutes(1);
        Pay(1500, "interstitial", times: 23);
        Pay(1000, times: 100);
        // The first interstitial is now more than 24 hours old and drops out, so this one is the
        // 24th and not the 25th.
        game.Calendar.Now = Noon.AddHours(24).AddSeconds(1);
        Pay(1500, "interstitial");
        Assert.Empty(DaysHeard);
        game.Restart();
        game.Run(0.5);
        // The 23 from the first minute are exactly 24 hours old and still count. The rewarded
        // video adds to the sum but cannot set off the report; only an interstitial does.
        game.Calendar.Now = Noon.AddHours(24).AddMinutes(1);
        Pay(1000, "rewarded_video");
        Assert.Empty(DaysHeard);
        Pay(1500, "interstitial");
        // 25 interstitials of 1500, 100 banners of 1000 and one video of 1000 make 138,500 micros,
        // or 0.1385.
        Assert.Equal(["float 0.1385, none"], DaysHeard);

        // Whoever kills the game while the sum is told doesn't make it come twice.
        var isForgotten = false;
        // The callback looks for the file while the sum is being told: it must be gone by then, or
        // a game killed at that moment would tell the sum again after its next start.
        var sums = new Inter25PaidEventsAggregator(
            (_, _) => isForgotten = !File.Exists(AggregatorData.SaveDataPath))
        { CountThreshold = 2 };
        sums.AggregateEvent(1, "interstitial", "");
        Assert.True(File.Exists(AggregatorData.SaveDataPath));
        sums.AggregateEvent(1, "interstitial", "");
        Assert.True(isForgotten);
    }

    /// <summary>
    /// Nothing at all, four bytes only, a record that lacks its last byte, and one with eight bytes
    /// changed in its middle.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("FFFFFFFF")]
    [InlineData("01000000" + "DC05000000000000" + "00A0352EC10ADC88")]
    [InlineData("01000000" + "DC05000000000000" + "FFFFFFFFFFFFFF3F" + "01")]
    public void Damaged_sums_count_as_empty_and_stop_no_other(string file)
    {
        using var game = Launch(Both);
        File.WriteAllBytes(AggregatorData.SaveDataPath, Convert.FromHexString(file));
        DataCache.SaveString(FirebasePaidEventsAggregator.PaidData.PrefsKey, "{");
        DataCache.SaveString(FacebookPaidEventsAggregator.PaidData.PrefsKey, "[]");
        game.Restart();
        game.Run(0.5);
        // One error for each of the three damaged stores, none of which keeps the others from
        // loading.
        Assert.Equal(3, game.Errors.Count);
        Pay(20_000, "interstitial", times: 25);
        // 25 times 20,000 is 500,000: five sums of 100,000, one purchase at 400,000, and one
        // report for the 25th interstitial.
        Assert.Equal((5, 1, 1), (Sums.Length, Device.Current.Calls.Named("LogPurchase").Count(), DaysHeard.Length));

        // What cannot be written stops nobody either.
        Directory.CreateDirectory(AggregatorData.SaveDataPath + ".new");
        Pay(20_000);
        // A directory now has the name under which the new file is written, so saving fails. That
        // gives one more error, and Pay still returns normally.
        Assert.Equal(4, game.Errors.Count);
    }

    [Fact]
    public void A_paid_event_waits_for_its_adapter_and_pairs_with_it_once()
    {
        using var game = Launch();
        List<(HVAdType, long, string, string)> paid = [];
        EventManager.Instance.OnAdPaidEvent += (type, micros, currency, adapter) =>
            paid.Add((type, micros, currency, adapter));
        var unitId = "first";
        var handler = new FullscreenAdPaidEventHandler(sender, new Unit(), () => unitId, () => 9);
        // An amount waits until an adapter is named, and a later one replaces it. Zero, negative
        // and absurdly large amounts are ignored, so the 20 EUR keep waiting.
        handler.TrySendEvent(10, "USD");
        handler.TrySendEvent(20, "EUR");
        handler.TrySendEvent(0, "USD");
        handler.TrySendEvent(-5, "USD");
        handler.TrySendEvent(long.MaxValue, "USD");
        Assert.Empty(paid);
        // The id is asked for when the event is sent, not when the amount arrives, so the report
        // says "second".
        unitId = "second";
        handler.TrySendEvent("Harbour");
        // The amount has been used up, so another adapter sends nothing.
        handler.TrySendEvent("Ferry");
        Assert.Equal([(HVAdType.RewardedVideo, 20, "EUR", "Harbour")], paid);
        Assert.Contains("adunitid: second, network: Harbour, type: rewarded_video", Heard("LogEvent", "ad_revenue")[0]);

        handler.TrySendEvent(30, "USD");
        handler.TrySendEvent("Harbour");
        Assert.Equal(2, paid.Count);
    }

    /// <summary>
    /// Gives the handler its ad type, which comes out as RewardedVideo in the event and
    /// "rewarded_video" in the report.
    /// </summary>
    private sealed class Unit : APaidEventHandler.IPaidEventsSender
    {
        public AdvertisementType AdType => AdvertisementType.Rewarded;
    }
}
