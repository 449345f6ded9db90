namespace Mahjong;

public static class DictionaryExtensions
{
    /// <summary>A map of its own with a clone of every value, in the same order.</summary>
    public static OrderedDictionary<TKey, TValue> CloneDictionaryCloningValues<TKey, TValue>(
        this OrderedDictionary<TKey, TValue> map)
        where TKey : notnull
        where TValue : ICloneable
    {
        var clone = new OrderedDictionary<TKey, TValue>(map.Count, map.Comparer);
        foreach (var (key, value) in map)
        {
            clone.Add(key, (TValue)value.Clone());
        }
        return clone;
    }
}
