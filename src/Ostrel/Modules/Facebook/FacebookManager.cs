using System.Text.Json.Serialization;
using Engine;
using Phone;

namespace Ostrel;

/// <summary>The one door through which the app's events go to the social network: each frame hands over what has been
/// logged since the last one. Also lets the network track only players who have agreed to that.</summary>
public sealed class FacebookManager : Component, IModuleStatus
{
    public const int CurrentVersion = 1;
    public const string VersionPrefs = "facebook_manager_data_version";
    public const string DataId = "facebook_manager_data";

    /// <summary>After so many seconds the service gets once more what it has refused.</summary>
    public const double SecondsBetweenTries = 60;

    /// <summary>Analytics wait for the service. It may still start later.</summary>
    private const double SecondsToStart = 10;

    /// <summary>A service that takes nothing at all must not fill the disk.</summary>
    private const int MostRefused = 500;

    private static readonly AppValue<FacebookManager?> Created = new();

    private readonly List<Event> queue = [];
    private readonly List<Event> refused = [];
    private double nextTry;

    public static FacebookManager? Instance => Created.Value;

    public ModuleStatus Status { get; private set; }

    public static FacebookManager CreateInstance()
    {
        if (Instance is null)
        {
            var carrier = new SceneObject("Ostrel - FacebookManager");
            carrier.KeepAcrossScenes();
            Created.Value = carrier.Add<FacebookManager>();
        }
        return Instance!;
    }

    /// <summary>Starts the service; later calls do nothing.</summary>
    public void Initialize()
    {
        if (Status != ModuleStatus.WaitingInitialization)
        {
            return;
        }
        Status = ModuleStatus.Initializing;
        if (FacebookSdk.IsInitialized)
        {
            TakeUpService();
        }
        else
        {
            var app = AppDeclinationManager.AppDeclination;
            var options = new FacebookOptions
            {
                AppId = app?.FacebookAppId ?? "",
                ClientToken = app?.FacebookClientToken ?? "",
            };
            if (Services.Tell(() => FacebookSdk.Initialize(options, OnServiceAnswered)))
            {
                StartRoutine(WatchTime());
            }
            else
            {
                Status = ModuleStatus.Error;
            }
        }
        LoadData();
    }

    /// <summary>For the main thread.</summary>
    public void LogAppEvent(string eventName) => LogAppEvent(eventName, null);

    /// <inheritdoc cref="LogAppEvent(string)"/>
    public void LogAppEvent(string eventName, Dictionary<string, object>? parameters) =>
        queue.Add(new Event { Name = eventName, Parameters = parameters });

    protected override void OnFrame()
    {
        if (refused.Count > 0 && Game.Time.RealNow >= nextTry)
        {
            queue.AddRange(refused);
            refused.Clear();
        }
        if (queue.Count > 0)
        {
            queue.ForEach(Pass);
            queue.Clear();
            SaveData();
        }
    }

    /// <summary>An event that the service refuses keeps no other back.</summary>
    private void Pass(Event passed)
    {
        if (!Services.Tell(() => FacebookSdk.LogAppEvent(passed.Name, passed.ValueToSum, passed.Parameters)))
        {
            nextTry = Game.Time.RealNow + SecondsBetweenTries;
            if (refused.Count < MostRefused)
            {
                refused.Add(passed);
            }
        }
    }

    private IEnumerator<Wait?> WatchTime()
    {
        yield return Wait.RealSeconds(SecondsToStart);
        if (Status == ModuleStatus.Initializing)
        {
            Debug.LogWarning("Facebook has not started in time");
            Status = ModuleStatus.Error;
        }
    }

    private void OnServiceAnswered()
    {
        if (FacebookSdk.IsInitialized)
        {
            TakeUpService();
            Services.Tell(() => FacebookSdk.SetAutoLogAppEventsEnabled(true));
        }
        else
        {
            Status = ModuleStatus.Error;
            FirebaseCrashlytics.Instance.LogExceptionAsync(new FacebookInitFailureException()).FireAndForget();
        }
    }

    private void TakeUpService()
    {
        Services.Tell(() => FacebookSdk.ActivateApp());
        Status = ModuleStatus.Ready;
        FirebaseCrashlytics.Instance.LogAsync("FB init SUCCESS").FireAndForget();
        FollowConsent();
        ConsentManager.Instance.OnAdsConsentChanged +=
            static () => ThreadManager.Instance.RunOnMainThread(FollowConsent);
    }

    private static void FollowConsent()
    {
        var isGiven = ConsentManager.Instance.Ads.IsConsentGiven;
        Services.Tell(() => FacebookSdk.SetAdvertiserTrackingEnabled(isGiven));
        Services.Tell(() => FacebookSdk.SetAdvertiserIdCollectionEnabled(isGiven));
    }

    private void LoadData()
    {
        var hadData = DataCache.HasData(DataId);
        if (DataCache.LoadDataOrNone<Data>(DataId) is { } stored)
        {
            // A damaged queue may hold gaps.
            queue.InsertRange(0, stored.EventsQueue.OfType<Event>());
        }
        else if (hadData)
        {
            FirebaseCrashlytics.Instance.LogExceptionAsync(new FacebookLoadDataFailureException()).FireAndForget();
        }
    }

    private void SaveData()
    {
        DataCache.SaveInt(VersionPrefs, CurrentVersion);
        DataCache.SaveData(DataId, new Data { EventsQueue = refused }, storeId: true);
    }

    /// <summary>What waits for the next launch.</summary>
    public sealed class Data
    {
        [JsonRequired]
        public List<Event> EventsQueue = [];
    }

    public sealed class Event
    {
        public string Name = "";

        /// <summary>What the network adds up over all events of this name.</summary>
        public float? ValueToSum;

        /// <summary>Texts and numbers by name.</summary>
        public Dictionary<string, object>? Parameters;
    }
}

/// <summary>Tells crash reporting that the stored events could not be read.</summary>
public sealed class FacebookLoadDataFailureException : Exception;

/// <summary>Tells crash reporting that the service did not start.</summary>
public sealed class FacebookInitFailureException : Exception;
