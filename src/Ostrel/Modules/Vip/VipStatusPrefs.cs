/*
 * Keeps one date as text in the data cache. The constructor loads it, and setting a date saves at
 * once, so callers need neither Load nor Save.
 */
using System.Globalization;

namespace Ostrel;

/// <summary>Remembers when the daily bonus was last collected.</summary>
public sealed class VipStatusPrefs
{
    private const string Key = "VipStatusPrefs";

    private Data data = new();

    public VipStatusPrefs() => Load();

    public void Load() => data = DataCache.LoadDataOrNone<Data>(Key) ?? new Data();

    public void Save() => DataCache.SaveData(Key, data, storeId: true);

    /// <summary>The moment in UTC; one long ago when there was none.</summary>
    public DateTime GetDailyBonusCollectedDateTime()
    {
        // The stored text names no zone, so it is read as UTC and kept in UTC.
        const DateTimeStyles utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        var text = data.DailyBonusCollectedDateTime;
        // Both fallbacks lie far in the past, so neither a missing nor an unreadable date holds
        // back the bonus.
        return string.IsNullOrEmpty(text) ? DateTime.UnixEpoch
            : DateTime.TryParse(text, CultureInfo.InvariantCulture, utc, out var date) ? date
            : DateTime.MinValue;
    }

    public void SetDailyBonusCollectedDateTime(DateTime date)
    {
        // The date must be in UTC already, as the text drops its kind and fractions of a second.
        data.DailyBonusCollectedDateTime = date.ToString(CultureInfo.InvariantCulture);
        Save();
    }

    private sealed class Data
    {
        public string? DailyBonusCollectedDateTime = "";
    }
}
