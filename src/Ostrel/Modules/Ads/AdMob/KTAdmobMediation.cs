using Engine;
using Phone;

namespace Ostrel;

/// <summary>Starts and sets up the plug-in through which AdMob is reached. It calls back on a thread of its own, by the
/// names of the last methods.</summary>
public sealed class KTAdmobMediation : JavaProxy
{
    private static readonly AppValue<KTAdmobMediation> Running = new(() => new KTAdmobMediation());

    private readonly JavaClass _mediationClass = new("com.hollin.android.admobmediation.KTAdmobMediation");
    private readonly JavaClass _consentUtilClass = new("com.hollin.android.admobmediation.AdmobMediationConsentUtil");
    private string? _adaptersStatus;
    private Action? _onInitialized;
    private Action<string>? _onAdInspectorFailedToOpen;

    private KTAdmobMediation() : base("com.hollin.android.admobmediation.IKTMediationCallbacks")
    {
    }

    public static KTAdmobMediation Instance => Running.Value;

    public string ImplementationVersion => _mediationClass.CallStatic<string>("ImplementationVersion");

    public string Version => _mediationClass.CallStatic<string>("AdmobSDKVersion");

    /// <summary>Display pixels per dp.</summary>
    public static float DeviceDensity
    {
        get
        {
            using var resources = NativeAndroid.EngineActivity.Call<JavaObject>("getResources");
            using var metrics = resources.Call<JavaObject>("getDisplayMetrics");
            return metrics.Get<float>("density");
        }
    }

    /// <summary>Which networks are ready. Only an empty answer is asked for again.</summary>
    public string AdaptersStatus => string.IsNullOrEmpty(_adaptersStatus)
        ? _adaptersStatus = _mediationClass.CallStatic<string>("AdaptersStatus")
        : _adaptersStatus;

    /// <param name="isInOptInCountry">Whether the player was asked on the first screen.</param>
    /// <param name="isConsentGiven">Whether ads may suit the player.</param>
    /// <param name="onInitialized">Runs on the plug-in's thread.</param>
    public void Initialize(bool isInOptInCountry, bool isConsentGiven, Action onInitialized)
    {
        _onInitialized = onInitialized;
        _mediationClass.CallStatic(
            "Initialize", NativeAndroid.EngineActivity, isInOptInCountry, isConsentGiven, this);
    }

    public void UpdateConsentStatus(bool isInOptInCountry, bool isConsentGiven) => _consentUtilClass.CallStatic(
        "updateConsent", NativeAndroid.EngineActivity, isInOptInCountry, isConsentGiven);

    public void EnableTestMode(bool enabled) => _mediationClass.CallStatic("EnableTestMode", enabled);

    /// <param name="onAdInspectorFailedToOpen">Takes the reason, on the main thread.</param>
    public void OpenAdInspector(Action<string> onAdInspectorFailedToOpen)
    {
        _onAdInspectorFailedToOpen = onAdInspectorFailedToOpen;
        _mediationClass.CallStatic("openAdInspector", NativeAndroid.EngineActivity);
    }

    public void InitializeAmazonAps(
        string? appId, string? footerSlot, string? interstitialSlot, bool isPhone, string? contentURL,
        bool isTestMode) => _mediationClass.CallStatic(
            "InitializeAmazonAPS", NativeAndroid.EngineActivity, appId, footerSlot, interstitialSlot, isPhone,
            contentURL, isTestMode);

    public void OnMediationInitialized() => _onInitialized?.Invoke();

    public void onAdInspectorFailedToOpen(string error) => _onAdInspectorFailedToOpen.InvokeOnMainThread(error);
}
