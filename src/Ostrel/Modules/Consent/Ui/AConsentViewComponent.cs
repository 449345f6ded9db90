using Engine;

namespace Ostrel;

/// <summary>What a new player reads and accepts before the first game.</summary>
public abstract class AConsentViewComponent : Component
{
    public Button _acceptButton = null!;
    public LocalizedRichLabel _disclaimerText = null!;

    /// <summary>Raised once the player has chosen.</summary>
    public event Action? OnContinueLoading;

    protected override void OnCreated() => _acceptButton.Clicked += AcceptButtonClicked;

    protected void AcceptButtonClicked()
    {
        ConsentManager.Instance.AcceptTermsAndTargetedAds();
        InvokeUserInteractionEvent();
    }

    protected void InvokeUserInteractionEvent() => Game.Log.Guard(OnContinueLoading);

    /// <summary>Shows a text with links to the terms and the privacy policy.</summary>
    protected void ShowDisclaimer(string key, string fallback)
    {
        var app = AppDeclinationManager.AppDeclination;
        _disclaimerText.SetLocalizationKey(
            key, fallback, app?.UserAgreementLink ?? "", app?.PrivacyAndPolicyLink ?? "");
    }
}

/// <summary>For countries whose players say yes or no to ads of their own.</summary>
public sealed class OptInCountryView : AConsentViewComponent
{
    public const string DisclaimerKey = "kt_gdpr_consent_opt_in_disclaimer";
    public const string DisclaimerFallback = """
        By playing our game, you confirm you accept our privacy policy and terms and conditions.

        <link="{0}"><u>Terms of Service</u></link>        <link="{1}"><u>Privacy Policy</u></link>

        This app uses targeted advertising. Click 'Accept' to confirm you're happy for us to share your data with our partners, so you get personalised ads. You're also confirming you're over 16, and that you understand some of the ads might not be relevant.

        You can change your mind later within the settings of the app. And you can find out more about our partners and how we use your data in our Privacy Policy.
        """;

    public Button _nonRelevantAdsButton = null!;

    protected override void OnCreated()
    {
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

/// <summary>For all other countries: to play is to accept.</summary>
public sealed class OptOutCountryView : AConsentViewComponent
{
    public const string PromptKey = "kt_consent_opt_out_prompt";
    public const string PromptFallback = "Press 'Play' to start playing \n{0}";
    public const string DisclaimerKey = "kt_consent_opt_out_disclaimer";
    public const string DisclaimerFallback = """
        By pressing "Play", I confirm that I have read and accepted the
        <link="{0}"><u>Terms & Conditions</u></link> and <link="{1}"><u>Privacy Policy</u></link>
        """;

    public LocalizedRichLabel _promptText = null!;

    protected override void OnStarted()
    {
        _promptText.SetLocalizationKey(PromptKey, PromptFallback, LocalizationController.ProductName);
        ShowDisclaimer(DisclaimerKey, DisclaimerFallback);
    }
}

public static class ConsentUiUtility
{
    private const string TextStart = "kt_gdpr_consent_settings_popup_";

    /// <summary>Changes the answer about targeted ads. Taking a consent back wants a second yes.</summary>
    /// <param name="newValue">Whether the player wants such ads from now on.</param>
    /// <param name="onConsentKept">Runs on the phone's thread when the player then leaves it as it is.</param>
    public static void PromptForConsentChange(bool newValue, Action? onConsentKept)
    {
        var ads = ConsentManager.Instance.Ads;
        if (newValue)
        {
            ads.GiveConsent();
            return;
        }
        NativePopups.Question(
            Text("title"), Text("message"), Text("keep"), onConsentKept, Text("revoke"), ads.WithdrawConsent);
    }

    private static string Text(string name) => LocalizationController.Get(TextStart + name);
}
