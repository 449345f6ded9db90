using System.Text.Json;
using Engine;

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

/// <summary>
/// Files that can be had again, in one folder of the device's temporary files. An entry's name is its path in that
/// folder; names that lead out of it are refused. Entries go seven days after they were written, but only when the
/// cache starts: until then they are still served.
/// </summary>
public sealed class FileCache : Module<FileCache>, IFileCache, IFileCacheDebug
{
    private const double ExpireInSeconds = 604800;
    private const string FolderName = "OstrelCache";
    private const string IndexFileName = "index.json";

    private ITimeProvider timeProvider = null!;
    private IndexData index = new();
    private bool isInitialized;

    public IReadOnlyList<Item> Items => index.Items;

    private static string Folder => Path.Combine(Game.App.TemporaryFolder, FolderName);

    private static string IndexPath => Path.Combine(Folder, IndexFileName);

    /// <summary>Reads what earlier launches left. An index that makes no sense is set aside and makes this fail; the next
    /// launch begins with an empty one. Where the disk gives none, this one does.</summary>
    public void Initialize(ITimeProvider clock)
    {
        if (isInitialized)
        {
            return;
        }
        timeProvider = clock;
        try
        {
            if (SafeFile.Exists(IndexPath))
            {
                index = JsonForm.Field.Read<IndexData>(SafeFile.ReadAllText(IndexPath))!;
                index.Items.RemoveAll(item => FindPath(item.File) is null);
            }
            DeleteExpiredItems();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            index = new IndexData();
            Debug.LogError($"The file cache's index cannot be read and now lies at {SafeFile.SetAside(IndexPath)}: "
                + exception.Message);
        }
        catch (Exception exception) when (exception is JsonException or ArgumentException)
        {
            index = new IndexData();
            SafeFile.SetAside(IndexPath);
            throw;
        }
        isInitialized = true;
        Debug.Log("File Cache Path: " + Folder);
    }

    public void Clear()
    {
        foreach (var item in index.Items)
        {
            DeleteFile(item);
        }
        index.Items.Clear();
        SaveIndex();
    }

    public void DeleteExpiredItems()
    {
        var expired = index.Items.Where(IsExpired).ToHashSet();
        if (expired.Count == 0)
        {
            return;
        }
        foreach (var item in expired)
        {
            DeleteFile(item);
        }
        index.Items.RemoveAll(expired.Contains);
        SaveIndex();
    }

    public bool Exist(string file) => Find(file) is not null && File.Exists(GetFilePath(file));

    public void Delete(string file)
    {
        if (Find(file) is { } item)
        {
            DeleteFile(item);
            index.Items.Remove(item);
            SaveIndex();
        }
    }

    public bool IsExpired(string file) => !Exist(file) || IsExpired(Find(file)!);

    public TimeSpan GetExpiresIn(Item item) =>
        timeProvider.FromLong(item.LastModifiedDate).AddSeconds(ExpireInSeconds) - timeProvider.NowLocal;

    public bool Put(string file, byte[] bytes)
    {
        try
        {
            var path = GetFilePath(file);
            if (Find(file) is not { } item)
            {
                item = new Item { File = file };
                index.Items.Add(item);
            }
            item.LastModifiedDate = timeProvider.ToLong(timeProvider.NowLocal);
            SafeFile.Write(path, bytes);
            SaveIndex();
            return true;
        }
        catch (Exception exception)
        {
            Debug.LogException(exception);
            return false;
        }
    }

    public byte[]? Get(string file)
    {
        try
        {
            return Exist(file) ? SafeFile.Read(GetFilePath(file)) : null;
        }
        catch (Exception exception)
        {
            Debug.LogException(exception);
            return null;
        }
    }

    public string GetFilePath(string file) =>
        FindPath(file) ?? throw new ArgumentException($"\"{file}\" is no name for a file in the cache");

    private static string? FindPath(string file)
    {
        if (file.Contains('\0'))
        {
            return null;
        }
        var path = Path.GetFullPath(Path.Combine(Folder, file));
        var isInside =
            path.StartsWith(Path.GetFullPath(Folder) + Path.DirectorySeparatorChar, StringComparison.Ordinal);
        var isIndex = path.Equals(Path.GetFullPath(IndexPath), StringComparison.OrdinalIgnoreCase);
        return isInside && !isIndex ? path : null;
    }

    private Item? Find(string file) => index.Items.Find(item => item.File == file);

    private bool IsExpired(Item item) => GetExpiresIn(item) <= TimeSpan.Zero;

    private void DeleteFile(Item item)
    {
        if (Exist(item.File))
        {
            SafeFile.Delete(GetFilePath(item.File));
        }
    }

    private void SaveIndex()
    {
        try
        {
            SafeFile.Write(IndexPath, System.Text.Encoding.UTF8.GetBytes(JsonForm.Field.Write(index)));
        }
        catch (Exception exception)
        {
            Debug.LogException(exception);
        }
    }

    public sealed class IndexData
    {
        public List<Item> Items = [];
    }

    public sealed class Item
    {
        public string File = "";

        /// <summary>When it was last written, as <see cref="ITimeProvider.ToLong"/> stores dates.</summary>
        public long LastModifiedDate;
    }
}
