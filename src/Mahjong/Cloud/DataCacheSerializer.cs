using Engine;
using Ostrel.CloudSave;

namespace Mahjong;

/// <summary>The form of the key-value cache, in which the game's first versions stored their progress.</summary>
public sealed class DataCacheSerializer : DeprecatedSerializer
{
    public override CloudDataDictionary Deserialize(string text) =>
        JsonForm.Record.Read<CloudDataDictionary>(text, StoredClasses.ByName)!;

    public override string Serialize(CloudDataDictionary dictionary) =>
        JsonForm.Record.Write(dictionary, types: StoredClasses.ByName);
}
