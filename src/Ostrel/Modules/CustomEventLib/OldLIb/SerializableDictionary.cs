using System.Text.Json.Serialization;
using Engine;

namespace Ostrel.OldHVCustomEvents;

/// <summary>A map as the old files hold it: keys and values in two lists of one order.</summary>
public sealed class SerializableDictionary<TKey, TValue> : IJsonHooks where TKey : notnull
{
    public List<TKey> keys = [];
    public List<TValue> values = [];

    [JsonIgnore]
    public OrderedDictionary<TKey, TValue> Map { get; private set; } = [];

    public void OnBeforeSerialize() => (keys, values) = ([.. Map.Keys], [.. Map.Values]);

    /// <summary>Refuses lists of unequal length, and keys that occur twice.</summary>
    public void OnAfterDeserialize()
    {
        if (keys.Count != values.Count)
        {
            throw new InvalidOperationException($"{keys.Count} keys do not fit {values.Count} values");
        }
        Map = [];
        foreach (var (key, value) in keys.Zip(values))
        {
            Map.Add(key, value);
        }
    }
}
