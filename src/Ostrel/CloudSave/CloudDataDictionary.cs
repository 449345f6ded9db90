using System.Diagnostics.CodeAnalysis;

namespace Ostrel.CloudSave;

/// <summary>What is saved of the player, by name: the game's payload under its version's key, and when it last
/// changed.</summary>
[StoredName("Hollin.CloudData.CloudDataDictionary")]
public sealed class CloudDataDictionary : Dictionary<string, object?>
{
    public const string LastModifiedKey = "last_modified";

    /// <summary>In the binary form of a UTC date; 0 when it was never set.</summary>
    public long LastModified
    {
        get => TryGetValue(LastModifiedKey, out var value) && value is long date ? date : 0;
        set => this[LastModifiedKey] = value;
    }

    /// <summary>Whether this stands for a copy that is there but cannot be read. Nothing may be saved in its
    /// place.</summary>
    public bool IsUnreadable { get; init; }

    /// <summary>Finds a value that is neither missing nor marked as obsolete.</summary>
    public bool DoesKeyExistAndHasValidData(string key, [NotNullWhen(true)] out object? value)
    {
        value = TryGetValue(key, out var found) && found is not ObsoleteVersionable ? found : null;
        return value is not null;
    }
}
