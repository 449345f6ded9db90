/*
 * Gathers facts about the app, the device and the start-up, and lets a tester mail or log the
 * Firebase token and id. AddRows lays the page out when it is first shown: the plain facts are
 * read then, while the module state and the Firebase row come from callbacks that are asked again
 * while they are seen. Both Firebase buttons send FirebaseText, which is built at each tap.
 */
using System.Text;
using Engine;
using Phone;

namespace Ostrel.DebugSystem;

/// <summary>What the support desk asks for, and how testers have their device listed.</summary>
[DebugPageOrder(1)]
public sealed class InfoPage : DebugMenuPage
{
    private static readonly Color Red = new(1, 0, 0);
    private static readonly Color Yellow = new(1, 0.92156863f, 0.015686275f);
    private static readonly Color Green = new(0, 1, 0);
    private static readonly Color Cyan = new(0, 1, 1);

    private Profiler? profiler;

    public override string PageTitle => "Info";

    /// <summary>
    /// Keeps this tab when DebugMenuView.ShowTabs offers only the pages for players.
    /// </summary>
    public override bool IsAvailableInProduction => true;

    private static string FirebaseText => $"Firebase Token: \n{FirebaseInstallations.Instance.Token}\n\n"
        + $"Firebase Id:\n{FirebaseInstallations.Instance.Id}\n";

    protected override void AddRows()
    {
        AddToggle("Profiler", false, ShowProfiler);
        AddLongText("", $"KT Version: , {Versioning.Version.Get()}");
        AddState("Modules State:", GetModulesState);
        AddLongText("", GetFacts());
        // A callback and not a fixed text, so that a token which arrives after the page was built
        // still appears.
        AddLongText("", () => new StringBuilder()
            .AppendValue("Firebase Token", FirebaseInstallations.Instance.Token)
            .AppendValue("Firebase Id", FirebaseInstallations.Instance.Id).ToString());
        AddButton("Email Firebase Info", EmailFirebaseInfo);
        AddButton("Log Firebase Info", LogFirebaseInfo);
    }

    /// <summary>
    /// The first match wins: an exception gives red even when the flags are set, and
    /// AsyncInitialized is tested before Initialized so that green beats cyan. Without an
    /// exception, the lamp stays yellow until ModulesCollected is true.
    /// </summary>
    private static Color GetModulesState() => OstrelInitializer.Instance switch
    {
        null => Yellow,
        { Exception: not null } => Red,
        { ModulesCollected: true, AsyncInitialized: true } => Green,
        { ModulesCollected: true, Initialized: true } => Cyan,
        _ => Yellow,
    };

    private static string GetFacts()
    {
        var phone = Device.Current.Settings;
        var app = AppDeclinationManager.AppDeclination;
        // Without an AppDeclination, company name and identifier are passed on as null. BuildGUID
        // is the version id of the module that holds InfoPage.
        return new StringBuilder()
            .AppendValue("Company Name ", app?.CompanyName)
            .AppendValue("Product Name ", Game.App.ProductName)
            .AppendValue("Identifier ", app?.BundleId)
            .AppendValue("Version ", Game.App.Version)
            .AppendValue("Build Number", BuildNumber.GetBuildNumber())
            .AppendValue("BuildGUID", typeof(InfoPage).Module.ModuleVersionId.ToString("N"))
            .AppendValue("Build Options", string.Join(", ", BuildOptions.GetBuildOptions()))
            .AppendValue("systemLanguage ", Game.App.Language)
            .AppendValue("deviceName ", phone.Model)
            .AppendValue("deviceModel ", phone.Model)
            .AppendValue("Native.DeviceModel ", Native.DeviceModel)
            .AppendValue("operatingSystem ", phone.OsVersion)
            .AppendValue("engineVersion ", phone.EngineVersion)
            .AppendValue("Os version ", NativeAndroid.GetDeviceOsVersion())
            .ToString();
    }

    private static void EmailFirebaseInfo() => WriteEmail(
        OstrelConfig.Instance?.TestersEmail ?? "",
        $"Firebase info for {Game.App.ProductName} v{Game.App.Version}", FirebaseText);

    /// <summary>Also where the log is off: a device gets on the testers' list this way.</summary>
    private static void LogFirebaseInfo() =>
        Game.Log.WriteAlways(new LogMessage(LogLevel.Info, FirebaseText, Exception: null, Context: null));

    private void ShowProfiler(bool isShown)
    {
        // The earlier profiler goes first, so that this page keeps one at most.
        profiler?.Object.Destroy();
        profiler = isShown ? Profiler.Create() : null;
    }
}
