using System.Text.Json.Serialization;
using Engine;

namespace Ostrel.OldHVCustomEvents;

/// <summary>A rule of the old files.</summary>
public sealed class HVComposedRule
{
    public string name = "";
    public List<ListOfHVRule> conditions = [];
    public HVRule limit = new();
}

public sealed class ListOfHVRule
{
    public List<HVRule> values = [];
}

public sealed class HVRule
{
    public HVMetric metric;
    public float minValue = -1;
    public float maxValue = -1;
}

/// <summary>Each has the number of the <see cref="CustomEvents.Metric"/> that took its place.</summary>
public enum HVMetric
{
    LAUNCH_DAYS = 0,
    MINUTES_PLAYED = 1,
    LAUNCHES = 2,
    END_GAME_SCREEN = 3,
    INTERSTITIAL_RATIO = 4,
    ALL_ADS_RATIO = 5,
    DAYS_AFTER_INSTALL = 6,
}

/// <summary>The counters of the old files. The numbers of <see cref="CustomEventTrigger"/> differ.</summary>
public enum HVCustomEventTriggerType
{
    ENDGAME = 0,
    INTERSTITIAL = 1,
    STARTSESSION = 2,
    DAILYSESSION = 3,
    SECONDSPLAYED = 4,
}

/// <summary>The keys of the old preferences. Dates are texts in the form of the player's language, in local
/// time.</summary>
public enum HVCustomPrefsPaths
{
    /// <summary>When the app was installed.</summary>
    PrefsTimeDayInstallationCustomEvents = 0,

    /// <summary>Never filled.</summary>
    PrefsTotalTimePlayed = 1,

    PrefsStartSessionTimeStamp = 2,

    /// <summary>When the last day of play was counted.</summary>
    PrefsDailySessionTimeStamp = 3,
}

/// <summary>A map as the old files hold it: keys and values in two lists of one order.</summary>
public sealed class SerializableDictionary<TKey, TValue> : IJsonHooks where TKey : notnull
{
    public List<TKey> keys = [];
    public List<TValue> values = [];

    [JsonIgnore]
    public OrderedDictionary<TKey, TValue> Map { get; private set; } = [];

    public void OnBeforeSerialize() => (keys, values) = ([.. Map.Keys], [.. Map.Values]);

    /// <summary>Refuses lists of unequal length, and keys that occur twice.</summary>
    public void OnAfterDeserialize()
    {
        if (keys.Count != values.Count)
        {
            throw new InvalidOperationException($"{keys.Count} keys do not fit {values.Count} values");
        }
        Map = [];
        foreach (var (key, value) in keys.Zip(values))
        {
            Map.Add(key, value);
        }
    }
}
