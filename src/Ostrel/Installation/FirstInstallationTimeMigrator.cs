namespace Ostrel;

/// <summary>Finds installations that are older than the history of versions by what the custom events have
/// stored.</summary>
public static class FirstInstallationTimeMigrator
{
    public static bool MigrateInstallationTime(out DateTime date)
    {
        var stored = CustomEventLib.HasCustomEventsData ? CustomEventLib.LoadData() : null;
        date = stored?.InstalationDate ?? default;
        return stored is not null;
    }
}
