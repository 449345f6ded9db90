namespace Ostrel;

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
