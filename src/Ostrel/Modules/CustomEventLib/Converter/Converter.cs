/*
 * Turns the old rules file, counters file and date preferences into one CustomEventLib.Data.
 * GetVersion decides first: a stored version wins, and 0 stands for old preferences without one.
 * Converting only reads and hands the record back unsaved, while ClearObsoletData removes the
 * sources, so a caller has to save before it clears. A file that cannot be read counts as empty,
 * but a bad date gives up the whole record.
 */
using System.Globalization;
using System.Text.Json;
using Engine;
using Ostrel.OldHVCustomEvents;

namespace Ostrel.CustomEvents;

/// <summary>Makes a record of what versions before this module have left: two files and four preferences. The app
/// decides when to call it, and whether the old data goes then.</summary>
public static class Converter
{
    public const int ObsoletFormatVersion = 0;

    private static string ConditionsPath => Path.Combine(Game.Current.App.DataFolder, "conditions.et");

    private static string EventsPath => Path.Combine(Game.Current.App.DataFolder, "events.et");

    private static Preferences Stored => Game.Current.Preferences;

    /// <summary>The version of what is stored; none when nothing is.</summary>
    public static int? GetVersion() =>
        CustomEventLib.GetStoredVersion() ?? (HasObsoleteData() ? ObsoletFormatVersion : null);

    /// <summary>
    /// The installation date alone decides: without that key, ConvertToTheLatestVersion does not
    /// look at the two files even if they exist.
    /// </summary>
    public static bool HasObsoleteData() =>
        Stored.Has(nameof(HVCustomPrefsPaths.PrefsTimeDayInstallationCustomEvents));

    /// <summary>
    /// With nothing stored the version is null, and null &lt;= 0 is false, so a new player is not
    /// converted.
    /// </summary>
    public static bool HasToBeConverted() => GetVersion() <= ObsoletFormatVersion;

    public static CustomEventLib.Data? ConvertToTheLatestVersion() =>
        GetVersion() == ObsoletFormatVersion ? ConvertFromObsoletDataToLatest() : null;

    /// <summary>None, with an error in the log, when a date cannot be read.</summary>
    public static CustomEventLib.Data? ConvertFromObsoletDataToLatest()
    {
        try
        {
            var sent = ReadRules().Where(rule => rule.Value && rule.Key?.name is { Length: > 0 });
            // Names are cut like those of the current rules, or a sent event would no longer match
            // its rule: 41 letters become 39, while 40 stay. Distinct follows the cut, since two
            // long names can end up the same. Counters with undefined keys are dropped first,
            // because ConvertCustomEventTrigger throws on them.
            return new CustomEventLib.Data
            {
                TriggeredConditions =
                    sent.Select(rule => CustomEventLib.ValidateConditionName(rule.Key.name)!).Distinct().ToList(),
                Events = ReadCounters().Where(counter => Enum.IsDefined(counter.Key)).ToDictionary(
                    counter => ConvertCustomEventTrigger(counter.Key), counter => counter.Value),
                InstalationDate = ReadDate(HVCustomPrefsPaths.PrefsTimeDayInstallationCustomEvents),
                DailySessionTimeStamp = ReadDate(HVCustomPrefsPaths.PrefsDailySessionTimeStamp),
            };
        }
        catch (Exception exception)
        {
            Debug.LogException(exception);
            return null;
        }
    }

    public static void ClearObsoletData()
    {
        // The preferences go last: if deleting a file throws, the installation key is still there
        // and HasObsoleteData stays true.
        File.Delete(ConditionsPath);
        File.Delete(EventsPath);
        foreach (var key in Enum.GetNames<HVCustomPrefsPaths>())
        {
            Stored.Delete(key);
        }
    }

    /// <summary>The old rules, and whether the event of each was sent.</summary>
    public static Dictionary<ComposedRule, bool> ConvertConditions() => ConvertConditions(ReadRules());

    /// <inheritdoc cref="ConvertConditions()"/>
    public static Dictionary<ComposedRule, bool> ConvertConditions(IReadOnlyDictionary<HVComposedRule, bool> old)
    {
        var converted = new Dictionary<ComposedRule, bool>();
        foreach (var (rule, wasSent) in old)
        {
            var key = Convert(rule);
            // Two old rules may become equal keys; one that was sent is then enough, so true
            // followed by false stays true.
            converted[key] = wasSent || converted.GetValueOrDefault(key);
        }
        return converted;
    }

    public static CustomEventTrigger ConvertCustomEventTrigger(HVCustomEventTriggerType trigger) => trigger switch
    {
        HVCustomEventTriggerType.ENDGAME => CustomEventTrigger.EndGame,
        HVCustomEventTriggerType.INTERSTITIAL => CustomEventTrigger.Interstitial,
        HVCustomEventTriggerType.STARTSESSION => CustomEventTrigger.StartSession,
        HVCustomEventTriggerType.DAILYSESSION => CustomEventTrigger.DailySession,
        HVCustomEventTriggerType.SECONDSPLAYED => CustomEventTrigger.SecondsPlayed,
        _ => throw new ArgumentOutOfRangeException(nameof(trigger), trigger, null),
    };

    /// <summary>
    /// Carries the number over unchecked, so both enums must number their metrics alike.
    /// </summary>
    public static Metric ConvertMetric(HVMetric metric) => (Metric)metric;

    private static ComposedRule Convert(HVComposedRule rule) => new()
    {
        Name = CustomEventLib.ValidateConditionName(rule.name),
        Limit = Convert(rule.limit),
        Conditions = rule.conditions.ConvertAll(list => new ListOfRule(list.values.Select(Convert))),
    };

    private static Rule Convert(HVRule rule) => new()
    {
        Metric = ConvertMetric(rule.metric),
        MinValue = rule.minValue,
        MaxValue = rule.maxValue,
    };

    private static OrderedDictionary<HVComposedRule, bool> ReadRules() =>
        Read<HVComposedRule, bool>(ConditionsPath, "Could not load Conditions File");

    private static OrderedDictionary<HVCustomEventTriggerType, long> ReadCounters() =>
        Read<HVCustomEventTriggerType, long>(EventsPath, "Could not load Event File");

    /// <summary>What a file holds; nothing when there is none or it cannot be read.</summary>
    private static OrderedDictionary<TKey, TValue> Read<TKey, TValue>(string path, string failure) where TKey : notnull
    {
        try
        {
            // A missing file gives an empty result without a log entry; a damaged one is logged,
            // and the other file and the dates are still converted.
            return File.Exists(path)
                ? JsonForm.Field.Read<OldHVCustomEvents.SerializableDictionary<TKey, TValue>>(
                    SafeFile.ReadAllText(path))!.Map
                : [];
        }
        catch (Exception exception) when (exception is JsonException or IOException or UnauthorizedAccessException)
        {
            Debug.LogError($"{failure}: {exception.Message}");
            return [];
        }
    }

    private static DateTime ReadDate(HVCustomPrefsPaths key)
    {
        if (!Stored.Has(key.ToString()))
        {
            return CustomEventLib.CurrentDateTime;
        }
        // The text is read in the date order of the current culture and taken as time in the game
        // clock's zone: 10:00 at UTC+2 becomes 08:00 UTC.
        var local = DateTime.Parse(Stored.GetText(key.ToString()), CultureInfo.CurrentCulture);
        return TimeZoneInfo.ConvertTimeToUtc(local, Game.Current.Clock.LocalTimeZone);
    }
}
