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
