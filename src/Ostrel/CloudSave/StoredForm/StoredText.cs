namespace Ostrel.CloudSave;

/// <summary>Dictionaries as texts, for stores that know nothing else. What cannot be read raises an error.</summary>
internal static class StoredText
{
    public static string Write(CloudDataDictionary dictionary) =>
        Convert.ToBase64String(dictionary.SerializeToByteArray());

    public static CloudDataDictionary Read(string text) =>
        Convert.FromBase64String(text).Deserialize<CloudDataDictionary>() ?? new CloudDataDictionary();

    /// <summary>The text that stands for the same dictionary today. Early versions of the game wrote JSON, and kept the
    /// classes of the cloud save in another place.</summary>
    public static string Upgrade(string json, DeprecatedSerializer reader) =>
        Write(reader.Deserialize(json.Replace("Ostrel.Modules.DataCloud2", "Hollin.CloudData")));
}
