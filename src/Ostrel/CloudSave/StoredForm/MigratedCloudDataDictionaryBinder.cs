namespace Ostrel.CloudSave;

/// <summary>Finds the classes that a stored copy names. Early versions of the game kept two of the cloud save's own
/// classes in another place.</summary>
public sealed class MigratedCloudDataDictionaryBinder
{
    private const string OldNamespace = "Ostrel.Modules.DataCloud2.";

    /// <summary>The present class for one that has moved; null for any other.</summary>
    public Type? BindToType(string libraryName, string className) => libraryName != StoredClasses.ScriptLibrary
        ? null
        : className switch
        {
            OldNamespace + "CloudDataDictionary" => typeof(CloudDataDictionary),
            OldNamespace + "Versioning.ObsoleteVersionable" => typeof(ObsoleteVersionable),
            _ => null,
        };
}
