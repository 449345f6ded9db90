using System.Text.Json;
using Engine;
using Ostrel.CustomEvents;

namespace Ostrel;

/// <summary>What is kept of the player, and how the studio's rules are held against it.</summary>
public sealed partial class CustomEventLib
{
    public const int CurrentVersion = 1;
    public const string VersionPrefs = "custom_event_lib_version";
    public const string DataId = "custom_event_lib_data";

    /// <summary>No service takes longer names.</summary>
    public const int RuleNameMaxLength = 40;

    public static DateTime CurrentDateTime => Game.Current.Clock.GetUtcNow().UtcDateTime;

    public static bool HasCustomEventsData => DataCache.HasData(DataId);

    /// <summary>The version of what is stored; none when nothing is.</summary>
    public static int? GetStoredVersion() => DataCache.HasData(VersionPrefs) ? DataCache.GetInt(VersionPrefs) : null;

    /// <summary>The stored record, mended when a part of it cannot be read; none when there is none.</summary>
    public static Data? LoadData()
    {
        try
        {
            return DataCache.LoadData<Data>(DataId);
        }
        catch (Exception exception) when (exception is JsonException or FormatException)
        {
            FirebaseCrashlytics.Instance.LogAsync("CEL data fixed when deserializing").FireAndForget();
            return InvalidDataFixer.FixData(DataId);
        }
    }

    public static void SaveData(Data data)
    {
        DataCache.SaveInt(VersionPrefs, CurrentVersion);
        DataCache.SaveData(DataId, data, storeId: true);
    }

    public static void ClearData()
    {
        DataCache.RemoveData(VersionPrefs);
        DataCache.RemoveData(DataId);
    }

    /// <summary>A name that is too long loses one letter more than it must: stored names have been cut like
    /// this.</summary>
    public static string? ValidateConditionName(string? name) =>
        name?.Length > RuleNameMaxLength ? name[..(RuleNameMaxLength - 1)] : name;

    /// <summary>Leaves only rules whose event is neither waiting nor sent.</summary>
    public static void ApplyConfigToData(Data data, RemoteConfiguration configuration)
    {
        configuration.Conditions.ForEach(rule => rule.Name = ValidateConditionName(rule.Name));
        RemoveTriggeredConditions(configuration.Conditions, data.WaitingToBeSentEvents);
        RemoveTriggeredConditions(configuration.Conditions, data.TriggeredConditions);
    }

    /// <summary>Returns how many rules had one of these names.</summary>
    public static int RemoveTriggeredConditions(List<ComposedRule> rules, List<string> names) =>
        rules.RemoveAll(rule => names.Contains(rule.Name!));

    internal static void Log(string message) => Debug.Log("[CEL] " + message);

    public Data GetData() => _data;

    public void SetData(Data data) => _data = data;

    public void Load() => _data = LoadData() ?? new Data();

    public void Save() => SaveData(_data);

    /// <summary>What is kept between launches.</summary>
    public sealed class Data : IJsonHooks
    {
        public List<string> WaitingToBeSentEvents = [];

        /// <summary>The names of events that are never sent again.</summary>
        public List<string> TriggeredConditions = [];

        public Dictionary<CustomEventTrigger, long> Events = [];
        public DateTime InstalationDate = CurrentDateTime;

        /// <summary>When the last new day of play was counted.</summary>
        public DateTime DailySessionTimeStamp = CurrentDateTime;

        /// <summary>The day of the first start counts.</summary>
        public Data() => Events[CustomEventTrigger.DailySession] = 1;

        /// <summary>None when the clock was set back to before the installation.</summary>
        public int NumDaysSinceInstallation =>
            Math.Max(0, (int)(CurrentDateTime - InstalationDate.ToUniversalTime()).TotalDays);

        public long TotalDailySessions => Count(CustomEventTrigger.DailySession);
        public long TotalMinutesPlayed => Count(CustomEventTrigger.SecondsPlayed) / 60;
        public long NumSessionsPlayedSinceInstallation => Count(CustomEventTrigger.StartSession);
        public long TotalStartGame => Count(CustomEventTrigger.StartGame);
        public long TotalEndGame => Count(CustomEventTrigger.EndGame);

        void IJsonHooks.OnAfterDeserialize()
        {
            if (WaitingToBeSentEvents is null || TriggeredConditions is null || Events is null)
            {
                throw new JsonException("A list is missing");
            }
        }

        private long Count(CustomEventTrigger trigger) => Events.GetValueOrDefault(trigger);
    }
}
