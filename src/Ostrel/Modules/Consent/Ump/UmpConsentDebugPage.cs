/*
 * Builds the rows of a debug page on which a developer can send each consent request by hand and
 * see how it ends. Requests made through AddRequest report their success or error in a native
 * popup, and the yes-or-no questions show their answer the same way. Nothing here writes an answer
 * to the provider's stored data, except that RemoveProviderPrefs deletes it.
 */
using Ostrel.DebugSystem;

namespace Ostrel;

/// <summary>Calls the phone's consent plugin directly, past the provider that keeps the player's answers.</summary>
public sealed class UmpConsentDebugPage : DebugMenuPage
{
    private static IConsentBridge Bridge => ConsentBridge.Instance;

    public override string PageTitle => "UMP Consent";

    protected override void AddRows()
    {
        AddText("Country Code", Native.CountryCode);
        // Passed as a function, unlike the country code above, so the text can be worked out again
        // after a toggle.
        AddText("TestDeviceEnabled", () => $"{Bridge.IsTestDeviceEnabled()}");
        AddButton("Toggle Test Device", ToggleTestDevice);
        AddButton("Remove Provider Prefs", RemoveProviderPrefs);
        // A method taken from Bridge binds to the instance at the moment the rows are added,
        // whereas the lambdas further down look Bridge up at each click.
        AddRequest("Request Consent Info Update", "RequestConsentInfoUpdate", Bridge.RequestConsentInfoUpdate);
        AddRequest(
            "Load and Show Consent form if required", "LoadAndShowConsentFormIfRequired",
            Bridge.LoadAndShowConsentFormIfRequired);
        AddRequest("Show Privacy Options Form", "ShowPrivacyOptionsForm", Bridge.ShowPrivacyOptionsForm);
        AddButton(
            "Are Privacy Options Required",
            () => NativePopups.Notify(
                $"Privacy options {(Bridge.ArePrivacyOptionsRequired() ? "are" : "are not")} required."),
            caller: nameof(Bridge.ArePrivacyOptionsRequired));
        AddButton(
            "Can Request Ads",
            () => NativePopups.Notify($"Ads {(Bridge.CanRequestAds() ? "can" : "can not")} be requested."),
            shouldBeGrouped: true, caller: nameof(Bridge.CanRequestAds));
        AddButton("Reset", Bridge.Reset, shouldBeGrouped: true);
    }

    /// <summary>Adds a button whose request says how it ended.</summary>
    private void AddRequest(string label, string name, Action<Action, Action<string>> request) => AddButton(
        label,
        () => request(
            () => NativePopups.Notify($"{name} Succeeded."),
            error => NativePopups.Notify($"{name} failed with error: {error}")),
        caller: name);

    private static void ToggleTestDevice() => Bridge.SetTestDevice(!Bridge.IsTestDeviceEnabled());

    /// <summary>The next launch finds no yes and asks in the form again.</summary>
    private static void RemoveProviderPrefs()
    {
        // The answer is held in several places, so all are cleared together: the provider's cached
        // data, the withdrawable consent and the plugin's own record. If one were left, an old
        // answer could outlive the button.
        DataCache.RemoveData(UmpConsentProvider.DataKey);
        new ConcreteWithdrawableConsentProvider().WithdrawConsent();
        Bridge.Reset();
    }
}
