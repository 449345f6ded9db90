using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>The terms, the privacy policy, and the player's answer about advertisements: European players change that in
/// the phone's consent form, all others with a switch.</summary>
public sealed class LegalSettingsSubPanel : SettingsSubPanel
{
    /// <summary>Shows the answer; <see cref="hiddenButton"/> takes the taps.</summary>
    public Toggle toggle = null!;

    /// <summary>What is only there with the switch.</summary>
    public IReadOnlyList<SceneObject> targetedAdsVisual = [];

    public Button hiddenButton = null!;
    public Button privacy = null!;
    public Button terms = null!;

    /// <summary>What is only there with the form.</summary>
    public IReadOnlyList<SceneObject> consentButtonVisual = [];

    public Button consentFormShowButton = null!;

    protected override void Setup()
    {
        var ads = ConsentManager.Instance.Ads;
        Show(consentButtonVisual, ads.ConsentType == ConsentType.Ump);
        Show(targetedAdsVisual, ads.ConsentType == ConsentType.TargetedAds);
        consentFormShowButton.AddListenerWithButtonSound(() => ConsentManager.Instance.ShowConsentForm());
        hiddenButton.AddListenerWithButtonSound(
            () => ConsentUiUtility.PromptForConsentChange(!ads.IsConsentGiven, null));
        privacy.AddListenerWithButtonSound(() => OpenLink(AppDeclinationManager.AppDeclination?.PrivacyAndPolicyLink));
        terms.AddListenerWithButtonSound(() => OpenLink(AppDeclinationManager.AppDeclination?.UserAgreementLink));
    }

    private static void Show(IReadOnlyList<SceneObject> objects, bool isShown)
    {
        foreach (var shown in objects)
        {
            shown.SetActive(isShown);
        }
    }

    private static void OpenLink(string? link)
    {
        if (!string.IsNullOrEmpty(link))
        {
            Native.OpenUrl(link);
        }
    }
}
