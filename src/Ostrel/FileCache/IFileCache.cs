namespace Ostrel;

/// <summary>Keeps files that can be had again, by name.</summary>
public interface IFileCache
{
    void Clear();

    void DeleteExpiredItems();

    /// <summary>Whether there is such an entry and the system has not taken its file.</summary>
    bool Exist(string file);

    void Delete(string file);

    /// <summary>True also for what is not there.</summary>
    bool IsExpired(string file);

    /// <summary>Writes an entry, or writes it anew. Returns false, with an error in the log, when that fails.</summary>
    bool Put(string file, byte[] bytes);

    /// <summary>The entry's content, or null when there is none.</summary>
    byte[]? Get(string file);

    /// <summary>Where an entry of this name lies, or would lie.</summary>
    string GetFilePath(string file);
}

/// <summary>What developers see of a <see cref="FileCache"/>.</summary>
public interface IFileCacheDebug
{
    /// <summary>The entries, in the order in which they were first written.</summary>
    IReadOnlyList<FileCache.Item> Items { get; }

    /// <summary>Time until the entry expires; negative once it has.</summary>
    TimeSpan GetExpiresIn(FileCache.Item item);
}
