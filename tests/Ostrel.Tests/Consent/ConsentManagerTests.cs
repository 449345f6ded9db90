/*
 * Checks how the player's consent to terms and targeted ads is asked for, stored, reported and
 * carried over from older data. Each test starts a game through Launch, which sets the country and
 * any older data before the hooks of OstrelStart run, then acts on Consent or on the dialogs
 * shown. Results are read from the preferences, the recorded service calls and the logged errors.
 * Consent, Stored and Reports look up the running game or device at each use, so they need a
 * launched game and follow it through a restart.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public class ConsentManagerTests
{
    private static IConsentManager Consent => ConsentManager.Instance;

    private static Preferences Stored => Game.Current.Preferences;

    /// <summary>
    /// Quotation marks are taken out so that the expected calls can be written without escapes.
    /// </summary>
    private static string[] Reports => Device.Current.Calls.All
        .Select(call => call.ToString().Replace("\"", "")).Where(call => call.Contains("hv_targeted_ads")).ToArray();

    /// <param name="country">The player's country.</param>
    /// <param name="earlier">Puts what an earlier launch has stored into a new player's preferences.</param>
    private static TestGame Launch(string country, Action? earlier = null) => new(hooks:
    [
        new(StartPhase.CodeLoaded, () =>
        {
            Device.Current.Settings.Country = country;
            // The mark stays in the preferences, so a later start of the same game skips this
            // block; otherwise the older data would be written again over what the player has
            // answered since.
            if (!Stored.Has("seen"))
            {
                Stored.SetInt("seen", 1);
                earlier?.Invoke();
            }
        }),
        .. OstrelStart.Hooks,
        new(StartPhase.AfterFirstScene, () => Analytics.Initialize(RemoteConfig.Instance, facebookManager: null)),
    ]);

    /// <summary>
    /// Country codes are matched by case: "DE" leads to the UMP form, while "de" falls to the
    /// opt-out provider just as "US" and an empty country do. The opt-out provider counts as
    /// answered before the player has done anything.
    /// </summary>
    [Theory]
    [InlineData("DE", true, false, typeof(UmpConsentProvider), ConsentType.Ump, false)]
    [InlineData("CH", true, false, typeof(UmpConsentProvider), ConsentType.Ump, false)]
    [InlineData("BR", false, true, typeof(OptInWithRequestConsentProvider), ConsentType.TargetedAds, false)]
    [InlineData("CA", false, true, typeof(OptInWithRequestConsentProvider), ConsentType.TargetedAds, false)]
    [InlineData("US", false, false, typeof(OptOutWithRequestConsentProvider), ConsentType.TargetedAds, true)]
    [InlineData("de", false, false, typeof(OptOutWithRequestConsentProvider), ConsentType.TargetedAds, true)]
    [InlineData("", false, false, typeof(OptOutWithRequestConsentProvider), ConsentType.TargetedAds, true)]
    public void The_country_decides_how_a_new_player_is_asked_about_ads(
        string country, bool isEuropean, bool choosesFirst, Type provider, ConsentType type, bool isAnswered)
    {
        using var game = Launch(country);
        // The two properties share a name but not a meaning: for "DE" the manager's is true and
        // the utility's false, for "BR" it is the other way round.
        Assert.Equal((isEuropean, choosesFirst), (Consent.IsOptInUser, ConsentUtilities.IsOptInUser));
        Assert.Equal((provider, type), (Consent.Ads.GetType(), Consent.Ads.ConsentType));
        Assert.Equal((isAnswered, isAnswered), (Consent.CanProceedToGameplay, Consent.Ads.IsConsentGiven));
        // Gameplay may be open without accepted terms, as the opt-out countries show, so neither
        // value can stand in for the other.
        Assert.False(Consent.AreTermsAccepted);
    }

    [Theory]
    [InlineData(true, "ads given, terms accepted", 1, "consent")]
    [InlineData(false, "terms accepted, ads withdrawn", 0, "no_consent")]
    public void The_first_answer_is_reported_and_outlives_a_crash(
        bool wantsAds, string expected, int stored, string report)
    {
        // In Brazil no consent is given at the start, so the first answer is a real change in both
        // cases.
        using var game = Launch("BR");
        List<string> heard = [];
        // All three handlers write to one list because the order counts: a given consent is
        // announced before the accepted terms, a withdrawn one after them.
        Consent.OnTermsAccepted += () => heard.Add("terms accepted");
        Consent.Ads.OnConsentGiven += () => heard.Add("ads given");
        Consent.Ads.OnConsentWithdrawn += () => heard.Add("ads withdrawn");
        Answer();
        Assert.Equal(expected, string.Join(", ", heard));
        // Answering again must not add a second report; the next line expects exactly one.
        Answer();
        Assert.Equal([$"AnalyticsService.LogEvent(hv_targeted_ads, [type: {report}])"], Reports);
        Assert.True(Consent.CanProceedToGameplay);

        // The game gets no orderly end here, so both answers must have reached the preferences
        // when they were given.
        game.KillAndRestart();

        // With -1 for a missing value, a stored refusal (0) can be told from no stored answer at
        // all.
        Assert.Equal((1, stored), (Stored.GetInt("consent3_terms"), Stored.GetInt("targeted_ads", missing: -1)));
        Assert.Equal((true, true), (Consent.AreTermsAccepted, Consent.CanProceedToGameplay));
        Assert.Equal(wantsAds, Consent.Ads.IsConsentGiven);

        void Answer()
        {
            if (wantsAds)
            {
                Consent.AcceptTermsAndTargetedAds();
            }
            else
            {
                Consent.AcceptTermsOnly();
            }
        }
    }

    [Fact]
    public void A_consent_is_given_once_and_withdrawn_as_often_as_the_player_says()
    {
        using var game = Launch("US");
        var (given, withdrawn) = (0, 0);
        // The throwing handlers are subscribed before the counting ones, so the counts rise only
        // if one failing handler does not keep the event from the next.
        Consent.Ads.OnConsentGiven += () => throw new IOException();
        Consent.Ads.OnConsentWithdrawn += () => throw new IOException();
        Consent.Ads.OnConsentGiven += () => given++;
        Consent.Ads.OnConsentWithdrawn += () => withdrawn++;
        // Consent starts as given in the US. Two withdrawals raise the event twice, while of the
        // two calls that give it only the first does, hence (1, 2).
        Consent.Ads.WithdrawConsent();
        Consent.Ads.WithdrawConsent();
        Consent.Ads.GiveConsent();
        Consent.Ads.GiveConsent();
        Assert.Equal((1, 2), (given, withdrawn));
        // One giving and two withdrawals that were announced each met a throwing handler, which
        // makes three errors.
        Assert.Equal(3, game.Errors.Count);

        Consent.Ads.WithdrawConsent();
        // A US player without a stored answer would start with consent given, so false after the
        // restart proves that the withdrawal was stored, although a handler threw during it.
        game.KillAndRestart();
        Assert.Equal((true, false), (Consent.CanProceedToGameplay, Consent.Ads.IsConsentGiven));
    }

    /// <summary>
    /// The cases fix the precedence: a readable "DefaultConsentProvider" outranks "ccpa", and
    /// "ccpa" outranks "gdpr", whose mere presence means yes. An empty "ccpa" means no. The text
    /// "[" cannot be read, so it decides nothing and its key stays in the preferences.
    /// </summary>
    [Theory]
    [InlineData("gdpr", null, null, true, "")]
    [InlineData("gdpr", """{"ConsentGiven":false}""", null, false, "gdpr")]
    [InlineData(null, """{"ConsentGiven":false}""", """{"ConsentGiven":true}""", true, "")]
    [InlineData(null, "", null, false, "")]
    [InlineData(null, "[", null, null, "ccpa")]
    [InlineData(null, "[", """{"ConsentGiven":false}""", false, "ccpa")]
    [InlineData(null, null, null, null, "")]
    public void Answers_of_earlier_versions_hold(string? gdpr, string? ccpa, string? other, bool? expected, string left)
    {
        using var game = Launch("BR", () =>
        {
            // The text is arbitrary, as acceptance of the terms does not depend on what was stored
            // under this key.
            DataCache.SaveString("terms", "anything");
            foreach (var (key, value) in new[] { ("gdpr", gdpr), ("ccpa", ccpa), ("DefaultConsentProvider", other) })
            {
                // Null leaves the key out, whereas an empty text is saved and counts as an answer.
                if (value is not null)
                {
                    DataCache.SaveString(key, value);
                }
            }
        });
        Assert.Equal((true, true), (Consent.AreTermsAccepted, Consent.CanProceedToGameplay));
        // Null in expected means that no older answer could be used: consent then reads as not
        // given, and no new value is stored for it.
        Assert.Equal(expected ?? false, Consent.Ads.IsConsentGiven);
        Assert.Equal(expected is not null, Stored.Has("targeted_ads"));
        Assert.Equal(left, string.Join(' ', new[] { "terms", "gdpr", "ccpa", "DefaultConsentProvider" }.Where(Stored.Has)));
    }

    [Theory]
    [InlineData("canRequestAds")]
    [InlineData("setTestDevice")]
    public void A_plugin_that_refuses_a_call_keeps_nobody_from_the_game(string call)
    {
        using var game = Launch("DE", () =>
        {
            // Terms are stored as accepted, so that the ads form is the only question left, and
            // the named plugin call is made to fail.
            Device.Current.Settings.FailingCalls = [call];
            DataCache.SaveInt(TermsConsentProvider.DataKey, 1);
        });
        game.Run(0.1);
        Assert.IsType<ConsentForm>(Device.Current.Screen.Top).Allow();
        game.Run(0.1);
        // Gameplay opens in both cases. Only a failing canRequestAds leaves the consent as not
        // given, even though the player allowed it on the form.
        Assert.Equal((true, call != "canRequestAds"), (Consent.CanProceedToGameplay, Consent.Ads.IsConsentGiven));
        Assert.IsType<JavaException>(Assert.Single(game.Errors).Exception);
    }

    [Fact]
    public void Only_taking_a_consent_back_wants_a_second_yes()
    {
        using var game = Launch("US");
        var kept = 0;
        // The positive button keeps the consent and runs the callback; the negative one below
        // withdraws it, and kept stays at 1.
        Ask(false).ChoosePositive();
        game.Frame();
        Assert.Equal((1, true), (kept, Consent.Ads.IsConsentGiven));
        Ask(false).ChooseNegative();
        game.Frame();
        Assert.Equal((1, false), (kept, Consent.Ads.IsConsentGiven));
        // Giving consent takes effect at once and without a dialog, so a null callback will do
        // here.
        ConsentUiUtility.PromptForConsentChange(true, null);
        Assert.Null(Device.Current.Screen.Top);
        Assert.True(Consent.Ads.IsConsentGiven);

        // Works for a withdrawal only, since it insists that a dialog is on top of the screen.
        PhoneDialog Ask(bool newValue)
        {
            ConsentUiUtility.PromptForConsentChange(newValue, () => kept++);
            return Assert.IsType<PhoneDialog>(Device.Current.Screen.Top);
        }
    }
}
