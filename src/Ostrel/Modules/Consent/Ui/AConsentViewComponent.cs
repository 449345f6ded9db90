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
