/*
 * Answers the app's calls to the mediation plug-in from the simulated phone's ad settings.
 * Initialize keeps the app's callback in a shared static value and, if the settings let the
 * service start, posts the good news to the phone's thread. openAdInspector uses the same callback
 * later to report that the inspector does not open. Consent, test mode and the bidder's set-up are
 * accepted without any effect.
 */
using Engine;

namespace Phone;

/// <summary>Starts the plug-in, and tells about it.</summary>
[JavaName("com.hollin.android.admobmediation.KTAdmobMediation")]
internal sealed class KTAdmobMediation
{
    private static readonly AppValue<JavaProxy?> Callback = new();

    public static string AdmobSDKVersion() => "1.0.0";

    public static string ImplementationVersion() => "1.0.0";

    /// <summary>
    /// Gives one line for each kind, such as "Footer: com.simulated.ads.SimulatedAdapter", read
    /// from the settings at the moment of the call.
    /// </summary>
    public static string AdaptersStatus() => string.Join(
        '\n', Enum.GetValues<AdKind>().Select(kind => $"{kind}: {Device.Current.Settings.Ads[kind].Adapter}"));

    public static void Initialize(Activity activity, bool isInOptInCountry, bool isConsentGiven, JavaProxy callback)
    {
        Callback.Value = callback;
        var settings = Device.Current.Settings.Ads;
        if (settings.Starts)
        {
            // Posted with a delay, 0.3 seconds unless set otherwise; when Starts is false the app
            // hears nothing at all.
            Device.Current.Thread.Post(() => callback.Answer("OnMediationInitialized"), settings.StartSeconds);
        }
    }

    /// <summary>Bids are made among the networks, so there is nothing more to see of this one.</summary>
    public static void InitializeAmazonAPS(
        Activity activity, string? appId, string? bannerSlot, string? interstitialSlot, bool isPhone,
        string? contentUrl, bool isTestMode)
    {
    }

    public static void EnableTestMode(bool isEnabled) { }

    public static void openAdInspector(Activity activity)
    {
        if (Device.Current.Settings.Ads.OpensInspector)
        {
            Device.Current.Screen.Show(new PhoneCard(PhoneCardKind.App, AdaptersStatus()));
        }
        else
        {
            // Before Initialize there is no callback, and the failure is told to nobody.
            Callback.Value?.Answer("onAdInspectorFailedToOpen", "The inspector does not open");
        }
    }
}

[JavaName("com.hollin.android.admobmediation.AdmobMediationConsentUtil")]
internal sealed class AdmobMediationConsentUtil
{
    public static void updateConsent(Activity activity, bool isInOptInCountry, bool isConsentGiven) { }
}
