using System.Globalization;
using Engine;

namespace Ostrel;

/// <summary>Offers the player a newer version of the app, a few times at most, and installs it in a calm
/// moment.</summary>
public sealed class InAppUpdateController : Module<InAppUpdateController>
{
    public const string LastUpdateDetectedDateKey = "InAppUpdates-LastUpdateDetectedDate";
    public const string LastCheckedVersionKey = "InAppUpdates-LastCheckedVersion";

    private const string RemoteConfigKey = "InAppUpdatesConfig";

    /// <summary>Ahead of everything else that waits for a calm moment.</summary>
    private const int DistractionPriority = int.MaxValue;

    private InAppUpdateStrategy _inAppUpdateStrategy = null!;

    /// <summary>The store; none while updates are switched off.</summary>
    public IPlatform? Platform { get; private set; }

    /// <summary>When the version that the store offers was first seen; now when that is not known.</summary>
    public DateTime LastUpdateDetectedDate => FindDetectedDate() ?? Now;

    /// <summary>How many whole days ago that was; none when it is not known.</summary>
    public int? DaysSinceDetection => (Now - FindDetectedDate())?.Days;

    public int? LastCheckedVersion =>
        Game.Preferences.Has(LastCheckedVersionKey) ? Game.Preferences.GetInt(LastCheckedVersionKey) : null;

    private static DateTime Now => Game.Clock.GetUtcNow().UtcDateTime;

    public void Initialize(IRemoteConfig remoteConfig) => remoteConfig.Follow<InAppUpdateConfigData>(
        RemoteConfigKey, "IAU", Apply, onMissing: () => Status = ModuleStatus.Disabled);

    public void SaveData(int version)
    {
        Game.Preferences.SetInt(LastCheckedVersionKey, version);
        if (FindDetectedDate() is null)
        {
            Game.Preferences.SetText(LastUpdateDetectedDateKey, Now.ToString("O", CultureInfo.InvariantCulture));
        }
    }

    public void DeleteData()
    {
        Game.Preferences.Delete(LastUpdateDetectedDateKey);
        Game.Preferences.Delete(LastCheckedVersionKey);
        _inAppUpdateStrategy.DeleteData();
        Game.Preferences.FlushSoon();
    }

    private void Apply(InAppUpdateConfigData config)
    {
        if (!config.ShouldInitialize)
        {
            Status = ModuleStatus.Disabled;
        }
        else if (Status != ModuleStatus.Ready)
        {
            _inAppUpdateStrategy = new InAppUpdateStrategy(Game.Preferences, config.DaysToShow ?? []);
            _inAppUpdateStrategy.SetupData();
            StartPlatform();
            Status = ModuleStatus.Ready;
        }
    }

    /// <summary>Asks the store once, though the studio may switch the offers off and on again.</summary>
    private void StartPlatform()
    {
        if (Platform is null)
        {
            Platform = InAppUpdateImplFactory.CreateImplementation(this);
            Platform.OnUpdateApplied += DeleteData;
            Platform.OnCheckIfUpdateAvailable += OnCheckIfUpdateAvailable;
            Platform.OnUpdateDownloaded += OnUpdateDownloaded;
            Platform.CheckForUpdate();
        }
    }

    private void OnCheckIfUpdateAvailable(bool isAvailable, int newVersion)
    {
        if (!isAvailable)
        {
            DeleteData();
            return;
        }
        if (LastCheckedVersion < newVersion)
        {
            DeleteData();
        }
        SaveData(newVersion);
        var isTimeForOffer = _inAppUpdateStrategy.TryShowPopup((Now - LastUpdateDetectedDate).Days);
        Game.Preferences.FlushSoon();
        if (isTimeForOffer)
        {
            Platform!.HandleAvailableUpdate();
        }
    }

    private void OnUpdateDownloaded(UpdateState state)
    {
        if (state == UpdateState.Downloaded)
        {
            var events = EventManager.Instance;
            events.DequeueDistraction(Platform!.TryCompletePendingUpdate);
            events.EnqueueDistraction(Platform.TryCompletePendingUpdate, DistractionPriority);
        }
    }

    /// <summary>None when nothing is kept, or nothing that can be true.</summary>
    private static DateTime? FindDetectedDate() => DateTime.TryParseExact(
        Game.Preferences.GetText(LastUpdateDetectedDateKey), "O", CultureInfo.InvariantCulture,
        DateTimeStyles.RoundtripKind, out var date) && date <= Now ? date : null;
}

/// <summary>How the studio has newer versions offered.</summary>
public sealed class InAppUpdateConfigData
{
    public bool ShouldInitialize;

    /// <summary>Days between one offer of a version and the next, the first since it was first seen.</summary>
    public int[]? DaysToShow = [3, 7, 7];
}
