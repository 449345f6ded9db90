namespace Ostrel;

/// <summary>Finds installations that are older than the history of versions by what the custom events have
/// stored.</summary>
public static class FirstInstallationTimeMigrator
{
    public static bool MigrateInstallationTime(out DateTime date)
    {
        date = default;
        if (!DataCache.HasData(CustomEventLib.DataId))
        {
            return false;
        }
        date = DataCache.LoadDataOrNone<CustomEventLib.Data>(CustomEventLib.DataId)?.InstalationDate ?? default;
        return true;
    }
}
