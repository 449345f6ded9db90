using Engine;

namespace Ostrel;

/// <summary>
/// Tells whether this device is a debug device: in a debug build, with the studio's test app beside the game, or when
/// the studio has listed its installation. A tester can switch that off on the page "QA Device".
/// </summary>
public sealed class TestDevice : IDebugMenuController
{
    public const string DebugDeviceKey = "kt-debug";
    public const string DebugMenuConfigKey = "DebugMenuConfig";
    public const string TestDeviceUserProperty = "debug_device";

    private const string DisabledKey = "DEBUG_DISABLED";

    private static readonly Color LogColor = new(0, 1, 1);
    private static readonly AppValue<IDebugMenuController> Gate = new(() => new TestDevice());

    private readonly bool isDebugDisabledByUser = IsDebugDisabled;
    private readonly Lazy<bool> isTestAppInstalled = new(() => DeviceApps.IsInstalled(DeviceApps.TestAppId));
    private string[] enabledTokens = [];
    private string? firebaseToken;

    /// <summary>None before the first look.</summary>
    private bool? isEnabled;

    private TestDevice()
    {
        UpdateTestDeviceStatus();
        RemoteConfig.Instance.Follow<Data>(DebugMenuConfigKey, "DBG", UpdateConfig, () => UpdateConfig(new Data()));
        FirebaseInstallations.Instance.OnTokenReady += SetToken;
        MediatorLocatorDebugger.SetupMediatorTrackers();
    }

    public event Action<bool>? OnStatusChanged;

    public static IDebugMenuController Instance
    {
        get => Gate.Value;
        set => Gate.Value = value;
    }

    /// <summary>Whether a tester has switched debugging off here. A change counts from the next start on.</summary>
    public static bool IsDebugDisabled
    {
        get => Game.Current.Preferences.GetInt(DisabledKey) == 1;
        set
        {
            Game.Current.Preferences.SetInt(DisabledKey, value ? 1 : 0);
            Game.Current.Preferences.FlushSoon();
        }
    }

    public bool IsEnabled => isEnabled is true;

    private void UpdateConfig(Data data)
    {
        enabledTokens = data.EnabledDebugDeviceTokenIDs;
        UpdateTestDeviceStatus();
    }

    private void SetToken(string token)
    {
        firebaseToken = token == FirebaseInstallations.EmptyToken ? null : token;
        UpdateTestDeviceStatus();
    }

    /// <summary>Looks again, and tells the listeners when something is new.</summary>
    private void UpdateTestDeviceStatus()
    {
        var wasEnabled = isEnabled;
        isEnabled = IsTestDevice();
        if (isEnabled == wasEnabled)
        {
            return;
        }
        Game.Current.Log.Guard(OnStatusChanged, IsEnabled);
        var status = IsEnabled.ToString();
        FirebaseCrashlytics.Instance.SetCustomKeyAsync(DebugDeviceKey, status).FireAndForget();
        FirebaseAnalytics.Instance.SetUserPropertyAsync(TestDeviceUserProperty, status).FireAndForget();
        Debug.Log($"DebugMenuRemoteConfig. LocalDevice Debug Status: {status}", LogColor, "");
    }

    private bool IsTestDevice()
    {
        if (isDebugDisabledByUser)
        {
            return false;
        }
        try
        {
            var (build, app) = (Debug.isDebugBuild, isTestAppInstalled.Value);
            var token = !string.IsNullOrEmpty(firebaseToken) && enabledTokens.Contains(firebaseToken);
            Debug.Log($"[DBG] IsDebugDevice: {build}, {app}, {token}");
            return build || app || token;
        }
        catch (Exception exception)
        {
            var report = new HandledException(exception, this, "Nobody can tell whether this is a debug device");
            FirebaseCrashlytics.Instance.LogExceptionAsync(report).FireAndForget();
            return false;
        }
    }

    /// <summary>The remote value <see cref="DebugMenuConfigKey"/>.</summary>
    private sealed class Data
    {
        /// <summary>The installations that are debug devices.</summary>
        public string[] EnabledDebugDeviceTokenIDs = [];
    }
}
