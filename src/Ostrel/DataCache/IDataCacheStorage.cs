namespace Ostrel;

/// <summary>Where <see cref="DataCache"/> keeps its values. What is missing reads as 0 or as an empty text.</summary>
public interface IDataCacheStorage
{
    void SetString(string key, string value);
    string GetString(string key);
    void SetInt(string key, int value);
    int GetInt(string key);
    void SetLong(string key, long value);
    long GetLong(string key);
    bool HasKey(string key);
    void DeleteKey(string key);

    /// <summary>Makes sure that what was set outlives the app.</summary>
    void Save();
}
