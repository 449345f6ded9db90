/*
 * Follows the four MAX clients through loading, showing, paying, failing and bidding on a
 * simulated phone. The constructor starts MAX and waits for it, so a test begins with a running
 * service and then moves time on through the game. Follow turns a client's events into words in a
 * shared list, while breadcrumbs and SDK requests are read from the phone's call log. TakeHeard
 * and TakeCrumbs hand out only what is new since their last call, so their order within a test
 * matters.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public sealed class MaxClientTests : IDisposable
{
    private const string Adapter = "com.example.Adapter";

    private readonly List<string> heard = [];
    private readonly ReportingGame game = new(() => Device.Current.Settings.Platform = Platform.Android);
    /// <summary>
    /// Breadcrumbs already handed out, since the phone's log keeps them. One number serves whatever
    /// client name is asked for, so a test has to stay with one name.
    /// </summary>
    private int earlierCrumbs;

    public MaxClientTests()
    {
        Ostrel.Debug.BreadcrumbsEnabled = true;
        // Every kind gets the same adapter, so the theories can expect one name whichever client
        // they create.
        foreach (var kind in Enum.GetValues<AdKind>())
        {
            Settings[kind].Adapter = Adapter;
        }
        MaxSdk.Instance.Initialize();
        game.RunUntil(() => MaxSdk.Instance.IsInitialized);
    }

    private static AdSettings Settings => Device.Current.Settings.Ads;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_video_is_followed_from_its_creation_to_the_reward()
    {
        Settings.Rewarded.Revenue = 0.0123;
        var client = Follow(MaxRewardedClient.Create("video", ""));
        Assert.Equal("", client.GetMediationAdapterClassName());
        client.LoadAd();
        game.Run(1);
        Assert.True(client.IsLoaded());
        Assert.Equal("loaded", TakeHeard());
        // Two requests but one loaded ad: Create has already asked for a video by itself, and
        // LoadAd asks again.
        Assert.Equal($"Load request, Load request, Loaded {Adapter}", TakeCrumbs("RewardedClient"));

        client.Show();
        // Long enough to earn the reward, which is nevertheless told only once the video is
        // closed.
        game.Run(5.1);
        Assert.Equal("opening, paid 12300 USD, impression", TakeHeard());
        Assert.Equal(
            $"ad_impression, [ad_platform: AppLovin, ad_source: {Adapter}, ad_unit_name: video, ad_format: REWARDED, "
                + "value: double 0.0123, currency: USD]",
            ReportingGame.Firebase[^1]);
        Device.Current.Screen.Top!.Close();
        game.Frame(3);
        Assert.Equal("reward, closed", TakeHeard());
        Assert.Equal($"Show {Adapter}, Displayed, Paid, Reward Received, Hidden", TakeCrumbs("RewardedClient"));

        // A destroyed client must stay silent even when it is asked to load again.
        client.Destroy();
        client.LoadAd();
        game.Run(1);
        Assert.Equal("", TakeHeard());
    }

    /// <summary>
    /// Dollars times a million, cut and not rounded: 0.0000004 gives 0.4 and so 0, and 0.000249
    /// lands just below 249 in binary and so gives 248. Negative and infinite revenue count as 0.
    /// </summary>
    [Theory]
    [InlineData(0.0000004, 0)]
    [InlineData(0.000249, 248)]
    [InlineData(-1, 0)]
    [InlineData(double.PositiveInfinity, 0)]
    public void Revenue_counts_in_whole_micros(double dollars, long micros)
    {
        Settings.Footer.Revenue = dollars;
        var client = Follow(MaxFooterClient.Create("strip", ""));
        client.LoadAd();
        client.Show();
        game.Run(1);
        Assert.Equal($"loaded, paid {micros} USD, impression", TakeHeard());
    }

    /// <summary>
    /// Rows without a third text are the banners, which load only when asked. The full-screen
    /// clients request an ad on creation, so the test calls no LoadAd for them.
    /// </summary>
    [Theory]
    [InlineData("FooterClient", "Load Request, LoadFailed: ")]
    [InlineData("MrecClient", "Load Request, FailedToLoad: ")]
    [InlineData("InterstitialClient", "Load Request, Load Failed: ", "Display Failed")]
    [InlineData("RewardedClient", "Load request, Load Failed: ", "Failed to display ")]
    public void A_failure_is_told_to_the_unit_and_to_crash_reports(string name, string loading, string? showing = null)
    {
        const string reason = "No network has an advertisement";
        foreach (var kind in Enum.GetValues<AdKind>())
        {
            Settings[kind].Outcome = AdOutcome.NoFill;
        }
        var client = Follow(Create(name));
        if (showing is null)
        {
            client.LoadAd();
        }
        game.Run(1);
        Assert.Equal($"failed {reason}", TakeHeard());
        Assert.Equal(loading + reason, TakeCrumbs(name));
        if (showing is not null)
        {
            client.Show();
            game.Run(1);
            // A show that fails still ends in closed, without opening, so that whoever waits for
            // the ad to end can go on.
            Assert.Equal("closed", TakeHeard());
            // The gap after Show is the adapter's name, empty because nothing was loaded.
            Assert.StartsWith($"Show , {showing}", TakeCrumbs(name));
        }
    }

    [Theory]
    [InlineData("FooterClient", "AmazonAdFormat Banner, \"slot\", int 320, int 50")]
    [InlineData("MrecClient", "AmazonAdFormat Banner, \"slot\", int 320, int 250")]
    [InlineData("InterstitialClient", "AmazonAdFormat Interstitial, \"slot\", int 0, int 0")]
    [InlineData("RewardedClient", "AmazonAdFormat Video, \"slot\", int 320, int 480")]
    public void A_bid_goes_before_the_request_and_never_stops_it(string name, string request)
    {
        ConsentManager.Instance.Ads.GiveConsent();
        var client = Create(name, "slot");
        var isBanner = client is IBannerAdClient;
        if (isBanner)
        {
            client.LoadAd();
        }
        // Single covers the Load calls of both services, so it also proves that MAX has not been
        // asked yet: its request waits for the bid.
        Assert.Equal($"AmazonAds.Load({request}, [us_privacy: \"1YNN\"])", $"{Calls("Load").Single()}");
        game.Run(1);
        Assert.Equal(["amazon_ad_response"], Bids);
        Assert.Equal(Adapter, client.GetMediationAdapterClassName());

        // A lost bid doesn't hold the request back. Banners bid anew for each load and pass the
        // error on to MAX; full-screen clients bid only for their first load, so neither a second
        // bid nor the changed privacy text appears for them.
        Settings.WinsBids = false;
        ConsentManager.Instance.Ads.WithdrawConsent();
        client.LoadAd();
        game.Run(1);
        Assert.Equal(2, Requests);
        Assert.Equal(isBanner ? ["amazon_ad_response", "amazon_ad_error"] : ["amazon_ad_response"], Bids);
        Assert.Equal(isBanner, Calls("Load").Any(call => $"{call}".Contains("1YYN")));
    }

    [Fact]
    public void Bidders_hear_of_consent_only_where_the_law_has_words_for_it()
    {
        Device.Current.Settings.Country = "DE";
        Create("RewardedClient", "slot");
        Assert.DoesNotContain("us_privacy", $"{Calls("Load").Single()}");
    }

    [Fact]
    public void Nobody_bids_in_the_editor_or_for_a_client_that_has_gone()
    {
        // The client goes while its bid is still out, and the answer must not lead to a request.
        Create("RewardedClient", "slot").Destroy();
        game.Run(1);
        Assert.Equal(0, Requests);
        Device.Current.Settings.Platform = Platform.Editor;
        Create("RewardedClient", "slot");
        // Without a bid to wait for, Create asks MAX at once, before any frame has run.
        Assert.Equal(1, Requests);
        Assert.Empty(Bids);
    }

    /// <summary>
    /// Any name that isn't listed gives a rewarded client, so a misspelt one doesn't fail here.
    /// </summary>
    private static IAdClient Create(string name, string amazonId = "") => name switch
    {
        "FooterClient" => MaxFooterClient.Create("unit", amazonId),
        "MrecClient" => MaxMrecClient.Create("unit", amazonId),
        "InterstitialClient" => MaxInterstitialClient.Create("unit", amazonId),
        _ => MaxRewardedClient.Create("unit", amazonId),
    };

    /// <summary>With what MAX was asked.</summary>
    private static IEnumerable<object?> Bids =>
        Calls("SetLocalExtraParameter").Select(call => call.Arguments[1]);

    /// <summary>
    /// The bidder's calls are named Load too, hence the look at the service.
    /// </summary>
    private static int Requests => Calls("Load").Count(call => call.Service.StartsWith("MaxSdk"));

    private static IEnumerable<PhoneCall> Calls(string name) => Device.Current.Calls.Named(name);

    /// <summary>
    /// Subscribes to whatever events the client's interfaces offer and returns the client, so that
    /// it can wrap a Create call. Call it before the game runs on: full-screen clients are already
    /// loading, and a late subscriber would miss the outcome.
    /// </summary>
    private T Follow<T>(T client) where T : IAdClient
    {
        var told = (IAdClientCallbacks)client;
        told.OnAdLoaded += () => heard.Add("loaded");
        told.OnAdFailedToLoad += reason => heard.Add($"failed {reason}");
        told.OnAdOpening += () => heard.Add("opening");
        told.OnPaidEvent += (micros, currency) => heard.Add($"paid {micros} {currency}");
        told.OnAdImpressionRecorded += () => heard.Add("impression");
        if (client is IFullscreenAdClient fullscreen)
        {
            fullscreen.OnAdClosed += () => heard.Add("closed");
        }
        if (client is IRewardedAdClient video)
        {
            video.OnUserEarnedReward += () => heard.Add("reward");
        }
        return client;
    }

    /// <summary>What the client's subscribers have heard since the last time.</summary>
    private string TakeHeard()
    {
        var told = string.Join(", ", heard);
        heard.Clear();
        return told;
    }

    /// <summary>The breadcrumbs since the last time, without the client's name.</summary>
    private string TakeCrumbs(string client)
    {
        var all = Calls("Log").Select(call => (string)call.Arguments[0]!).Where(text => text.StartsWith(client))
            .ToArray();
        // Skips what earlier calls took and cuts the client's name with the word Ad after it, so
        // that "RewardedClient Ad Hidden" becomes "Hidden".
        var latest = all[earlierCrumbs..].Select(text => text[$"{client} Ad ".Length..]);
        earlierCrumbs = all.Length;
        return string.Join(", ", latest);
    }
}
