using System.Diagnostics.CodeAnalysis;
using System.Text;
using System.Text.Json.Serialization;
using Engine;

namespace Ostrel;

/// <summary>
/// What the library keeps between launches, by key: texts and records in Base64, numbers plain. Keys may be registered,
/// so that developers can see their values. For the main thread. A value that cannot be read raises an error, unless
/// the reader can begin with nothing and says so: <see cref="LoadDataOrNone"/>.
/// </summary>
public static class DataCache
{
    private const string RegistryKey = "data_cache_keylist";

    private static readonly AppValue<IDataCacheStorage> StorageInUse = new(() => new DataCacheStoragePrefs());

    /// <summary>The app's preferences, unless something else was set.</summary>
    public static IDataCacheStorage Storage
    {
        get => StorageInUse.Value;
        set => StorageInUse.Value = value;
    }

    /// <param name="id">The key.</param>
    /// <param name="value">The text.</param>
    /// <param name="storeId">Registers the key.</param>
    public static void SaveString(string id, string value, bool storeId = false)
    {
        DataCacheSaver.CreateOrIgnore();
        Storage.SetString(id, EncodeBase64(value));
        if (storeId)
        {
            var registry = FindIdsList() ?? new IdsList();
            registry.Add(id);
            SaveIdsList(registry);
        }
    }

    /// <summary>The text, or null when there is none.</summary>
    public static string? LoadString(string id)
    {
        DataCacheSaver.CreateOrIgnore();
        return HasData(id) ? DecodeBase64(Storage.GetString(id)) : null;
    }

    public static void SaveData<T>(string id, T data, bool storeId = false) => SaveString(id, Serialize(data), storeId);

    public static T? LoadData<T>(string id) =>
        LoadString(id) is { Length: > 0 } json ? Deserialize<T>(json) : default;

    /// <summary>The text, or null when there is none or it is damaged; <see cref="DamagedData"/> keeps it then.</summary>
    public static string? LoadStringOrNone(string id)
    {
        DataCacheSaver.CreateOrIgnore();
        return Storage.ReadOrSetAside(id, DecodeBase64);
    }

    /// <summary>The record, or its type's default when there is none or it is damaged; <see cref="DamagedData"/> keeps
    /// it then.</summary>
    public static T? LoadDataOrNone<T>(string id)
    {
        DataCacheSaver.CreateOrIgnore();
        return Storage.ReadOrSetAside(
            id, text => DecodeBase64(text) is { Length: > 0 } json ? Deserialize<T>(json) : default);
    }

    public static string Serialize<T>(T value, bool prettyJson = false) => JsonForm.Record.Write(value, prettyJson);

    public static T? Deserialize<T>(string json) => JsonForm.Record.Read<T>(json);

    /// <summary>Reads a record whose text may be anything. What is wrong with it is logged.</summary>
    /// <param name="json">The text.</param>
    /// <param name="value">The record.</param>
    /// <param name="exception">Why there is none.</param>
    /// <param name="faults">Where it is given, parts that do not fit are passed over, and it receives them.</param>
    public static bool TryDeserialize<T>(
        string? json, [MaybeNullWhen(false)] out T value, [NotNullWhen(false)] out Exception? exception,
        List<JsonFault>? faults = null)
    {
        try
        {
            value = faults is null ? Deserialize<T>(json ?? "")! : JsonForm.Record.ReadWhatFits<T>(json ?? "", faults)!;
            exception = null;
            return true;
        }
        catch (Exception failure)
        {
            value = default;
            exception = failure;
            _ = new HandledException(failure, "Error deserializing json");
            return false;
        }
    }

    public static void SaveInt(string id, int value) => Storage.SetInt(id, value);

    public static int GetInt(string id) => Storage.GetInt(id);

    public static void SaveLong(string id, long value) => Storage.SetLong(id, value);

    public static long GetLong(string id) => Storage.GetLong(id);

    public static bool HasData(string id) => Storage.HasKey(id);

    public static void RemoveData(string id)
    {
        DataCacheSaver.CreateOrIgnore();
        Storage.DeleteKey(id);
        if (FindIdsList() is { } registry && registry.Remove(id))
        {
            SaveIdsList(registry);
        }
    }

    /// <summary>The registered keys in the order in which they came, or null when there never was one.</summary>
    public static IdsList? GetIdsList() => LoadData<IdsList>(RegistryKey);

    public static void SaveIdsList(IdsList list) => SaveData(RegistryKey, list);

    public static string LoadAsPrettyJson(string id) => ConvertToPrettyJson(LoadString(id) ?? "");

    public static string ConvertToPrettyJson(string rawJson) => JsonForm.Record.MakePretty(rawJson);

    /// <summary>All registered values. Only JSON can be made pretty: any other text raises an error then.</summary>
    public static Snapshot GetSnapshot(bool prettyJson) => new()
    {
        Entries = (GetIdsList()?.Ids ?? []).Select(id => new Snapshot.Entry
        {
            Id = id,
            Data = prettyJson ? LoadAsPrettyJson(id) : LoadString(id),
        }).ToList(),
    };

    public static string GetSnapshotString(bool prettyJson) => Serialize(GetSnapshot(prettyJson), prettyJson);

    public static string EncodeBase64(string text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text));

    public static string DecodeBase64(string text) => Encoding.UTF8.GetString(Convert.FromBase64String(text));

    /// <summary>No damage to the registry may keep a module from saving.</summary>
    private static IdsList? FindIdsList() => LoadDataOrNone<IdsList>(RegistryKey);

    public sealed class IdsList
    {
        [JsonRequired]
        public List<string> Ids = [];

        public bool Contains(string id) => Ids.Contains(id);

        public void Add(string id)
        {
            if (!Contains(id))
            {
                Ids.Add(id);
            }
        }

        public bool Remove(string id) => Ids.Remove(id);
    }

    public sealed class Snapshot
    {
        public List<Entry> Entries = [];

        public sealed class Entry
        {
            public string Id = "";
            public string? Data;
        }
    }
}
