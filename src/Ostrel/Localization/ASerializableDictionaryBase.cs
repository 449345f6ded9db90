/*
 * Turns a dictionary into two parallel arrays and back: OnBeforeSerialize fills m_keys and
 * m_values, and OnAfterDeserialize rebuilds the entries from them and then drops them. The
 * abstract SetValue and GetValue decide how a value is stored, so a subclass may store another
 * type than it serves. SerializableDictionary stores values unchanged, and StringStringDictionary
 * fixes both types to string.
 */
using Engine;

namespace Ostrel;

/// <summary>
/// A map for serializers that know only fields: around the writing and the reading its pairs stand in two arrays.
/// </summary>
public abstract class ASerializableDictionaryBase<TKey, TValue, TValueStorage> : Dictionary<TKey, TValue>, IJsonHooks
    where TKey : notnull
{
    public TKey[]? m_keys;
    public TValueStorage[]? m_values;

    protected ASerializableDictionaryBase()
    {
    }

    protected ASerializableDictionaryBase(IDictionary<TKey, TValue> dictionary) : base(dictionary)
    {
    }

    protected abstract void SetValue(TValueStorage[] storage, int index, TValue value);

    protected abstract TValue GetValue(TValueStorage[] storage, int index);

    public void CopyFrom(IDictionary<TKey, TValue> dictionary)
    {
        Clear();
        foreach (var (key, value) in dictionary)
        {
            this[key] = value;
        }
    }

    public void OnBeforeSerialize()
    {
        // Keys and Values of a Dictionary enumerate in the same order, so one index in both arrays
        // belongs to one pair.
        m_keys = Keys.ToArray();
        m_values = new TValueStorage[Count];
        var index = 0;
        foreach (var value in Values)
        {
            SetValue(m_values, index++, value);
        }
    }

    /// <summary>Arrays that do not belong together are left as they are.</summary>
    public void OnAfterDeserialize()
    {
        if (m_keys is null || m_values is null || m_keys.Length != m_values.Length)
        {
            return;
        }
        Clear();
        for (var i = 0; i < m_keys.Length; i++)
        {
            // Unlike Add, the indexer accepts a repeated key: keys [a, a] with values [1, 2] leave
            // only a = 2.
            this[m_keys[i]] = GetValue(m_values, i);
        }
        // Without the arrays, a second call returns early and keeps changes made to the entries
        // since.
        m_keys = null;
        m_values = null;
    }
}

public class SerializableDictionary<TKey, TValue> : ASerializableDictionaryBase<TKey, TValue, TValue>
    where TKey : notnull
{
    public SerializableDictionary()
    {
    }

    public SerializableDictionary(IDictionary<TKey, TValue> dictionary) : base(dictionary)
    {
    }

    protected override void SetValue(TValue[] storage, int index, TValue value) => storage[index] = value;

    protected override TValue GetValue(TValue[] storage, int index) => storage[index];
}

public sealed class StringStringDictionary : SerializableDictionary<string, string>
{
    public StringStringDictionary()
    {
    }

    public StringStringDictionary(IDictionary<string, string> dictionary) : base(dictionary)
    {
    }
}
