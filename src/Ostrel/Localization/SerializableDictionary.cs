/*
 * Stores each value directly in the storage array, because the storage type is the value type
 * itself, so neither accessor converts anything.
 */
namespace Ostrel;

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
