/*
 * Runs the AdMob clients, the plug-in and the mediation against a simulated phone, whose settings
 * decide what ads are filled, what they pay and how long the start takes. Tests change those
 * settings, let frames or seconds pass, and look at the screen, the recorded device calls and the
 * events. Follow subscribes Hear to a client's events; TakeHeard and TakeCrumbs then return what
 * is new since they were last asked. Simulated time moves only when a test runs the game, so
 * events that arrive later need a Run or Frame before they are checked.
 */
using System.Numerics;
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public sealed class AdmobTests : IDisposable
{
    private const string Adapter = "com.example.Adapter";

    /// <summary>
    /// Events in the order they arrived. xUnit makes a new instance for each test, so the list
    /// starts empty.
    /// </summary>
    private readonly List<string> heard = [];
    private readonly TestGame game = new(hooks: OstrelStart.Hooks);
    /// <summary>
    /// How many matching breadcrumbs TakeCrumbs has already returned. The device's call list keeps
    /// growing, so this marks where the new ones begin.
    /// </summary>
    private int earlierCrumbs;

    private static AdSettings Settings => Device.Current.Settings.Ads;

    private static KTAdmobMediation Plugin => KTAdmobMediation.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_video_is_followed_on_the_main_thread_until_its_client_goes()
    {
        // TakeCrumbs reads breadcrumbs from the phone's Log calls, so they are switched on before
        // the client does anything.
        Ostrel.Debug.BreadcrumbsEnabled = true;
        (Settings.Rewarded.Revenue, Settings.Rewarded.Currency, Settings.Rewarded.Adapter) = (0.0123, "EUR", Adapter);
        // Follow comes before LoadAd, so that no event is missed. The revenue of 0.0123 set above
        // is heard in millionths, as 12300.
        var client = Follow(AdmobRewardedClient.CreateNormal("video", "slot"));
        Assert.Equal(("video", "slot", ""), (
            client.AdUnitId, client.AmazonAdUnitId, client.GetMediationAdapterClassName()));
        client.LoadAd();
        game.Run(1);
        Assert.True(client.IsLoaded());
        client.Show();
        game.Run(5.1);
        Assert.Equal("loaded, opening, impression, paid 12300 EUR", TakeHeard());
        ((FullScreenAd)Device.Current.Screen.Top!).Click();
        Device.Current.Screen.Top!.Close();
        // The click and the closing happen on the phone's screen; their events reach the client in
        // the frames that follow, the reward before the closing.
        game.Frame(5);
        Assert.Equal("clicked, reward, closed", TakeHeard());
        Assert.Equal(
            $"Load request, Loaded {Adapter}, Show {Adapter}, Opening, ImpressionRecorded, Paid, Clicked, "
                + "EarnedReward, Closed",
            TakeCrumbs("RewardedClient"));

        client.Show();
        // Destroyed in the same frame as Show, before any event could arrive. From then on nothing
        // may be heard, although the breadcrumbs still name both calls.
        client.Destroy();
        game.Frame(5);
        Assert.Equal("", TakeHeard());
        Assert.Equal($"Show {Adapter}, Destroy", TakeCrumbs("RewardedClient"));
    }

    [Fact]
    public void A_card_loads_out_of_sight_and_lies_where_it_is_put()
    {
        var card = Follow(AdmobMrecClient.Create("card", ""));
        card.LoadAd();
        game.Run(1);
        Assert.Equal("loaded", TakeHeard());
        // Loading alone puts nothing on the screen; the card appears with Show and goes at once
        // with Hide.
        Assert.Null(Device.Current.Screen.MediumRectangle);
        Assert.Equal((600, 500), (card.GetWidthInPixels(), card.GetHeightInPixels()));
        card.Show(100, 300);
        game.Frame(5);
        Assert.Equal("impression, paid 1200 USD", TakeHeard());
        // The expected x is the middle of the card: 100 from the left plus half its width of 600
        // makes 400.
        Assert.Equal(new Vector2(400, 1370), Device.Current.Screen.MediumRectangle);
        card.Hide();
        Assert.Null(Device.Current.Screen.MediumRectangle);
    }

    [Fact]
    public void Without_an_id_there_is_nothing_to_show_and_the_game_goes_on()
    {
        var video = new KTAdmobRewardedClient();
        var isClosed = false;
        video.OnAdClosed += () => isClosed = true;
        // An empty id creates no ad. The later calls must still be harmless, and the failure is
        // told in a log message.
        video.Create("");
        video.Load();
        Assert.False(video.IsLoaded());
        // Show raises OnAdClosed before it returns, with no frame in between, so a caller that
        // waits for the closing is not stuck.
        video.Show();
        Assert.True(isClosed);
        Assert.Contains(game.Messages, message => message.Text == "Could not create Rewarded: null adUnitId");

        var strip = new KTAdmobFooterClient();
        strip.Create("");
        strip.Show();
        // Without an ad the strip answers with height 0 and an empty adapter name rather than
        // throwing.
        Assert.Equal((0, ""), (strip.GetHeightInPixels(), strip.GetMediationAdapterClassName()));
        strip.Destroy();
    }

    [Fact]
    public void Units_wait_for_the_plug_in_and_a_fast_video_comes_when_none_is_ready()
    {
        Settings.StartSeconds = 8;
        // Set before the units are built, so that their first request for a rewarded video fails
        // while the footer's succeeds.
        Settings.Rewarded.Outcome = AdOutcome.NoFill;
        var mediation = new AdmobMediation().SetUp(new AdsConfig
        {
            FooterUnitId = "strip",
            RewardedUnitId = "video",
            FastRewardedUnitId = "fast",
        });
        // Not awaited here: the start ends only as the game runs, so the test holds the task and
        // moves time itself. It is unfinished after 7.9 seconds and done after 8.1.
        var start = mediation.InitializeAsync();
        Assert.Equal("", Device.Current.Calls.Named("InitializeAmazonAPS").Single().Arguments[1]);
        game.Run(7.9);
        Assert.False(mediation.IsInitialized || start.IsCompleted);
        game.Run(0.2);
        Assert.True(mediation.IsInitialized && start.IsCompletedSuccessfully);

        mediation.BuildUnits(game);
        game.Run(1);
        Assert.Equal((true, false), (mediation.FooterBanner!.IsLoaded, mediation.RewardedVideo!.IsLoaded));

        // Requests succeed from here on. No video is ready, yet Show answers true, and within a
        // second the callback reports that a fast one was shown.
        Settings.Rewarded.Outcome = AdOutcome.Fill;
        Assert.True(mediation.RewardedVideo.Show(new(OnAdShown: isFast => heard.Add($"shown {isFast}"))));
        game.Run(1);
        Assert.Equal("shown True", TakeHeard());
    }

    /// <summary>
    /// Each expected text holds two updates, after giving and after withdrawing consent. The second
    /// value of a pair follows the consent; the first depends on the country. For DE the plug-in
    /// must get no update at all.
    /// </summary>
    [Theory]
    [InlineData("US", "False True, False False")]
    [InlineData("BR", "True True, True False")]
    [InlineData("DE", "")]
    public void Consent_reaches_the_plug_in_where_the_phone_does_not_ask_itself(string country, string expected)
    {
        Device.Current.Settings.Country = country;
        // Given before the mediation starts, to show that an earlier consent is passed on as well
        // as a later change.
        ConsentManager.Instance.Ads.GiveConsent();
        new AdmobMediation().SetUp(new AdsConfig()).InitializeAsync();
        ConsentManager.Instance.Ads.WithdrawConsent();
        game.Frame(2);
        Assert.Equal(expected, string.Join(", ", Device.Current.Calls.Named("updateConsent")
            .Select(call => $"{call.Arguments[1]} {call.Arguments[2]}")));
    }

    [Fact]
    public void Developers_see_the_networks_or_why_not()
    {
        Settings.Mrec.Adapter = Adapter;
        var mediation = new AdmobMediation().SetUp(new AdsConfig());
        mediation.InitializeAsync();
        Assert.Contains(Adapter, Plugin.AdaptersStatus);
        // Read twice on purpose: the single device call below shows that the plug-in keeps the
        // first answer.
        Assert.Contains(Adapter, Plugin.AdaptersStatus);
        Assert.Single(Device.Current.Calls.Named("AdaptersStatus"));
        Assert.Equal(2, KTAdmobMediation.DeviceDensity);

        mediation.OpenAdDebugger();
        var card = Assert.IsType<PhoneCard>(Device.Current.Screen.Top);
        Assert.Contains(Adapter, card.Text);
        // Closed first, so that the top of the screen afterwards is what the second attempt
        // opened.
        card.Close();
        Settings.OpensInspector = false;
        mediation.OpenAdDebugger();
        game.Frame(3);
        Assert.StartsWith(
            "Ad Inspector failed to show.\n\n", Assert.IsType<PhoneDialog>(Device.Current.Screen.Top).Message);
    }

    /// <summary>
    /// The client must also implement IAdClientCallbacks, or the cast throws. Failures are heard
    /// too, so an unexpected one shows up in the compared text. Closing and reward are followed
    /// only for rewarded clients.
    /// </summary>
    private T Follow<T>(T client) where T : IAdClient
    {
        var told = (IAdClientCallbacks)client;
        told.OnAdLoaded += () => Hear("loaded");
        told.OnAdFailedToLoad += reason => Hear($"failed {reason}");
        told.OnAdOpening += () => Hear("opening");
        told.OnPaidEvent += (micros, currency) => Hear($"paid {micros} {currency}");
        told.OnAdImpressionRecorded += () => Hear("impression");
        told.OnAdClicked += () => Hear("clicked");
        if (client is IRewardedAdClient video)
        {
            video.OnAdClosed += () => Hear("closed");
            video.OnUserEarnedReward += () => Hear("reward");
        }
        return client;
    }

    private void Hear(string what)
    {
        // Every followed event passes through here, which makes each test also check the thread on
        // which its events are raised.
        Assert.True(ThreadManager.IsMainThread);
        heard.Add(what);
    }

    /// <summary>What was heard since the last time.</summary>
    private string TakeHeard()
    {
        var told = string.Join(", ", heard);
        heard.Clear();
        return told;
    }

    /// <summary>The breadcrumbs since the last time, without the client's name.</summary>
    private string TakeCrumbs(string client)
    {
        // The count of earlier breadcrumbs belongs to one client name, so a test should ask for
        // the same name throughout. The prefix is cut off: "RewardedClient Ad Opening" becomes
        // "Opening".
        var all = Device.Current.Calls.Named("Log").Select(call => (string)call.Arguments[0]!)
            .Where(text => text.StartsWith(client)).ToArray();
        var latest = all[earlierCrumbs..].Select(text => text[$"{client} Ad ".Length..]);
        earlierCrumbs = all.Length;
        return string.Join(", ", latest);
    }
}
