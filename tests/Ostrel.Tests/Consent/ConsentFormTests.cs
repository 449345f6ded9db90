/*
 * Follows a player in Germany through the consent form, from accepting the terms to the effect on
 * ads, analytics and the loading screen. A test sets the outcome of the phone's consent service,
 * calls the consent manager, lets game time pass and answers the form on top of the phone's
 * screen. Two questions stay apart throughout: whether the player may enter the game, and whether
 * targeted ads are allowed. A form that does not come within seven seconds is no longer waited
 * for, whereas one that is open may stay as long as the player likes.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

/// <summary>European players answer in the phone's form.</summary>
public sealed class ConsentFormTests : IDisposable
{
    /// <summary>
    /// The hook sets the country while the code loads, before a test can ask for consent.
    /// </summary>
    private readonly TestGame game = new(hooks:
    [
        new(StartPhase.CodeLoaded, () => Device.Current.Settings.Country = "DE"),
        .. OstrelStart.Hooks,
    ]);

    /// <summary>
    /// The instance is looked up at each use, so after a restart the tests speak to the present
    /// one.
    /// </summary>
    private static IConsentManager Consent => ConsentManager.Instance;

    private static ConsentSettings Plugin => Device.Current.Settings.Consent;

    /// <summary>
    /// This also asserts that a form is open: with nothing or something else on top, the test fails
    /// here.
    /// </summary>
    private static ConsentForm Form => Assert.IsType<ConsentForm>(Device.Current.Screen.Top);

    private static bool IsLoading => OstrelConfig.Instance!.Prefabs.OstrelLoadingScreen.IsActive;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_answer_opens_the_game_and_decides_about_ads(bool isAllowed)
    {
        game.Run(1);
        Assert.Equal((null, false), (Device.Current.Screen.Top, Consent.CanProceedToGameplay));
        Consent.AcceptTermsAndTargetedAds();
        // Twenty seconds are well past the limit of seven, yet the open form still keeps the game
        // closed.
        game.Run(20);
        Assert.False(Consent.CanProceedToGameplay);
        if (isAllowed)
        {
            Form.Allow();
        }
        else
        {
            Form.Refuse();
        }
        game.Run(0.1);
        Assert.Equal((true, isAllowed), (Consent.CanProceedToGameplay, Consent.Ads.IsConsentGiven));
        Analytics.Initialize(RemoteConfig.Instance, facebookManager: null);
        // The count is the same for a yes and a no.
        Assert.Equal(2, Device.Current.Calls.Named("LogEvent")
            .Count(call => call.Arguments[0] is "hv_targeted_ads_settings"));

        // The next launch asks the phone for news, which has none.
        game.Restart();
        // After a yes the game is open at once; after a no it waits until the phone has said that
        // there is nothing to ask.
        Assert.Equal((true, isAllowed), (Consent.AreTermsAccepted, Consent.CanProceedToGameplay));
        game.Run(0.1);
        Assert.Equal((null, true), (Device.Current.Screen.Top, Consent.CanProceedToGameplay));
        Assert.Equal(isAllowed, Consent.Ads.IsConsentGiven);
    }

    [Fact]
    public void Whoever_goes_back_without_an_answer_plays_and_is_asked_again_at_the_next_start()
    {
        Consent.AcceptTermsAndTargetedAds();
        game.Run(0.1);
        Form.GoBack();
        game.Run(0.1);
        // Going back opens the game but counts as no consent, and since it is no answer either,
        // the next start waits for the form again.
        Assert.Equal((true, false), (Consent.CanProceedToGameplay, Consent.Ads.IsConsentGiven));
        game.Restart();
        game.Run(0.1);
        Assert.False(Consent.CanProceedToGameplay);
        Form.Allow();
        game.Run(0.1);
        Assert.True(Consent.CanProceedToGameplay);
    }

    /// <summary>
    /// The first outcome is that of the consent info, the second that of the form. Failures and
    /// exceptions open the game within 0.2 seconds; silence and lateness use up the full wait.
    /// </summary>
    [Theory]
    [InlineData(ConsentOutcome.Failure, ConsentOutcome.Success, false, false)]
    [InlineData(ConsentOutcome.Throws, ConsentOutcome.Success, false, false)]
    [InlineData(ConsentOutcome.Never, ConsentOutcome.Success, true, false)]
    [InlineData(ConsentOutcome.Late, ConsentOutcome.Success, true, true)]
    [InlineData(ConsentOutcome.Success, ConsentOutcome.Failure, false, false)]
    [InlineData(ConsentOutcome.Success, ConsentOutcome.Throws, false, false)]
    [InlineData(ConsentOutcome.Success, ConsentOutcome.Never, true, false)]
    [InlineData(ConsentOutcome.Success, ConsentOutcome.Late, true, true)]
    public void A_form_that_does_not_come_keeps_nobody_from_the_game(
        ConsentOutcome info, ConsentOutcome form, bool isSilent, bool comesLate)
    {
        (Plugin.ConsentInfo, Plugin.ConsentForm) = (info, form);
        Consent.AcceptTermsAndTargetedAds();
        Assert.True(Consent.AreTermsAccepted);
        if (isSilent)
        {
            // The limit lies between the two checks: closed after 6.9 seconds, open after 7.1.
            game.Run(6.9);
            Assert.False(Consent.CanProceedToGameplay);
        }
        game.Run(0.2);
        Assert.Equal((true, false), (Consent.CanProceedToGameplay, Consent.Ads.IsConsentGiven));
        game.Run(2);
        // By 9.1 seconds a late form is on the screen, although the game is already open.
        Assert.Equal(comesLate, Device.Current.Screen.Top is ConsentForm);
        _ = game.Errors;
    }

    [Fact]
    public void Offline_the_game_opens_and_a_yes_of_an_earlier_start_still_holds()
    {
        Consent.AcceptTermsAndTargetedAds();
        game.Run(0.1);
        Form.Allow();
        game.Restart();
        Device.Current.Settings.Network.IsOnline = false;
        game.Run(0.1);
        // The phone cannot be asked, so both values have to come from what the first start stored.
        Assert.Equal((true, true), (Consent.CanProceedToGameplay, Consent.Ads.IsConsentGiven));
        Assert.Contains(game.Messages, message =>
            message.Text == "UmpConsentProvider Failed to request consent info: The phone has no network");
        _ = game.Errors;
    }

    [Fact]
    public void A_player_who_chooses_anew_may_read_the_form_for_as_long_as_it_takes()
    {
        Consent.ShowConsentForm();
        game.Run(0.1);
        Assert.True(IsLoading);
        // Eight seconds exceed the limit, which applies to the opening of the form and not to
        // reading it.
        game.Run(8);
        Form.Allow();
        game.Run(0.1);
        Assert.Equal((null, false, true), (Device.Current.Screen.Top, IsLoading, Consent.Ads.IsConsentGiven));

        Consent.ShowConsentForm();
        game.Run(1);
        Form.Refuse();
        game.Run(0.1);
        Plugin.PrivacyOptions = ConsentOutcome.Never;
        Consent.ShowConsentForm();
        // At 6.5 seconds the silent service is still being waited for, so the loading screen stays
        // and the earlier refusal holds.
        game.Run(6.5);
        Assert.Equal((null, true, false), (Device.Current.Screen.Top, IsLoading, Consent.Ads.IsConsentGiven));
    }

    [Fact]
    public void A_choice_made_anew_holds_at_once_and_is_no_further_yes_in_the_reports()
    {
        // Both services are started before the first answer, so that they can be seen to follow
        // each later one.
        Analytics.Initialize(RemoteConfig.Instance, facebookManager: null);
        FacebookManager.CreateInstance().Initialize();
        Consent.AcceptTermsAndTargetedAds();
        game.Run(1);
        Form.Allow();
        game.Run(1);
        AssertFollowed(true);
        var reports = CountReports();

        Consent.ShowConsentForm();
        game.Run(1);
        Form.Refuse();
        game.Run(1);
        AssertFollowed(false);
        Assert.Equal(reports, CountReports());

        // Crashlytics has to hear the refusal in its first call, not be switched on first and
        // corrected afterwards.
        game.Restart();
        Assert.Equal([false], Device.Current.Calls.All
            .Where(call => call.Service == "Crashlytics").Select(call => call.Arguments[0]).Take(1));

        // The last call counts, since a service may be told repeatedly. AnalyticsService is left
        // out because it takes calls of the same name.
        static void AssertFollowed(bool expected) => Assert.Equal(
            [("Crashlytics", expected), ("FacebookSdk", expected)],
            new[] { "SetCollectionEnabled", "SetAdvertiserIdCollectionEnabled" }
                .Select(name => Device.Current.Calls.Named(name).Last(call => call.Service != "AnalyticsService"))
                .Select(call => (call.Service, call.Arguments[0])));

        static int CountReports() =>
            Device.Current.Calls.Named("LogEvent").Count(call => $"{call.Arguments[0]}".Contains("targeted_ads"));
    }

    [Theory]
    [InlineData(ConsentOutcome.Failure, "Could not show consent form: The consent service refuses to answer")]
    [InlineData(ConsentOutcome.Throws, "Could not show consent form: The consent service is broken")]
    [InlineData(ConsentOutcome.Never, "The consent form could not be opened.")]
    public void A_form_that_cannot_be_opened_leaves_a_notice_and_no_loading_screen(ConsentOutcome outcome, string notice)
    {
        Plugin.PrivacyOptions = outcome;
        var errors = 0;
        Consent.ShowConsentForm(null, _ => errors++);
        // This is past the limit of seven seconds, so the silent case has ended too, and a failure
        // reported earlier must not be reported again when the limit passes.
        game.Run(7.2);
        Assert.Equal((1, false), (errors, IsLoading));
        Assert.StartsWith(notice, Assert.IsType<PhoneDialog>(Device.Current.Screen.Top).Message);
        _ = game.Errors;
    }
}
