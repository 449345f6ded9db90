/*
 * Keeps a count that holds for one local calendar day and stores it as a single record.
 * GetCurrentStreakCount compares the stamped day with today and clears an outdated count, and both
 * IncreaseStreak and Load rely on that check. Changes pass through Change, which stamps today and
 * saves at once.
 */
using System.Text.Json.Serialization;
using Engine;

namespace Mahjong;

/// <summary>How many levels the player has won today.</summary>
public sealed class StreakData : IDataPersistable
{
    private const string Key = "streak-data";

    [JsonRequired]
    public int _currentStreak;

    /// <summary>Midnight of the local day on which the count last changed.</summary>
    public DateTimeOffset? _lastStreakDate;

    private static DateTimeOffset Today
    {
        get
        {
            var clock = Game.Current.Clock;
            var date = clock.GetLocalNow().Date;
            // Takes the offset that holds at midnight, which can differ from the present one on a
            // day when the clocks change.
            return new DateTimeOffset(date, clock.LocalTimeZone.GetUtcOffset(date));
        }
    }

    public int GetCurrentStreakCount()
    {
        // A missing date differs from today as well, so an unstamped count becomes zero. This
        // reset is not saved by itself.
        if (_lastStreakDate?.Date != Today.Date)
        {
            _currentStreak = 0;
        }
        return _currentStreak;
    }

    public int IncreaseStreak()
    {
        Change(GetCurrentStreakCount() + 1);
        return _currentStreak;
    }

    public void ResetStreak() => Change(0);

    public void Save() => RecordStore.Save(Key, this);

    public void Load()
    {
        if (RecordStore.Read<StreakData>(Key, JsonForm.Member) is { } stored)
        {
            _lastStreakDate = stored._lastStreakDate;
            // Asks the stored object, so its own date decides: a count of 5 stamped yesterday
            // loads as 0.
            _currentStreak = stored.GetCurrentStreakCount();
        }
    }

    private void Change(int count)
    {
        _currentStreak = count;
        _lastStreakDate = Today;
        Save();
    }
}
