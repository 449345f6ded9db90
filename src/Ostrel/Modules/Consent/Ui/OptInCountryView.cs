/*
 * Offers a choice of two buttons: the inherited accept button takes the terms and targeted ads,
 * while the one added here takes the terms alone. Both record the answer with ConsentManager
 * before they raise OnContinueLoading, on which ConsentPanelView hides the screen and passes the
 * event on.
 */
using Engine;

namespace Ostrel;

/// <summary>For countries whose players say yes or no to ads of their own.</summary>
public sealed class OptInCountryView : AConsentViewComponent
{
    public const string DisclaimerKey = "kt_gdpr_consent_opt_in_disclaimer";
    /// <summary>
    /// {0} takes the link to the terms and {1} the one to the privacy policy, in the order in which
    /// ShowDisclaimer passes them.
    /// </summary>
    public const string DisclaimerFallback = """
        By playing our game, you confirm you accept our privacy policy and terms and conditions.

        <link="{0}"><u>Terms of Service</u></link>        <link="{1}"><u>Privacy Policy</u></link>

        This app uses targeted advertising. Click 'Accept' to confirm you're happy for us to share your data with our partners, so you get personalised ads. You're also confirming you're over 16, and that you understand some of the ads might not be relevant.

        You can change your mind later within the settings of the app. And you can find out more about our partners and how we use your data in our Privacy Policy.
        """;

    public Button _nonRelevantAdsButton = null!;

    protected override void OnCreated()
    {
        // Without the base call the accept button would have no handler.
        base.OnCreated();
        _nonRelevantAdsButton.Clicked += NonRelevantAdsClicked;
    }

    protected override void OnStarted() => ShowDisclaimer(DisclaimerKey, DisclaimerFallback);

    private void NonRelevantAdsClicked()
    {
        ConsentManager.Instance.AcceptTermsOnly();
        InvokeUserInteractionEvent();
    }
}
