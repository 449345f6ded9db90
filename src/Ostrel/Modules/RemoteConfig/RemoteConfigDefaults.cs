using System.Text.Json;
using System.Text.Json.Serialization;
using Engine;

namespace Ostrel;

/// <summary>The values with which the app starts, by key. The file holds the keys and the values as two lists of one
/// order.</summary>
[AssetPath("RemoteConfigDefaults.json")]
public sealed class RemoteConfigDefaults : PreloadedAssetSingletonDataAsset<RemoteConfigDefaults>, IJsonHooks
{
    public List<string> _keys = [];

    [JsonConverter(typeof(ValueTexts))]
    public List<string> _values = [];

    [JsonIgnore]
    public Dictionary<string, string> Defaults = [];

    [JsonIgnore]
    public IReadOnlyDictionary<string, object> AsDictionaryStringObject =>
        Defaults.ToDictionary(entry => entry.Key, object (entry) => entry.Value);

    /// <summary>Start hook: loads the asset, when the game has one.</summary>
    public static void Preload()
    {
        var assets = Game.Current.Assets;
        if (assets.Exists<RemoteConfigDefaults>())
        {
            assets.Get<RemoteConfigDefaults>();
        }
    }

    /// <summary>The record with which the app starts; none when it brings none along.</summary>
    public T? Read<T>(string key) where T : class =>
        Defaults.GetValueOrDefault(key) is { Length: > 0 } text && DataCache.TryDeserialize<T>(text, out var record, out _)
            ? record
            : null;

    public void OnBeforeSerialize() => (_keys, _values) = ([.. Defaults.Keys], [.. Defaults.Values]);

    public void OnAfterDeserialize()
    {
        Defaults.Clear();
        if (_keys.Count != _values.Count)
        {
            Debug.LogError($"Discrepancy between keys and values. Keys count:{_keys.Count}, values "
                + $"count:{_values.Count}. Defaults isn't deserialized!");
            return;
        }
        foreach (var (key, value) in _keys.Zip(_values))
        {
            Defaults[key] = value;
        }
    }

    /// <summary>A text stands for itself, anything else for its JSON.</summary>
    private sealed class ValueTexts : JsonConverter<List<string>>
    {
        public override List<string> Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            JsonSerializer.Deserialize<List<JsonElement>>(ref reader, options)!.ConvertAll(value =>
                value.ValueKind == JsonValueKind.String ? value.GetString()! : JsonSerializer.Serialize(value));

        public override void Write(Utf8JsonWriter writer, List<string> value, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, value, options);
    }
}
