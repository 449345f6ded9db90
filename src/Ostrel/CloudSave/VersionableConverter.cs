using Engine;

namespace Ostrel.CloudSave;

/// <summary>Brings a payload of an earlier version up to date, step by step.</summary>
public abstract class VersionableConverter
{
    private static readonly AppValue<Type?> _convertedFrom = new();
    private static readonly AppValue<Type?> _convertedTo = new();

    private string? _cachedLatestVersionKey;

    /// <summary>The version that the last upgrade met; none before the first.</summary>
    public static Type? ConvertedFrom => _convertedFrom.Value;

    /// <summary>The version that the last upgrade led to.</summary>
    public static Type? ConvertedTo => _convertedTo.Value;

    public string LatestVersionKey => _cachedLatestVersionKey ??= GetKeyOfType(GetAllVersionTypes().First());

    public static string GetKeyOfType(Type type) => type.Name;

    /// <summary>Moves the newest payload that is there to the current version's key and marks all others as
    /// obsolete.</summary>
    /// <returns>Whether the current version's key was written. A dictionary without any payload gets null
    /// there.</returns>
    public bool MigrateCloudDataIfRequired(CloudDataDictionary dictionary)
    {
        if (dictionary.ContainsKey(LatestVersionKey))
        {
            return false;
        }
        var keys = GetAllVersionTypes().Select(GetKeyOfType).ToList();
        var newest = keys.Find(dictionary.ContainsKey) is { } key ? dictionary[key] : null;
        if (newest is ObsoleteVersionable)
        {
            dictionary[LatestVersionKey] = newest;
            return false;
        }
        // Before anything is marked: a step that fails must not cost the old payload.
        var latest = ConvertToLatestVersion(newest as IVersionable);
        keys.ForEach(old => dictionary[old] = new ObsoleteVersionable());
        dictionary[LatestVersionKey] = latest;
        return true;
    }

    /// <summary>Puts a payload of an old version into the dictionary, for developers who try out upgrades.</summary>
    public virtual void GenerateAndOverwriteDataForVersion(int version, CloudDataDictionary dictionary)
    {
    }

    /// <summary>The classes of all versions, newest first.</summary>
    public abstract IEnumerable<Type> GetAllVersionTypes();

    private static IVersionable? ConvertToLatestVersion(IVersionable? payload)
    {
        if (payload is null)
        {
            return null;
        }
        _convertedFrom.Value = payload.GetType();
        while (payload is { CanBeConvertedToNewerVersion: true })
        {
            payload = payload.ConvertToNextVersion();
            _convertedTo.Value = payload?.GetType();
        }
        return payload;
    }
}

/// <summary>One version of the game's payload. The name of its class is the key under which it is stored.</summary>
public interface IVersionable
{
    /// <summary>The same progress as the next version keeps it; null for the newest one.</summary>
    IVersionable? ConvertToNextVersion();

    bool CanBeConvertedToNewerVersion { get; }
}

/// <summary>Stands under the key of a version whose data has moved on to a newer one, or holds no longer.</summary>
[StoredName("Hollin.CloudData.Versioning.ObsoleteVersionable")]
public sealed class ObsoleteVersionable;

/// <summary>The JSON form in which early versions of the game stored their progress. What cannot be read raises an
/// error.</summary>
public abstract class DeprecatedSerializer
{
    public abstract CloudDataDictionary Deserialize(string text);

    public abstract string Serialize(CloudDataDictionary dictionary);
}
