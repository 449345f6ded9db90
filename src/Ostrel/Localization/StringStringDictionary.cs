/*
 * Fixes keys and values to strings, giving texts and wildcards one non-generic type.
 */
namespace Ostrel;

public sealed class StringStringDictionary : SerializableDictionary<string, string>
{
    public StringStringDictionary()
    {
    }

    public StringStringDictionary(IDictionary<string, string> dictionary) : base(dictionary)
    {
    }
}
