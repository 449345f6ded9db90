using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Engine;

/// <summary>Names the file of a data asset that exists once, so that it can be found by its type.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AssetPathAttribute(string path) : Attribute
{
    public string Path => path;
}

/// <summary>A data asset that wants to be told when it has been read.</summary>
public interface IAssetLoaded
{
    void OnLoaded();
}

/// <summary>A shipped file that is missing or cannot be used; the message names the file and, if known, the field.</summary>
public sealed class AssetException(string message, Exception? cause = null) : Exception(message, cause);

/// <summary>
/// The data that ships with the game. Paths are relative to the asset folder, with forward slashes. A data asset is
/// read once and then shared.
/// </summary>
public sealed class AssetStore(string folder)
{
    private static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        PropertyNameCaseInsensitive = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        AllowDuplicateProperties = false,
        RespectNullableAnnotations = true,
        Converters = { new JsonStringEnumConverter(), new ColorJson(), new VectorJson(), new PictureJson() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { CallHooks } },
    };

    private readonly Lock gate = new();
    private readonly Dictionary<(Type, string), object> loaded = [];
    private readonly Dictionary<(Type, string), Task<object>> ahead = [];
    private Task lastAhead = Task.CompletedTask;

    public string Folder => folder;

    /// <summary>The folder "assets" beside the program or in a folder above it.</summary>
    public static string FindFolder()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
        {
            var candidate = Path.Combine(at.FullName, "assets");
            if (Directory.Exists(candidate))
            {
                return candidate;
            }
        }
        return Path.Combine(AppContext.BaseDirectory, "assets");
    }

    public string PathOf(string path) => Path.Combine(folder, path);

    public bool Exists(string path) => File.Exists(PathOf(path));

    /// <summary>Whether there is the one asset of a type that carries an <see cref="AssetPathAttribute"/>.</summary>
    public bool Exists<T>() where T : class => Exists(PathOf<T>());

    public byte[] Bytes(string path) => Read(path, File.ReadAllBytes);

    public string Text(string path) => Read(path, SafeFile.ReadAllText);

    /// <summary>Begins to read an asset on another thread, for a caller that gets it soon and hears of a failure then.
    /// The task tells of it at once.</summary>
    public Task ReadAhead<T>() where T : class
    {
        var path = PathOf<T>();
        lock (gate)
        {
            if (loaded.ContainsKey((typeof(T), path)))
            {
                return Task.CompletedTask;
            }
            if (!ahead.TryGetValue((typeof(T), path), out var reading))
            {
                // One after the other: side by side they would hold up the main thread.
                reading = lastAhead.ContinueWith<object>(_ => Read<T>(path), TaskScheduler.Default);
                ahead.Add((typeof(T), path), reading);
                lastAhead = reading;
            }
            return reading;
        }
    }

    /// <summary>The one asset of a type that carries an <see cref="AssetPathAttribute"/>.</summary>
    public T Get<T>() where T : class => Get<T>(PathOf<T>());

    /// <summary>Reads a JSON file into a record.</summary>
    public T Get<T>(string path) where T : class
    {
        lock (gate)
        {
            if (loaded.TryGetValue((typeof(T), path), out var known))
            {
                return (T)known;
            }
            var read = ahead.Remove((typeof(T), path), out var reading)
                ? (T)reading.GetAwaiter().GetResult()
                : Read<T>(path);
            loaded[(typeof(T), path)] = read;
            try
            {
                (read as IAssetLoaded)?.OnLoaded();
            }
            catch (Exception exception)
            {
                loaded.Remove((typeof(T), path));
                throw new AssetException(
                    $"The file {path} of the game's data cannot be used: {exception.Message}", exception);
            }
            return read;
        }
    }

    private static void CallHooks(JsonTypeInfo type)
    {
        if (type.Type.IsAssignableTo(typeof(IJsonHooks)))
        {
            type.OnDeserialized = record =>
            {
                try
                {
                    ((IJsonHooks)record).OnAfterDeserialize();
                }
                catch (Exception exception)
                {
                    throw new JsonException(exception.Message, exception);
                }
            };
        }
    }

    private static string PathOf<T>() => typeof(T).GetCustomAttribute<AssetPathAttribute>()?.Path
        ?? throw new AssetException($"{typeof(T).Name} has no path in the game's data");

    private T Read<T>(string path, Func<string, T> read)
    {
        try
        {
            return read(PathOf(path));
        }
        catch (Exception exception)
            when (exception is IOException or UnauthorizedAccessException or ClosedFileException)
        {
            throw new AssetException($"The file {path} of the game's data cannot be read: {exception.Message}", exception);
        }
    }

    private T Read<T>(string path) where T : class
    {
        try
        {
            return JsonSerializer.Deserialize<T>(Read(path, SafeFile.ReadText).Span, Options)
                ?? throw new AssetException($"The file {path} of the game's data is empty");
        }
        catch (JsonException exception)
        {
            throw new AssetException(
                $"The file {path} of the game's data is wrong at {exception.Path ?? "its start"}, "
                + $"line {exception.LineNumber + 1}: {exception.Message.Split(" Path: $")[0]}", exception);
        }
    }
}
