using Engine;

namespace Ostrel;

/// <summary>A paid impression.</summary>
/// <param name="MicroDollars">In millionths of its currency.</param>
/// <param name="RecordedTime">By the device's clock and zone.</param>
/// <param name="CountsAsEvent">Whether it was an interstitial.</param>
public readonly record struct EventData(long MicroDollars, DateTime RecordedTime, bool CountsAsEvent);

/// <summary>The paid impressions of the last hours, and the file that keeps them: their number, then each one in the
/// order of its members.</summary>
public sealed class AggregatorData
{
    public const string SaveDataKey = "inter25";

    private const int HeadLength = sizeof(int);
    private const int EntryLength = sizeof(long) + sizeof(long) + sizeof(bool);

    public static string SaveDataPath => Path.Combine(Game.Current.App.DataFolder, SaveDataKey);

    /// <summary>In the order in which they came.</summary>
    public List<EventData> Data { get; } = [];

    /// <summary>What the file holds. One that is damaged is set aside and counts as empty.</summary>
    public static AggregatorData Load()
    {
        var data = new AggregatorData();
        try
        {
            if (Path.Exists(SaveDataPath))
            {
                data.Data.AddRange(Read(SafeFile.Read(SaveDataPath)));
            }
        }
        catch (Exception exception)
            when (exception is IOException or UnauthorizedAccessException or InvalidDataException or ArgumentException)
        {
            var aside = SafeFile.SetAside(SaveDataPath);
            Debug.LogError($"The paid impressions are damaged and now lie at {aside}: {exception.Message}");
        }
        return data;
    }

    public void SaveData()
    {
        using var bytes = new MemoryStream(HeadLength + EntryLength * Data.Count);
        using var writer = new BinaryWriter(bytes);
        writer.Write(Data.Count);
        foreach (var (microDollars, recordedTime, countsAsEvent) in Data)
        {
            writer.Write(microDollars);
            writer.Write(recordedTime.ToBinary());
            writer.Write(countsAsEvent);
        }
        SafeFile.Write(SaveDataPath, bytes.ToArray());
    }

    public void ClearData()
    {
        Data.Clear();
        if (!SafeFile.Delete(SaveDataPath))
        {
            SaveData();
        }
    }

    private static EventData[] Read(byte[] bytes)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes));
        var count = bytes.Length < HeadLength ? -1 : reader.ReadInt32();
        if (count < 0 || bytes.Length != HeadLength + (long)EntryLength * count)
        {
            throw new InvalidDataException($"{bytes.Length} bytes are not the length that its beginning tells");
        }
        var entries = new EventData[count];
        for (var i = 0; i < count; i++)
        {
            entries[i] = new EventData(
                reader.ReadInt64(), DateTime.FromBinary(reader.ReadInt64()), reader.ReadBoolean());
        }
        return entries;
    }
}
