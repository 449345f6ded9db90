/*
 * Checks the start of the library: which modules start, in which order, and what happens when one
 * fails, is disabled or has no configuration. Launch builds a game whose scene holds an
 * OstrelInitializer, and returns before any module has started, so a test can still replace
 * modules or subscribe to events. It then runs frames until a flag of the Driver is set. Results
 * are read from the log, the module statuses and the calls that reached the simulated device.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public class OstrelInitializerTests
{
    /// <summary>
    /// These five of the 22 modules start after the others when asynchronous initialization is on.
    /// They keep the relative order they have in InOrder.
    /// </summary>
    private static readonly string[] Late = ["Store", "VIP Status", "Sharing", "CrossPromo", "Ads"];

    private static readonly string[] InOrder =
    [
        "ANRWatchCat", "InAppUpdates", "OnlineTime", "NativeSharing", "Native logger", "FileCache", "WebResources",
        "NativeMarket", "FacebookManager", "DefaultFrameworks", "Analytics", "LocalNotifications", "DataCloud",
        "Inventory", "AppRating", "Store", "VIP Status", "Sharing", "CrossPromo", "CustomEventLib", "Ads", "AiLogger",
    ];

    private static TestGame Launch(Action<AppDeclination>? configure = null, Platform platform = Platform.Android)
    {
        return new TestGame(Build, OstrelStart.Hooks);

        void Build()
        {
            Device.Current.Settings.Platform = platform;
            // The platform is set first because the configuration depends on it. Without one, as
            // in the editor, there is nothing to configure. Changes must be made before the
            // initializer is added.
            if (AppDeclinationManager.AppDeclination is { } app)
            {
                configure?.Invoke(app);
            }
            new SceneObject("Ostrel").Add<OstrelInitializer>();
        }
    }

    private static OstrelInitializer Driver => OstrelInitializer.Instance!;

    /// <summary>
    /// Splitting into at most two parts keeps names with spaces whole: "InitializeModule VIP
    /// Status" gives "VIP Status".
    /// </summary>
    private static string[] Started(TestGame game) => game.Messages.Select(message => message.Text.Split(' ', 2))
        .Where(words => words[0] == "InitializeModule").Select(words => words[1]).ToArray();

    /// <summary>
    /// Replaces the start action under the same name. This has an effect only before the driver
    /// reaches that module or when it starts it again.
    /// </summary>
    private static void Replace(string name, Action start) => Driver.Modules[name] = new ModuleInfo(name, start);

    /// <summary>
    /// Returns the latest value, as a key can be set several times, or null if it was never set.
    /// </summary>
    private static object? CrashKey(string key) => Device.Current.Calls.Named("SetCustomKey")
        .LastOrDefault(call => call.Arguments[0] is string named && named == key)?.Arguments[1];

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void All_modules_start_in_their_order_those_that_can_wait_last(bool canStartLate)
    {
        using var game = Launch(app => app.EnableAsynchronousInitialization = canStartLate);
        var signals = new List<int>();
        Driver.OnInitialized += () => signals.Add(Started(game).Length);
        Driver.OnAsyncInitialized += () => signals.Add(Started(game).Length);
        Assert.Empty(Started(game));
        Assert.False(Driver.CanProceedToGameplay);
        // The driver has to outlive the scene it was made in and go on starting modules after the
        // load.
        game.Game.Scenes.Load(new AdHocScene(() => { }));
        game.RunUntil(() => Driver.AsyncInitialized);
        Assert.Equal(canStartLate ? [.. InOrder.Except(Late), .. Late] : InOrder, Started(game));
        // The signals hold the number of modules started when each event fired. With late modules
        // the first comes at 22 - 5 = 17; otherwise both come after all 22.
        Assert.Equal(canStartLate ? [17, 22] : [22, 22], signals);
        Assert.Equal(Started(game), Driver.AllModules.Keys);
        Assert.All(new[] { "OnlineTime", "Native logger", "FileCache", "WebResources" },
            name => Assert.Equal(ModuleStatus.Ready, Driver.Modules[name].GetStatus()));
        game.RunUntil(() => Driver.CanProceedToGameplay);
        Assert.True(AttManager.Instance.IsAttAnswered);
    }

    [Fact]
    public void A_module_that_fails_is_reported_and_the_next_one_starts()
    {
        using var game = Launch();
        // The braces show that the message is never used as a format string; they must arrive
        // unchanged in the log.
        Replace("InAppUpdates", () => throw new IOException("no {0} disk"));
        Replace("OnlineTime", () => throw new DisableModuleException());
        game.RunUntil(() => Driver.Initialized);
        game.Frame();

        var failed = Driver.Modules["InAppUpdates"];
        Assert.Equal(ModuleStatus.Error, failed.GetStatus());
        Assert.Equal("no {0} disk", failed.InitializingException!.Message);
        Assert.StartsWith("InAppUpdates initialization error: no {0} disk \n StackTrace ", game.Errors[0].Text);
        // Only the IOException is reported. DisableModuleException is a module's way to opt out
        // and gives Disabled. The report names the module but leaves out the text of the
        // exception.
        var report = Assert.Single(Device.Current.Calls.Named("LogException")).Arguments[0];
        Assert.Contains("InAppUpdates initialization", Assert.IsType<HandledException>(report).Message);
        Assert.DoesNotContain("disk", report.ToString());
        Assert.Contains("InAppUpdates: Error, OnlineTime: Disabled", (string)CrashKey("kt-errors")!);
        Assert.Equal(InOrder.Length, Started(game).Length);
    }

    [Fact]
    public void Without_purchases_there_is_no_market_and_vip_counts_as_off()
    {
        // The three switches act differently: NativeMarket becomes Disabled, whereas Sharing ends
        // up Ready although it is off. VIP is on, yet without purchases its instance is not even
        // created.
        using var game = Launch(app => (app.IAPEnabled, app.VipEnabled, app.SharingEnabled) = (false, true, false));
        game.RunUntil(() => Driver.Initialized);
        Assert.Equal((ModuleStatus.Disabled, ModuleStatus.Ready), (
            Driver.Modules["NativeMarket"].GetStatus(), Driver.Modules["Sharing"].GetStatus()));
        Assert.Null(VipStatus.UnsafeInstance);
    }

    [Fact]
    public void A_second_start_repeats_only_what_is_not_ready()
    {
        using var game = Launch();
        var (good, bad) = (0, 0);
        Replace("InAppUpdates", () => good++);
        Replace("OnlineTime", () => throw new IOException((++bad).ToString()));
        Driver.Initialize();
        game.RunUntil(() => Driver.Initialized);
        Driver.Initialize();
        // Runs for a fixed time instead of waiting for Initialized, which the first start has
        // already set. Afterwards the good module has run once and the failing one twice.
        game.Run(0.5);
        Assert.Equal((1, 2), (good, bad));
        Assert.NotEmpty(game.Errors);
    }

    [Fact]
    public void Without_a_configuration_the_game_begins_without_the_library()
    {
        using var game = Launch(platform: Platform.Editor);
        game.RunUntil(() => Driver.CanProceedToGameplay);
        // The failure is kept in Exception and logged, and the game may proceed although
        // Initialized stays false. Otherwise a player would be stuck at the start.
        Assert.IsType<InvalidOperationException>(Driver.Exception);
        Assert.Contains(game.Errors, error => error.Exception == Driver.Exception);
        Assert.False(Driver.Initialized);
    }

    [Fact]
    public void Crash_reports_say_which_versions_run_here()
    {
        using var game = Launch();
        game.RunUntil(() => Driver.AsyncInitialized);
        game.Frame();
        Assert.Equal(("1.0.0", "FirstLaunch"), (CrashKey("kt-version"), CrashKey("kt-launch")));
        Assert.Contains(
            Device.Current.Calls.Named("SetUserProperty"), call => call.Arguments is ["first_install_version", "1.0.0"]);
        Assert.Equal(1, BuildNumber.GetBuildNumber());
    }

    [Fact]
    public void A_build_without_its_notes_has_no_version_and_number_0()
    {
        // Pointing the asset folder at the data folder leaves the version file and the build
        // number nowhere to be found.
        using var game = new TestGame(
            change: setup => setup with { App = setup.App with { AssetFolder = setup.App.DataFolder } });
        Assert.Equal(("", false), (Ostrel.Versioning.Version.Get(), Ostrel.Versioning.Version.IsValid));
        Assert.Equal("Can't Read Ostrel Version File", Assert.Single(game.Messages).Text);
        // Reading the number twice logs a single error. The version, in contrast, is looked up
        // again after a failure, so the file written below is found and its line break trimmed.
        Assert.Equal((0, 0), (BuildNumber.GetBuildNumber(), BuildNumber.GetBuildNumber()));
        Assert.Single(game.Errors);
        File.WriteAllText(Path.Combine(game.DataFolder, "ostrel-version.txt"), "2.1\n");
        Assert.Equal("2.1", Ostrel.Versioning.Version.Get());
    }
}
