/*
 * Builds a debug page over the running CustomEventLib: text rows read its record and rules through
 * functions, and buttons change the same live record. Counter buttons go through
 * IncreaseEventDebug, so they save and can send real events. The library may not exist yet, so
 * each row and button copes with null.
 */
using System.Text;
using Ostrel.DebugSystem;

namespace Ostrel;

/// <summary>Shows the counters of a player's lifetime and the state of each rule, and moves the counters on.</summary>
public sealed class CustomEventLibDebugMenu : DebugMenuPage
{
    /// <summary>
    /// Asked anew at each use instead of being kept, since it may still be null when the rows are
    /// built.
    /// </summary>
    private static CustomEventLib? Lib => CustomEventLib.Instance;

    private static CustomEventsIosMigrator? Migrator => CustomEventsIosMigrator.Instance;

    public override string PageTitle => "Custom Event Lib";

    protected override void AddRows()
    {
        AddLongText("Status", GetStatus);
        AddText("Frameworks", () => Lib is null ? ""
            : Lib.Frameworks is { AreFrameworksReady: true } ? "Ready".ToGreen()
            : "Not Ready".ToYellow());
        AddButton("Clear Data", ClearData);
        // Goes straight to the frameworks, so the name is neither put on the waiting list nor
        // recorded as sent.
        AddButton("Send Test Event", () => Lib?.Frameworks?.SendEvent("test_event"));
        foreach (var trigger in Enum.GetValues<CustomEventTrigger>())
        {
            // Playtime is counted in seconds but reported in whole minutes, so 600 moves
            // TotalMinutesPlayed on by 10; a step of 1 would rarely show.
            var (label, amount) = trigger == CustomEventTrigger.SecondsPlayed
                ? ($"Add 600 {trigger}", 600)
                : ($"Add {trigger}", 1);
            AddButton(label, () => Lib?.IncreaseEventDebug(trigger, amount, check: true));
        }
        AddButton("Force Check Triggers", () => Lib?.CheckTriggers());
        AddLongText("Data", GetData);
        AddLongText("Events", GetEvents);
        if (Native.IsIos)
        {
            AddLongText("Migration", () => Migrator?.GetStateString() ?? "CustomEventsiOSConversion not available");
            AddButton("Delete CustomEventsIosMigrator migration key", () => Migrator?.ClearMigrationKey());
            AddButton("Force Migration", () => Migrator?.Migrate(deleteKey: false, force: true));
        }
    }

    private static void ClearData()
    {
        // The new record starts with one daily session and the current time for both dates. Rules
        // already taken out of the loaded configuration stay out until it is applied again.
        Lib?.SetData(new CustomEventLib.Data());
        Lib?.Save();
    }

    private static string GetStatus()
    {
        if (Lib is null)
        {
            return "Instance is NULL".ToYellow();
        }
        if (Lib.GetConfig() is not { } config)
        {
            return "Config is NULL".ToYellow();
        }
        var data = Lib.GetData();
        // The first number counts only the rules left in the configuration, because CheckTriggers
        // removes those that are waiting or sent.
        return $"Events {Count(config.Conditions)}\nTriggered {Count(data.TriggeredConditions)}\n"
            + $"Pending {Count(data.WaitingToBeSentEvents)}";

        static string Count<T>(List<T> list) => $"{list.Count}".ToWhite();
    }

    private static string GetData()
    {
        if (Lib is null)
        {
            return "";
        }
        var data = Lib.GetData();
        var text = new StringBuilder();
        // A trigger that has no entry in the record gets no line, not a zero.
        foreach (var (trigger, count) in data.Events)
        {
            text.AppendValue($"{trigger}", count);
        }
        return text
            .AppendValue("Interstitial Ratio", Lib.InterstitialRatio)
            .AppendValue("All Ads Ratio", Lib.AllAdsRatio)
            .AppendValue("Installation Date", data.InstalationDate)
            .AppendValue("Daily Session Time Stamp", data.DailySessionTimeStamp)
            .ToString();
    }

    private static string GetEvents()
    {
        if (Lib?.GetConfig() is not { } config)
        {
            return "";
        }
        var data = Lib.GetData();
        var pending = "Pending".ToYellow();
        var triggered = "Triggered".ToGreen();
        // Waiting and sent names come from the record, as their rules are usually gone from the
        // configuration. A name found in both places is listed twice, with the same state.
        return string.Join('\n',
        [
            .. data.WaitingToBeSentEvents.Select(name => $"{name.Bold()} {pending}"),
            .. data.TriggeredConditions.Select(name => $"{name.Bold()} {triggered}"),
            .. config.Conditions.Select(rule => rule.Name!).Select(name => name.Bold() + " " + (
                data.WaitingToBeSentEvents.Contains(name) ? pending
                : data.TriggeredConditions.Contains(name) ? triggered
                : "Not Triggered".ToGray())),
        ]);
    }
}
