/*
 * Runs the start of the phone's services as one sequence: a dependency check, then crash reports,
 * analytics, remote config and installations, each awaited before the next begins. Initialize
 * launches that sequence without waiting for it, while AfterSceneLoad polls the ready flag and
 * then puts a FirebaseCoreComponent into the scene, so the two hooks may run in either order. A
 * failed check or step is logged, and the sequence goes on.
 */
using Engine;
using Phone;

namespace Ostrel;

public sealed class FirebaseCore : IFirebaseCore
{
    /// <summary>The quietest.</summary>
    public const int ProductionLogLevel = 5;

    public const int DevelopmentLogLevel = 1;

    private const int AwaitReadyMillisecondsDelay = 100;

    /// <summary>The player waits behind the title.</summary>
    private const double SecondsToCheck = 7;

    private static readonly AppValue<IFirebaseCore> Running = new(() => new FirebaseCore());

    private readonly IAppsflyerRemoteConfigMediator _remoteConfigMediator = new AppsflyerRemoteConfigMediator();
    /// <summary>
    /// Volatile because pollers on other threads may read it: they see the change without a lock.
    /// </summary>
    private volatile bool _isReady;

    private FirebaseCore()
    {
    }

    public static IFirebaseCore Instance => Running.Value;

    public bool IsReady => _isReady;

    public bool CanProceedToGameplay => _remoteConfigMediator.CanProceedToGameplay;

    /// <summary>Start hook.</summary>
    public static void Initialize() => Instance.InitializeAsync().FireAndForget();

    /// <summary>Start hook: crash reports follow the state of the app from its first scene on.</summary>
    public static void AfterSceneLoad() => CreateComponent().FireAndForget();

    public async Task InitializeAsync()
    {
        FirebaseApp.SetLogLevel(Native.IsEditor || Debug.isDebugBuild ? DevelopmentLogLevel : ProductionLogLevel);
        await CheckDependencies();
        // Reached after a failed check too, since CheckDependencies turns exceptions into a log
        // line. It stands before the steps below because FirebaseCrashlytics counts as ready once
        // it holds a core whose flag is set.
        _isReady = true;
        await Try(() => FirebaseCrashlytics.Instance.InitializeAsync(this));
        await Try(() => FirebaseAnalytics.Instance.Initialize(this));
        await Try(() => _remoteConfigMediator.InitializeRemoteConfigAsync(
            RemoteConfig.Instance, FirebaseAnalytics.Instance, EventManager.Instance));
        // Fetching the token waits for a network without a limit. As the last step, it holds up no
        // other service.
        await Try(FirebaseInstallations.Instance.InitializeAsync);
    }

    /// <summary>The game goes on without what is missing.</summary>
    private static async Task CheckDependencies()
    {
        string problem;
        try
        {
            var status = await FirebaseApp.CheckAndFixDependenciesAsync().Within(SecondsToCheck);
            if (status == DependencyStatus.Available)
            {
                return;
            }
            problem = status.ToString();
        }
        catch (Exception exception)
        {
            problem = exception.Message;
        }
        Debug.Log($"[Firebase Core] Could not resolve all Firebase dependencies: {problem}");
    }

    /// <summary>A service that does not start keeps no other from starting.</summary>
    private static async Task Try(Func<Task> step)
    {
        try
        {
            // Awaited inside the try, so that a step that throws at once and one whose task fails
            // later both end in the catch.
            await step();
        }
        catch (Exception exception)
        {
            Debug.LogException(exception);
        }
    }

    private static async Task CreateComponent()
    {
        await Polling.Until(() => Instance.IsReady, AwaitReadyMillisecondsDelay);
        var carrier = new SceneObject("FirebaseCore - Component");
        // The component exists for a moment without its core. Its first routine allows for that by
        // waiting while the field is null.
        carrier.Add<FirebaseCoreComponent>().SetDependency(Instance);
        carrier.KeepAcrossScenes();
    }
}
