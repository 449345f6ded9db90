using Engine;

namespace Ostrel;

/// <summary>
/// Starts the library: creates the modules, waits for the back end, then gives each module its start step, one after
/// the other. A module that fails is logged and reported, and the next one starts. Also holds the gate to play.
/// </summary>
public sealed class OstrelInitializer : SingletonComponent<OstrelInitializer>
{
    private const string VersionKey = "kt-version";
    private const string LaunchTypeKey = "kt-launch";
    private const string ModulesKey = "kt-errors";
    private const string FirstInstallVersionKey = "first_install_version";

    private OstrelConfig? config;

    /// <summary>Its routines run on this component, so it outlives the scene in which it starts.</summary>
    public OstrelInitializer() => DontDestroyOnSceneLoad = true;

    public bool InitializeOnAwake { get; set; } = true;

    public bool ModulesCollected { get; private set; }

    /// <summary>Whether the modules that play needs have had their start step.</summary>
    public bool Initialized { get; private set; }

    /// <summary>Whether all modules have.</summary>
    public bool AsyncInitialized { get; private set; }

    /// <summary>What has kept the modules from being collected.</summary>
    public Exception? Exception { get; private set; }

    /// <summary>The modules by name, in the order in which they start.</summary>
    public OrderedDictionary<string, ModuleInfo> Modules { get; } = [];

    /// <summary>Those that start after <see cref="Initialized"/>.</summary>
    public OrderedDictionary<string, ModuleInfo> AsynchronousModules { get; } = [];

    public OrderedDictionary<string, ModuleInfo> AllModules => new(Modules.Concat(AsynchronousModules));

    /// <summary>Whether play may begin.</summary>
    public bool CanProceedToGameplay =>
        FirebaseCore.Instance is { IsReady: true, CanProceedToGameplay: true }
        && ConsentManager.Instance.CanProceedToGameplay;

    public event Action? OnInitialized;

    public event Action? OnAsyncInitialized;

    protected override void OnAwake()
    {
        Game.FrameRate = 60;
        config = OstrelConfig.Instance;
        if (config is null)
        {
            Debug.LogError("No config file for Ostrel was found in Resources");
        }
        OnInitialized += ZenDeskManager.Instance.Initialise;
        if (InitializeOnAwake)
        {
            CollectModules();
            Initialize();
            Debug.LogBreadcrumb(this);
        }
    }

    /// <summary>Lists the modules, once. A failure is logged and kept in <see cref="Exception"/>: the game can begin
    /// without the library's modules.</summary>
    public void CollectModules()
    {
        if (ModulesCollected)
        {
            return;
        }
        try
        {
            var app = AppDeclinationManager.AppDeclination
                ?? throw new InvalidOperationException("The app has no configuration for this platform");
            foreach (var module in ModuleTable.Create(app, config))
            {
                var list = module.CanStartLate && app.EnableAsynchronousInitialization ? AsynchronousModules : Modules;
                list.Add(module.Name, module);
            }
        }
        catch (Exception exception)
        {
            Exception = exception;
            Debug.LogException(exception);
            return;
        }
        ModulesCollected = true;
        Debug.LogBreadcrumb(this);
    }

    /// <summary>Starts the library. When it is called again before the first run is over, that run and the new one both
    /// walk the modules, and each skips those that are ready.</summary>
    public void Initialize()
    {
        foreach (var module in AllModules.Values.Where(module => module.Instance is null))
        {
            try
            {
                module.Instance = module.CreateInstance?.Invoke();
            }
            catch (Exception exception)
            {
                NoteFailure(module, exception);
            }
        }
        StartRoutine(InitializeRoutine());
        StartRoutine(AskForTracking());
    }

    /// <summary>Tells crash reporting and analytics which versions run here.</summary>
    public static void SetCustomFirebaseInfo()
    {
        var version = Versioning.Version.Get();
        var crashes = FirebaseCrashlytics.Instance;
        crashes.LogAsync("KT v" + version).FireAndForget();
        crashes.SetCustomKeyAsync(VersionKey, version).FireAndForget();
        crashes.LogAsync(InstallationInfo.InfoString).FireAndForget();
        crashes.SetCustomKeyAsync(LaunchTypeKey, InstallationInfo.LaunchType.ToString()).FireAndForget();
        if (InstallationInfo.VersionHistory is [var first, ..])
        {
            FirebaseAnalytics.Instance.SetUserPropertyAsync(FirstInstallVersionKey, first.ToString()).FireAndForget();
        }
    }

    private IEnumerator<Wait?> InitializeRoutine()
    {
        if (Initialized)
        {
            yield break;
        }
        while (!FirebaseCore.Instance.IsReady)
        {
            yield return null;
        }
        CollectModules();
        if (!ModulesCollected)
        {
            yield break;
        }

        StartAll(Modules);
        Initialized = true;
        Game.Log.Guard(OnInitialized);
        StartAll(AsynchronousModules);
        AsyncInitialized = true;
        Game.Log.Guard(OnAsyncInitialized);

        Debug.LogBreadcrumb(this);
        SetCustomFirebaseInfo();
        var notReady = AllModules.Values.Where(module => module.GetStatus() != ModuleStatus.Ready)
            .Select(module => $"{module.Name}: {module.GetStatus()}").ToArray();
        if (notReady.Length > 0)
        {
            FirebaseCrashlytics.Instance.SetCustomKeyAsync(ModulesKey, string.Join(", ", notReady)).FireAndForget();
        }
    }

    private static void StartAll(OrderedDictionary<string, ModuleInfo> modules)
    {
        foreach (var module in modules.Values)
        {
            if (module.GetStatus() is not (ModuleStatus.Ready or ModuleStatus.Disabled))
            {
                Start(module);
                Debug.Log($"{module.Name}: {module.GetStatus()}");
            }
        }
    }

    private static void Start(ModuleInfo module)
    {
        module.InitializingStatus = ModuleStatus.Initializing;
        Debug.Log("InitializeModule " + module.Name);
        if (module.Instance is { } instance)
        {
            module.StatusProvider ??= () => instance;
        }
        try
        {
            module.Initialize();
            module.InitializingStatus = ModuleStatus.Ready;
        }
        catch (DisableModuleException)
        {
            module.InitializingStatus = ModuleStatus.Disabled;
        }
        catch (Exception exception)
        {
            NoteFailure(module, exception);
        }
    }

    /// <summary>Crash reporting hears only the module's name.</summary>
    private static void NoteFailure(ModuleInfo module, Exception exception)
    {
        module.InitializingStatus = ModuleStatus.Error;
        module.InitializingException = exception;
        Debug.LogError(
            $"{module.Name} initialization error: {exception.Message} \n StackTrace {exception.StackTrace}");
        Debug.LogException(exception);
        var report = new HandledException(new InitializeModuleException(module.Name + " initialization"), null);
        FirebaseCrashlytics.Instance.LogExceptionAsync(report).FireAndForget();
    }

    private static IEnumerator<Wait?> AskForTracking()
    {
        while (!ConsentManager.Instance.CanProceedToGameplay)
        {
            yield return null;
        }
        AttManager.Instance.TryShowPopup();
    }
}
