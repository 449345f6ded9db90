using System.Globalization;
using System.Text.Json;
using Engine;

namespace Ostrel.AnalyticsSystem;

/// <summary>What is counted over all launches.</summary>
public sealed class Data
{
    private static readonly AppValue<Data> Loaded = new(Load);

    /// <summary>Whether no launch has been counted yet.</summary>
    public bool FirstLaunch = true;

    public int LaunchNumber;
    public long PlayedSeconds;

    public static Data Get => Loaded.Value;

    public static void Set(Data data) => Loaded.Value = data;

    public static void Save() => Get.Store();

    private static Data Load() =>
        LoadOldFile() ?? DataCache.LoadDataOrNone<Data>(Config.DataPrefsName) ?? new Data();

    private static Data? LoadOldFile()
    {
        var path = Config.DataSavingPath;
        if (new FileInfo(path) is not { Exists: true, Length: > 0 })
        {
            return null;
        }
        Data? data = null;
        OldFile.TakeOver(path, text =>
        {
            data = DataCache.Deserialize<Data>(text) ?? throw new JsonException("It is empty");
            data.Store();
        });
        return data;
    }

    private void Store()
    {
        try
        {
            DataCache.SaveData(Config.DataPrefsName, this, storeId: true);
        }
        catch (Exception exception)
        {
            Debug.LogException(exception);
        }
    }
}

/// <summary>Events that are sent when a count reaches certain numbers.</summary>
/// <param name="category">Their group.</param>
/// <param name="id">Their name, with "{0}" for the number.</param>
/// <param name="possibleValues">The numbers.</param>
public sealed class StepIdLong(string category, string id, params long[] possibleValues)
{
    /// <summary>The event's name; none when nothing is sent at this number.</summary>
    public string? Get(long value) =>
        possibleValues.Contains(value) ? string.Format(CultureInfo.InvariantCulture, id, value) : null;

    public bool TrySend(Manager manager, long value)
    {
        if (Get(value) is not { } eventId)
        {
            return false;
        }
        manager.SendFlattenedEvent(category, eventId);
        return true;
    }
}
