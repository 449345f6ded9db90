/*
 * Stands in for the module where the iOS migration needs a target, keeping its counters in one
 * in-memory record that lasts as long as the object. What is written through IncreaseEvent or
 * GetData shows up in the properties and in PrintEventCounters.
 */
using Engine;

namespace Ostrel.CustomEvents;

/// <summary>Takes counters as the module does, and neither stores nor sends anything.</summary>
public sealed class MockNativeCustomEvents : ICustomEventLibIosMig
{
    private readonly CustomEventLib.Data data = new();

    public int NumDaysSinceInstallation => data.NumDaysSinceInstallation;
    public long TotalDailySessions => data.TotalDailySessions;
    public long TotalMinutesPlayed => data.TotalMinutesPlayed;
    public long NumSessionsPlayedSinceInstallation => data.NumSessionsPlayedSinceInstallation;
    public long TotalStartGame => data.TotalStartGame;
    public long TotalEndGame => data.TotalEndGame;

    public void IncreaseEvent(CustomEventTrigger trigger, int amount, bool checkEvents)
    {
        // A trigger without an entry starts from 0, and a negative amount lowers the count.
        // checkEvents has no effect here.
        data.Events[trigger] = data.Events.GetValueOrDefault(trigger) + amount;
        Debug.Log($"[CEL Mock] IncreaseEvent: {trigger} amount {amount} Time {Game.Current.Time.RealNow}\n");
    }

    /// <summary>
    /// Callers get the live record, so a date they set on it changes this object too.
    /// </summary>
    public CustomEventLib.Data GetData() => data;

    public void Save()
    {
    }

    public void PrintEventCounters(string extra) => Debug.Log(
        $"{extra} EventsCounters :\nTotalMinutesPlayed {TotalMinutesPlayed}\nTotalDailySessions {TotalDailySessions}\n"
        + $"NumSessionsPlayedSinceInstallation {NumSessionsPlayedSinceInstallation}\nTotalStartGame {TotalStartGame}\n"
        + $"TotalEndGame {TotalEndGame}\nNumDaysSinceInstallation {NumDaysSinceInstallation}\n");
}
