using Engine;

namespace Ostrel;

/// <summary>Keeps texts and records in Base64 in the app's preferences, as <see cref="DataCache"/> does, but has
/// every change on the disk soon and stores records in the form of their fields.</summary>
public static class DataCacheLite
{
    private static Preferences Storage => Game.Current.Preferences;

    public static void SaveString(string id, string value)
    {
        Storage.SetText(id, DataCache.EncodeBase64(value));
        Storage.FlushSoon();
    }

    /// <summary>The text; empty when there is none.</summary>
    public static string LoadString(string id) => DataCache.DecodeBase64(Storage.GetText(id));

    public static void SaveData<T>(string id, T data) => SaveString(id, Serialize(data));

    public static T? LoadData<T>(string id) => Deserialize<T>(LoadString(id));

    /// <inheritdoc cref="DataCache.LoadDataOrNone"/>
    public static T? LoadDataOrNone<T>(string id) =>
        new DataCacheStoragePrefs().ReadOrSetAside(id, DecodeAndDeserialize<T>);

    public static string Serialize<T>(T value, bool prettyJson = false) => JsonForm.Field.Write(value, prettyJson);

    public static T? Deserialize<T>(string? json) =>
        string.IsNullOrEmpty(json) ? default : JsonForm.Field.Read<T>(json);

    public static string SerializeAndEncode<T>(T value, bool prettyJson = false) =>
        DataCache.EncodeBase64(Serialize(value, prettyJson));

    public static T? DecodeAndDeserialize<T>(string encoded) => Deserialize<T>(DataCache.DecodeBase64(encoded));

    public static bool HasData(string id) => Storage.Has(id);

    public static void RemoveData(string id)
    {
        Storage.Delete(id);
        Storage.FlushSoon();
    }
}
