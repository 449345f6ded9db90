namespace Ostrel.CloudSave;

/// <summary>The JSON form in which early versions of the game stored their progress. What cannot be read raises an
/// error.</summary>
public abstract class DeprecatedSerializer
{
    public abstract CloudDataDictionary Deserialize(string text);

    public abstract string Serialize(CloudDataDictionary dictionary);
}
