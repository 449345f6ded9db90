/*
 * Moves the counts, dates and sent event names that an earlier iOS app left in its preferences
 * into the record behind ICustomEventLibIosMig. Initialize creates the single instance; Migrate
 * then walks the old keys that exist, and the OnMigrate overrides turn each value into a counter
 * step or a date. Nothing is sent on the way, since the increases pass checkEvents as false. The
 * record is saved once at the end, and only then is the flag under PrefsKey set.
 */
using Engine;

namespace Ostrel;

/// <summary>Carries over what the earlier iOS app has counted, so that a player who updates keeps these counts and no
/// event is sent twice.</summary>
public sealed class CustomEventsIosMigrator : ABaseIosMigrator
{
    public const string PrefsKey = "customEvents_ios_conversion";

    /// <summary>
    /// The strings must stay as the earlier app wrote them: with another spelling HasKey finds
    /// nothing and the value is silently left behind.
    /// </summary>
    public const string NUM_OPENS_KEY = "HVApStNOK";
    public const string INSTALATION_DATE_KEY = "HVApStIDk";
    public const string NUM_DAYS_PLAYED_KEY = "HVApStNdpK";
    public const string LAST_DAY_OPENED_KEY = "HVApStLDOk";
    public const string MINUTES_PLAYED_KEY = "HVApStmpk";
    public const string NUM_GAMES_STARTED_KEY = "HVApStNGSK";
    public const string NUM_GAMES_ENDED_KEY = "HVApStNGFK";
    public const string DISPATCHED_CUSTOM_EVENTS = "HVCEsDE";

    private static readonly AppValue<CustomEventsIosMigrator?> Created = new();

    /// <summary>
    /// HasData and Migrate both go by this list. A key added here also needs a case in
    /// OnMigrateIntKey, or its value is read and logged but counted nowhere.
    /// </summary>
    private static readonly string[] IntKeys =
        [NUM_OPENS_KEY, NUM_DAYS_PLAYED_KEY, MINUTES_PLAYED_KEY, NUM_GAMES_STARTED_KEY, NUM_GAMES_ENDED_KEY];

    private CustomEventsIosMigrator(ICustomEventLibIosMig customEvents) => CustomEventsInstance = customEvents;

    /// <summary>None until <see cref="Initialize"/>.</summary>
    public static CustomEventsIosMigrator? Instance => Created.Value;

    public ICustomEventLibIosMig CustomEventsInstance { get; }

    public override string MigrationKey => PrefsKey;

    /// <summary>
    /// One old key is enough, so Migrate tests each key again before it reads it.
    /// </summary>
    public override bool HasData => IntKeys
        .Concat([INSTALATION_DATE_KEY, LAST_DAY_OPENED_KEY, DISPATCHED_CUSTOM_EVENTS])
        .Any(HasKey);

    public static void Initialize(ICustomEventLibIosMig customEvents)
    {
        if (Instance is null)
        {
            var made = Created.Value = new CustomEventsIosMigrator(customEvents);
            Debug.LogFormat("Migration Native iOS Events - Initialized: Has Migrated: {0}", made.HasMigrated);
        }
    }

    public override void Migrate(bool deleteKey, bool force)
    {
        // Values are added to the counters, not set, so a second run counts the same games again
        // as long as the old keys exist. With force neither check applies.
        if (!force && (!HasData || HasMigrated))
        {
            return;
        }
        Debug.Log("Try Migrate Custom Events ");
        if (HasKey(DISPATCHED_CUSTOM_EVENTS))
        {
            MigrateSentEvents();
        }
        Debug.Log("Try Migrate Int Keys");
        foreach (var key in IntKeys.Where(HasKey))
        {
            MigrateIntKey(key, deleteKey);
        }
        Debug.Log("Try Migrate Installation Data");
        if (HasKey(INSTALATION_DATE_KEY))
        {
            MigrateDoubleKey(INSTALATION_DATE_KEY, deleteKey);
        }
        Debug.Log("Try Migrate LastDay");
        if (HasKey(LAST_DAY_OPENED_KEY))
        {
            MigrateStringKey(LAST_DAY_OPENED_KEY, deleteKey);
        }
        // Saving comes before the flag: if it throws, the flag stays unset and a later start can
        // try again.
        CustomEventsInstance.Save();
        DataCache.SaveInt(PrefsKey, 1);
    }

    public override void ClearMigrationKey() => DataCache.RemoveData(PrefsKey);

    public override string GetStateString()
    {
        // The placeholder appears when there is no preferences system or it returns null; an empty
        // array leaves the heading without entries.
        var sent = PreferencesSystem?.GetDispatchedCustomEvents() ?? ["No events dispatched"];
        string[] lines =
        [
            $"Has Data: {HasData}",
            $"Has Migrated: {HasMigrated}",
            "",
            "int",
            DumpIntKey(nameof(NUM_OPENS_KEY), NUM_OPENS_KEY),
            DumpIntKey(nameof(NUM_DAYS_PLAYED_KEY), NUM_DAYS_PLAYED_KEY),
            DumpIntKey(nameof(MINUTES_PLAYED_KEY), MINUTES_PLAYED_KEY),
            DumpIntKey(nameof(NUM_GAMES_STARTED_KEY), NUM_GAMES_STARTED_KEY),
            DumpIntKey(nameof(NUM_GAMES_ENDED_KEY), NUM_GAMES_ENDED_KEY),
            "",
            "double",
            DumpDoubleTimeDateKey(nameof(INSTALATION_DATE_KEY), INSTALATION_DATE_KEY),
            "",
            "string",
            DumpStringTimeDateKey(nameof(LAST_DAY_OPENED_KEY), LAST_DAY_OPENED_KEY),
            "",
            "Old System Triggered Events:",
            .. sent,
        ];
        return string.Concat(lines.Select(line => line + "\n"));
    }

    protected override void OnMigrateIntKey(string key, int? value)
    {
        Debug.LogFormat("Migrated int key: {0} with value: {1}", key, value);
        var amount = value ?? 0;
        switch (key)
        {
            case NUM_OPENS_KEY:
                Increase(CustomEventTrigger.StartSession, amount);
                break;
            // With 5 old days the step is 4, which together with the day already counted gives 5
            // again.
            case NUM_DAYS_PLAYED_KEY:
                // A new record has counted its first day already.
                Increase(CustomEventTrigger.DailySession, amount - 1);
                break;
            case MINUTES_PLAYED_KEY:
                // 12 old minutes add 720 seconds. The log line below keeps to minutes, which
                // Increase would not.
                CustomEventsInstance.IncreaseEvent(CustomEventTrigger.SecondsPlayed, amount * 60, checkEvents: false);
                Debug.LogFormat("Minutes Incremented with {0}", amount);
                break;
            case NUM_GAMES_STARTED_KEY:
                Increase(CustomEventTrigger.StartGame, amount);
                break;
            case NUM_GAMES_ENDED_KEY:
                Increase(CustomEventTrigger.EndGame, amount);
                break;
        }
    }

    protected override void OnMigrateDoubleKey(string key, double? value)
    {
        Debug.LogFormat("Migrated double key: {0} with value: {1}", key, value);
        // The value is in seconds since 1970, and the cast drops any fraction. Null leaves the
        // record's date as it was.
        if (key == INSTALATION_DATE_KEY && value is { } seconds)
        {
            CustomEventsInstance.GetData().InstalationDate = IosMigrationUtility.ParseFrom1970((int)seconds);
        }
    }

    protected override void OnMigrateStringKey(string key, string? value)
    {
        Debug.Log("Migrated string key: " + key + " with value: " + value);
        // A date that cannot be read must not keep the rest from counting as migrated.
        if (key == LAST_DAY_OPENED_KEY && IosMigrationUtility.ParseFromYyyyMmDd(value) is { } day)
        {
            CustomEventsInstance.GetData().DailySessionTimeStamp = day;
        }
    }

    private void Increase(CustomEventTrigger trigger, int amount)
    {
        // checkEvents stays false so that no event fires on a half-migrated record, when some
        // counters have grown and others have not.
        CustomEventsInstance.IncreaseEvent(trigger, amount, checkEvents: false);
        Debug.LogFormat("{0} Incremented with {1}", trigger, amount);
    }

    private void MigrateSentEvents()
    {
        // Null, an empty array and a missing preferences system all end here, and the record keeps
        // the names it has.
        if (PreferencesSystem?.GetDispatchedCustomEvents() is not { Length: > 0 } sent)
        {
            return;
        }
        var triggered = CustomEventsInstance.GetData().TriggeredConditions;
        foreach (var name in sent)
        {
            // A name is added once, even if the old list repeats it or Migrate is forced to run
            // again.
            if (!triggered.Contains(name))
            {
                triggered.Add(name);
            }
            Debug.Log(name);
        }
        Debug.Log("Custom Events has been migrated successfully");
    }
}

/// <summary>Lets the counters of the earlier iOS app be carried over.</summary>
public interface ICustomEventLibIosMig
{
    /// <param name="trigger">What to count.</param>
    /// <param name="amount">How much to add.</param>
    /// <param name="checkEvents">Whether events may be sent now that the counter has grown.</param>
    void IncreaseEvent(CustomEventTrigger trigger, int amount, bool checkEvents);

    /// <summary>The record itself, not a copy.</summary>
    CustomEventLib.Data GetData();

    /// <summary>
    /// Migrate calls this once, after its last change to the record and before it sets its flag.
    /// </summary>
    void Save();
}
