/*
 * Checks how the answer of the attribution service becomes a user category, and how the start of
 * the game waits for it. The category `ua_cat` has to be set before the remote values are fetched,
 * so the fetch is held back for a limited time after consent. A category that comes too late is
 * kept in the preferences under `appsflyer-rc-campaign` and used at the next launch, and
 * `appsflyer-rc-setup` marks that this is done. Launch chooses the simulated answer, and the tests
 * then read the recorded calls and the preferences.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public sealed class AttributionTests
{
    private static Preferences Stored => Game.Current.Preferences;

    private static IReadOnlyList<PhoneCall> Fetches => Device.Current.Calls.Named("FetchAsync");

    /// <summary>
    /// Null until the category is set. SingleOrDefault throws on a second match, so reading this
    /// also proves that it was not set twice.
    /// </summary>
    private static string? Category => Device.Current.Calls.Named("SetUserProperty")
        .SingleOrDefault(call => call.Arguments[0] is "ua_cat")?.Arguments[1] as string;

    /// <summary>
    /// The answer is chosen ahead of the library's own hooks, so that it is in place when they
    /// start the service.
    /// </summary>
    private static TestGame Launch(AttributionOutcome answer = AttributionOutcome.Campaign) => new(hooks:
    [
        new(StartPhase.CodeLoaded, () => Device.Current.Settings.Attribution.Answer = answer),
        .. OstrelStart.Hooks,
    ]);

    /// <summary>
    /// `Organic`, in exactly this case, wins over any campaign name. Otherwise the category is the
    /// run of letters after `UACAT`, the first such run if there are several: in `xUACAT-UACATy`
    /// the first mark is followed by a dash, so the second gives `y`. No mark gives `DEFAULT`, and
    /// a mark with nothing behind it an empty text.
    /// </summary>
    [Theory]
    [InlineData("Organic", "UACATpuzzle", "ORGANIC")]
    [InlineData("organic", "", "DEFAULT")]
    [InlineData("Non-organic", "", "DEFAULT")]
    [InlineData("Non-organic", "spring-UACATpuzzle.video", "puzzle")]
    [InlineData("Non-organic", "UACATcasual UACATsolo", "casual")]
    [InlineData("Non-organic", "xUACAT-UACATy", "y")]
    [InlineData("Non-organic", "brand_launch", "DEFAULT")]
    [InlineData("Non-organic", "a-UACAT", "")]
    public void The_name_of_a_campaign_tells_its_category(string status, string campaign, string category) =>
        Assert.Equal(category, new AppsFlyerConversionData { af_status = status, campaign = campaign }.ExtractedCampaign);

    /// <summary>
    /// Without a source the campaign is still returned, but the parameters stay empty. An organic
    /// install ignores the given source and campaign in favour of `Organic` and `default`.
    /// </summary>
    [Theory]
    [InlineData("Non-organic", "net", "net/spring: media_source=net campaign=spring site_id=7")]
    [InlineData("Non-organic", "", "/spring: ")]
    [InlineData("Organic", "net", "Organic/default: media_source=Organic")]
    public void The_analytics_hear_what_is_known_of_the_way_here(string status, string source, string expected)
    {
        var data = new AppsFlyerConversionData
        {
            af_status = status,
            media_source = source,
            campaign = "spring",
            af_siteid = "7",
        };
        var parameters = data.ToEventParameters(out var sourceId, out var campaign);
        Assert.Equal(expected, $"{sourceId}/{campaign}: {string.Join(' ', parameters.Select(x => $"{x.Key}={x.Value}"))}");
        // A status that is neither of the two known ones throws instead of being guessed at.
        data.af_status = "?";
        Assert.Equal("Don't know what to do with af_status of `?`",
            Assert.ThrowsAny<Exception>(() => data.ToEventParameters(out _, out _)).Message);
    }

    [Fact]
    public void A_value_of_another_kind_costs_nothing_but_itself()
    {
        // The service stays silent, so the one answer heard is the JSON handed over below. Its
        // `campaign_id` is a number, and the campaign beside it must still be read.
        using var game = Launch(AttributionOutcome.Silent);
        List<AppsFlyerConversionData> heard = [];
        EventManager.Instance.OnConversionDataReceived += heard.Add;
        AppsFlyerManager.Instance!.OnConversionDataSuccess(
            """{ "af_status": "Non-organic", "campaign_id": 7, "campaign": "UACATpuzzle" }""");
        game.Run(0.1);
        Assert.Equal("puzzle", Assert.Single(heard).ExtractedCampaign);
    }

    [Fact]
    public void The_category_is_set_before_the_values_are_fetched_and_later_launches_wait_no_more()
    {
        using var game = Launch();
        game.Run(5);
        // Five seconds without consent: the service has not been started and gameplay is held
        // back.
        Assert.Empty(Device.Current.Calls.Named("Start"));
        Assert.False(FirebaseCore.Instance.CanProceedToGameplay);
        ConsentManager.Instance.AcceptTermsAndTargetedAds();
        game.Run(1);
        Assert.True(FirebaseCore.Instance.CanProceedToGameplay);
        Assert.Equal("puzzle", Category);
        // The property that marks a test device is left out, as it would add a second
        // SetUserProperty to the order under test.
        Assert.Equal(
            ["SetUserProperty", "FetchAsync"],
            Device.Current.Calls.All.Where(call => !call.Arguments.Contains(TestDevice.TestDeviceUserProperty))
                .Select(call => call.Name).Where(name => name is "SetUserProperty" or "FetchAsync"));
        game.Run(10);
        Assert.Single(Fetches);
        Assert.Single(Campaigns());

        // The next launch fetches within 0.2 seconds, with no wait for attribution, and neither
        // sets the category nor reports the campaign again.
        game.Restart();
        game.Run(0.2);
        Assert.Single(Fetches);
        game.Run(10);
        Assert.Single(Fetches);
        Assert.Null(Category);
        Assert.Empty(Campaigns());

        // Starting the analytics is what brings the attribution event out, so each call does that
        // before it reads the log.
        static IEnumerable<PhoneCall> Campaigns()
        {
            Analytics.Initialize(RemoteConfig.Instance, facebookManager: null);
            return Device.Current.Calls.Named("LogEvent").Where(call => call.Arguments[0] is "hv_attribution");
        }
    }

    [Theory]
    [InlineData(AttributionOutcome.Late, 0)]
    [InlineData(AttributionOutcome.Silent, 0)]
    [InlineData(AttributionOutcome.Error, 1)]
    [InlineData(AttributionOutcome.BrokenJson, 1)]
    public void A_category_that_does_not_come_in_time_waits_for_the_next_launch(AttributionOutcome answer, int errors)
    {
        using var game = Launch(answer);
        ConsentManager.Instance.AcceptTermsAndTargetedAds();
        // The wait ends about seven seconds after consent: nothing is fetched at 6.9, and one
        // fetch has happened at 7.2.
        game.Run(6.9);
        Assert.Empty(Fetches);
        game.Run(0.3);
        Assert.Single(Fetches);
        game.Run(3);
        // A late answer is stored but neither sets the category in this launch nor causes a second
        // fetch.
        Assert.Equal((1, null), (Fetches.Count, Category));
        Assert.Equal(errors, game.Errors.Count);
        Assert.Equal(answer == AttributionOutcome.Late ? "puzzle" : "", Stored.GetText("appsflyer-rc-campaign"));

        game.Restart();
        game.Run(0.2);
        // The stored category is used at once, then removed, and the setup is marked as done. With
        // the other answers nothing was stored, so the launch waits again and has fetched nothing
        // yet.
        if (answer == AttributionOutcome.Late)
        {
            Assert.Equal("puzzle", Category);
            Assert.Equal((false, 1), (Stored.Has("appsflyer-rc-campaign"), Stored.GetInt("appsflyer-rc-setup")));
        }
        Assert.Equal(answer == AttributionOutcome.Late ? 1 : 0, Fetches.Count);
        _ = game.Errors;
    }

    /// <summary>
    /// The stored category stays and the setup is not marked, which leaves both for another try,
    /// yet gameplay may go on and a single error is told.
    /// </summary>
    [Fact]
    public void A_category_that_cannot_be_set_is_kept_and_holds_nobody_up()
    {
        using var game = new TestGame(hooks:
        [
            new(StartPhase.CodeLoaded, () =>
            {
                Stored.SetText("appsflyer-rc-campaign", "puzzle");
                Device.Current.Settings.FailingCalls = ["SetUserProperty"];
            }),
            .. OstrelStart.Hooks,
        ]);
        game.Run(0.2);
        Assert.True(FirebaseCore.Instance.CanProceedToGameplay);
        Assert.Equal(("puzzle", false), (Stored.GetText("appsflyer-rc-campaign"), Stored.Has("appsflyer-rc-setup")));
        Assert.Single(game.Errors);
    }

    /// <summary>
    /// An `https` link shows a card on the phone; a `file` link shows none.
    /// </summary>
    [Theory]
    [InlineData("https://store.example/app", true)]
    [InlineData("file:///etc/passwd", false)]
    public void Only_links_that_may_be_opened_are(string link, bool isOpened)
    {
        using var game = Launch();
        AppsFlyerManager.Instance!.OnOpenStoreLinkGenerated(link);
        game.Run(0.1);
        Assert.Equal(isOpened, Device.Current.Screen.Top is PhoneCard);
    }
}
