using System.Globalization;
using System.Text;
using Engine;
using Ostrel.CustomEvents;

namespace Ostrel;

/// <summary>
/// Counts what a player does over a lifetime, and sends the event of each of the studio's rules once, when its numbers
/// are reached. An event's name is first waiting, then sent; in either state its rule is forgotten.
/// </summary>
public sealed partial class CustomEventLib
    : Module<CustomEventLib>, ICustomEventLib, ICustomEventLibDebug, ICustomEventLibIosMig
{
    public const string RemoteConfigKey = "custom_events_config";
    public const int CheckTriggersIntervalSeconds = 60;

    private readonly StringBuilder _log = new();
    private RemoteConfiguration? _configuration;
    private IRemoteConfig _remoteConfig = null!;
    private ICustomEventLibDataProvider? _dataProvider;
    private bool _inited;

    public ICustomEventLibFrameworks? Frameworks { get; private set; }

    public int NumDaysSinceInstallation => _data.NumDaysSinceInstallation;
    public long TotalDailySessions => _data.TotalDailySessions;
    public long TotalMinutesPlayed => _data.TotalMinutesPlayed;
    public long NumSessionsPlayedSinceInstallation => _data.NumSessionsPlayedSinceInstallation;
    public long TotalStartGame => _data.TotalStartGame;
    public long TotalEndGame => _data.TotalEndGame;
    public float InterstitialRatio => _dataProvider?.InterstitialRatio ?? 0;
    public float AllAdsRatio => _dataProvider?.AllAdsRatio ?? 0;
    public long CumulativeLtv => _dataProvider?.CumulativeLtv ?? 0;

    /// <summary>What is stored; a record of its own from the first use on, so that nobody counts into an empty
    /// one.</summary>
    private Data _data
    {
        get => field ??= LoadData() ?? new Data();
        set;
    }

    private List<ComposedRule> Rules => _configuration?.Conditions ?? [];

    public void Initialize(
        IRemoteConfig remoteConfig, ICustomEventLibDataProvider dataProvider, ICustomEventLibFrameworks frameworks,
        IEventManager eventManager)
    {
        if (_inited)
        {
            return;
        }
        (_remoteConfig, _dataProvider, Frameworks) = (remoteConfig, dataProvider, frameworks);
        Load();
        remoteConfig.AfterFirstFetch(() => remoteConfig.Follow(ApplyConfiguration));
        eventManager.GameRoundFinished += (_, _) => IncreaseEvent(CustomEventTrigger.EndGame, 1, checkEvents: true);
        eventManager.GameRoundStarted += _ => IncreaseEvent(CustomEventTrigger.StartGame, 1, checkEvents: true);
        var carrier = new SceneObject("CustomEventLib - ValueTracker");
        carrier.KeepAcrossScenes();
        carrier.Add<PlaytimeTracker>(tracker => tracker.Initialize(this));
        StartRoutine(CheckRegularly());
        _inited = true;
        FirebaseCrashlytics.Instance.LogAsync("Cel init").FireAndForget();
        RegisterSession();
    }

    public void IncreasePlaytime(int seconds) =>
        IncreaseEvent(CustomEventTrigger.SecondsPlayed, seconds, checkEvents: false);

    public void IncreaseEventDebug(CustomEventTrigger trigger, int amount, bool check) =>
        IncreaseEvent(trigger, amount, check);

    public void IncreaseEvent(CustomEventTrigger trigger, int amount, bool checkEvents)
    {
        _log.AppendLine(CultureInfo.InvariantCulture,
            $"IncreaseEvent: {trigger} amount {amount} Time {Game.Time.RealNow}");
        _data.Events[trigger] = _data.Events.GetValueOrDefault(trigger) + amount;
        Save();
        if (checkEvents)
        {
            CheckTriggers();
        }
    }

    /// <summary>Tests every rule, and sends what waits if it can be sent.</summary>
    public void CheckTriggers()
    {
        ForgetFiredRules();
        LogCounters();
        var passed = Rules.FindAll(rule => rule.Check(this));
        foreach (var name in passed.Select(rule => rule.Name!).Except(_data.WaitingToBeSentEvents).ToArray())
        {
            _data.WaitingToBeSentEvents.Add(name);
            Log("Add to awaiting list: " + name);
        }
        if (passed.Count > 0)
        {
            Save();
            ForgetFiredRules();
        }
        SendAwaitingEvents();
        LogRules();
        Debug.Log($"CEL {_log}");
        _log.Clear();
    }

    /// <summary>None until the studio's rules are known.</summary>
    public RemoteConfiguration? GetConfig() => _configuration;

    private void ApplyConfiguration()
    {
        _configuration = RemoteConfiguration.Read(_remoteConfig, RemoteConfigKey);
        ApplyConfigToData(_data, _configuration);
        Save();
        CheckTriggers();
    }

    private void ForgetFiredRules()
    {
        RemoveTriggeredConditions(Rules, _data.WaitingToBeSentEvents);
        RemoveTriggeredConditions(Rules, _data.TriggeredConditions);
    }

    /// <summary>The disk knows of an event before it goes out: not even an app that is killed now sends it
    /// again.</summary>
    private void SendAwaitingEvents()
    {
        if (_data.WaitingToBeSentEvents.Count == 0 || Frameworks is not { AreFrameworksReady: true })
        {
            return;
        }
        var names = _data.WaitingToBeSentEvents.Except(_data.TriggeredConditions).ToArray();
        _data.TriggeredConditions.AddRange(names);
        _data.WaitingToBeSentEvents.Clear();
        Save();
        DataCache.Storage.Save();
        foreach (var name in names)
        {
            Log("Send event: " + name);
            try
            {
                Frameworks.SendEvent(name);
            }
            catch (Exception exception)
            {
                Debug.LogError($"[CEL] F. e {name} {exception}");
            }
        }
    }

    /// <summary>Two days count as one when only their years differ.</summary>
    private void RegisterSession()
    {
        var (now, last) = (CurrentDateTime, _data.DailySessionTimeStamp);
        if ((now.Day, now.Month) != (last.Day, last.Month))
        {
            _data.DailySessionTimeStamp = now;
            IncreaseEvent(CustomEventTrigger.DailySession, 1, checkEvents: true);
        }
        IncreaseEvent(CustomEventTrigger.StartSession, 1, checkEvents: true);
        // A launch counts, however it ends.
        DataCache.Storage.Save();
    }

    private IEnumerator<Wait?> CheckRegularly()
    {
        var pause = Wait.RealSeconds(CheckTriggersIntervalSeconds);
        while (true)
        {
            yield return pause;
            if (Game.HasFocus)
            {
                CheckTriggers();
            }
        }
    }

    private void LogCounters() => _log.AppendLine(CultureInfo.InvariantCulture, $"""
        EventCounters:
        TotalMinutesPlayed {TotalMinutesPlayed}
        TotalDailySessions {TotalDailySessions}
        NumSessionsPlayedSinceInstallation {NumSessionsPlayedSinceInstallation}
        TotalEndGame {TotalEndGame}
        NumDaysSinceInstallation {NumDaysSinceInstallation}
        InterstitialRatio {InterstitialRatio}
        AllAdsRatio {AllAdsRatio}
        """);

    private void LogRules()
    {
        LogNames("Untriggered", Rules.ConvertAll(rule => rule.Name!));
        LogNames("Pending", _data.WaitingToBeSentEvents);
        LogNames("Triggered", _data.TriggeredConditions);
        _log.Append("Application.isFocused: ").Append(Game.HasFocus);

        void LogNames(string state, List<string> names) => _log
            .AppendLine(CultureInfo.InvariantCulture, $"{state} Conditions {names.Count}:")
            .AppendJoin("", names.Select(name => name + Environment.NewLine));
    }
}

/// <summary>Lets developers move the counters.</summary>
public interface ICustomEventLibDebug
{
    void IncreaseEventDebug(CustomEventTrigger trigger, int amount, bool check);
}

/// <summary>What the custom events ask about advertisements.</summary>
public interface ICustomEventLibDataProvider
{
    /// <summary>Shown interstitials for each one that was wanted.</summary>
    float InterstitialRatio { get; }

    float AllAdsRatio { get; }

    /// <summary>Revenue so far, in millionths.</summary>
    long CumulativeLtv { get; }
}

/// <summary>What is counted over a player's lifetime. Stored records know the names, remote rules the numbers.</summary>
public enum CustomEventTrigger
{
    StartGame = 0,
    EndGame = 1,
    Interstitial = 2,
    StartSession = 3,

    /// <summary>A day with a session.</summary>
    DailySession = 4,

    SecondsPlayed = 5,
}
