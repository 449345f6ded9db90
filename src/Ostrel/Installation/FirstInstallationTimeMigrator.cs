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
        try
        {
            date = DataCache.LoadData<CustomEventLib.Data>(CustomEventLib.DataId)?.InstalationDate ?? default;
        }
        catch (Exception exception) when (exception is System.Text.Json.JsonException or FormatException)
        {
            Debug.LogWarning($"The installation's date cannot be read: {exception.Message}");
        }
        return true;
    }
}
