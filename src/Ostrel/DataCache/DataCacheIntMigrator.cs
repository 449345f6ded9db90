/*
 * Rewrites three cached values from text to integers in one pass, and leaves a marker key that
 * makes later calls return at once.
 */
using System.Globalization;

namespace Ostrel;

/// <summary>Some numbers were once stored as texts.</summary>
public static class DataCacheIntMigrator
{
    public const string DataCacheIntMigration = "DataCacheIntLongMigration";

    private static readonly string[] Keys = ["consent3_terms", "targeted_ads", "notifications_endround_events"];

    /// <summary>Start hook: stores them as numbers, once.</summary>
    public static void MigrateData()
    {
        if (DataCache.HasData(DataCacheIntMigration))
        {
            return;
        }
        foreach (var key in Keys)
        {
            // A missing key reads as an empty text, which fails to parse, so no number is stored
            // for it.
            var text = DataCache.Storage.GetString(key);
            if (int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number))
            {
                DataCache.SaveInt(key, number);
            }
        }
        // Set last, so a pass cut short by an exception runs again.
        DataCache.SaveInt(DataCacheIntMigration, 1);
    }
}
