using Engine;
using Pellar;

namespace Ostrel;

/// <summary>Ties the publisher's library to this one. Whether that happens is settled once a launch: the remote switch
/// holds from the next one on.</summary>
public static class BrindleOstrelInitializer
{
    private const string InitializeKey = "BrindleInitializeKey";
    private const string EnvironmentKey = "BrindleEnvironmentKey";

    private static readonly AppValue<State> Running = new(() => new State());

    /// <summary>Makes the adapter of a game with a schema of its own, from the bus, the number of games that have ended
    /// and the two keys. The game sets it when its code is loaded.</summary>
    public static Func<IMediator<IBrindleEvent>, Func<float>, string, string, IBrindleAdapter>? SpecialBrindleSetup
    {
        get => Running.Value.SpecialBrindleSetup;
        set => Running.Value.SpecialBrindleSetup = value;
    }

    /// <summary>Whether the publisher hears of this launch.</summary>
    public static bool IsInitialized => Running.Value.Environment is not null;

    /// <summary>Which server hears of it.</summary>
    public static BrindleEnvironment Environment => Running.Value.Environment ?? default;

    /// <summary>The version of the publisher's library.</summary>
    public static System.Version Version => typeof(Brindle).Assembly.GetName().Version!;

    /// <summary>Start hook: makes the bus of the publisher's messages. It comes after the debug device is known, so
    /// that developers see the calls.</summary>
    public static void AfterAssembliesLoaded() =>
        MediatorLocator.TryRegister<IBrindleEvent>(throwIfExists: true, trackHistory: true);

    /// <summary>Start hook: from now on the publisher hears of the game.</summary>
    public static void AfterSceneLoad()
    {
        if (AppDeclinationManager.AppDeclination is not { } app)
        {
            return;
        }
        RemoteConfig.Instance.Follow<BrindleData>(BrindleData.RemoteConfigKey, "NOTAG", Keep, onMissing: Forget);
        if (!ShouldInitialize(app.BrindleMode))
        {
            return;
        }
        BrindleApp.Current = new BrindleApp
        {
            BundleId = app.BundleId,
            DeviceLanguage = GetLanguageCode(LocalizationController.DeviceLanguage),
            AnalyticsDomain = app.BrindleAnalyticsDomain,
            MetricsHost = app.BrindleMetricsHost,
        };
        var bus = MediatorLocator.Resolve<IBrindleEvent>()!;
        _ = new BrindleOstrelEventBridge(bus, EventManager.Instance);
        var environment = SelectEnvironment(app.BrindleEnvironment);
        var (apiKey, hmacKey) = environment == BrindleEnvironment.Staging
            ? (app.BrindleStagingApiKey, app.BrindleStagingHMacKey)
            : (app.BrindleProdApiKey, app.BrindleProdHMacKey);
        if (app.BrindleMode == BrindleMode.General)
        {
            _ = new BrindleGeneralAdapter(bus, GetCurrentLevelIndex, apiKey, hmacKey);
        }
        else
        {
            SpecialBrindleSetup?.Invoke(bus, GetCurrentLevelIndex, apiKey, hmacKey);
        }
        ExtendedInit(bus).FireAndForget();
        Running.Value.Environment = environment;
    }

    /// <summary>The publisher's codes are not quite ours.</summary>
    private static string GetLanguageCode(Language language) => language switch
    {
        Language.Unknown => "--",
        Language.SerboCroatian => "sr",
        Language.ChineseSimplified or Language.ChineseTraditional => "zh",
        _ => LanguageCodes.CodeOf(language) ?? "??",
    };

    private static bool ShouldInitialize(BrindleMode mode) =>
        mode != BrindleMode.None && (!DataCache.HasData(InitializeKey) || DataCache.GetInt(InitializeKey) == 1);

    private static BrindleEnvironment SelectEnvironment(BrindleEnvironment configured) =>
        !DataCache.HasData(EnvironmentKey) ? configured : DataCache.GetInt(EnvironmentKey) switch
        {
            0 => BrindleEnvironment.Staging,
            1 => BrindleEnvironment.Production,
            _ => configured,
        };

    private static void Keep(BrindleData data)
    {
        DataCache.SaveInt(InitializeKey, data.ShouldInitialize ? 1 : 0);
        DataCache.SaveInt(EnvironmentKey, data.IsProd ? 1 : 0);
    }

    private static void Forget()
    {
        DataCache.RemoveData(InitializeKey);
        DataCache.RemoveData(EnvironmentKey);
    }

    private static async Task ExtendedInit(IMediator<IBrindleEvent> bus)
    {
        await RemoteConfig.Instance.IsReadyAsync(RemoteConfig.AwaitReadyTime);
        bus.Raise(new BrindleGeneralClientInitExtended(Read("ab_test_name"), Read("variation_id")));

        static string Read(string key) => RemoteConfig.Instance.GetString(key) switch
        {
            "" => "default",
            ['"', .. var quoted, '"'] => quoted,
            var text => text,
        };
    }

    private static float GetCurrentLevelIndex() => CustomEventLib.Instance?.TotalEndGame ?? 0;

    private sealed class State
    {
        public Func<IMediator<IBrindleEvent>, Func<float>, string, string, IBrindleAdapter>? SpecialBrindleSetup;
        public BrindleEnvironment? Environment;
    }
}

/// <summary>Whether and where the publisher hears of the game, from the next launch on.</summary>
public sealed class BrindleData
{
    public const string RemoteConfigKey = "BrindleData";

    public bool ShouldInitialize = true;

    /// <summary>The production server, not the one for trials.</summary>
    public bool IsProd = true;
}
