using System.Diagnostics;
using System.Text;

namespace Engine;

/// <summary>
/// Files that are never half written: each is written whole under a temporary name and then renamed. Other programs may
/// look into them at any time, and some systems let nobody replace a file meanwhile: then the newer one lies beside it,
/// and counts, until someone writes or reads it while the file is free.
/// </summary>
public static class SafeFile
{
    /// <summary>So long another program may keep a file closed that is wanted.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(3);

    private static readonly TimeSpan TimeBetweenTries = TimeSpan.FromMilliseconds(20);

    public static bool Exists(string path) => File.Exists(NewestOf(path));

    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var file = CreateTemporary(path);
        var temporary = file.Name;
        file.Write(content);
        file.Flush(flushToDisk: true);
        if (Directory.Exists(path))
        {
            SetAside(path);
        }
        var newer = NameOfNewer(path);
        if (File.Exists(newer) || !TryToMove(temporary, path))
        {
            // Nobody waits here unless both are in use.
            Patiently(newer, () => File.Move(temporary, newer, overwrite: true));
            TryToMove(newer, path);
        }
    }

    /// <summary>What was written last. Waits while the system keeps the file closed.</summary>
    /// <exception cref="ClosedFileException">It stays closed. Nobody knows what it holds: it must not be written
    /// over.</exception>
    /// <exception cref="IOException">It is damaged, or there is none.</exception>
    public static byte[] Read(string path)
    {
        var newest = NewestOf(path);
        try
        {
            byte[] content = [];
            Patiently(newest, () => content = File.ReadAllBytes(newest));
            if (newest != path)
            {
                TryToMove(newest, path);
            }
            return content;
        }
        catch (Exception exception) when (IsClosed(newest, exception) && !IsFailureOfDisk(exception))
        {
            throw new ClosedFileException(newest, exception);
        }
    }

    /// <summary>As <see cref="Read"/>, for the bytes of a text: without the mark that some editors put before it.</summary>
    public static ReadOnlyMemory<byte> ReadText(string path)
    {
        var bytes = Read(path);
        return bytes.AsMemory(bytes.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? Encoding.UTF8.Preamble.Length : 0);
    }

    /// <summary>As <see cref="Read"/>, for a text.</summary>
    public static string ReadAllText(string path) => Encoding.UTF8.GetString(ReadText(path).Span);

    /// <summary>Returns false when the system does not let it go, mostly because another program uses it.</summary>
    public static bool Delete(string path)
    {
        try
        {
            File.Delete(path);
            File.Delete(NameOfNewer(path));
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>Moves a file that cannot be used, or a folder in its place, out of the way and returns its new path; the
    /// old one when that is refused.</summary>
    public static string SetAside(string path)
    {
        var aside = path + ".damaged";
        for (var i = 2; Path.Exists(aside); i++)
        {
            aside = $"{path}.damaged-{i}";
        }
        try
        {
            Directory.Move(Directory.Exists(path) ? path : NewestOf(path), aside);
            return aside;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return path;
        }
    }

    /// <summary>Where the file lies that counts.</summary>
    internal static string NewestOf(string path) => File.Exists(NameOfNewer(path)) ? NameOfNewer(path) : path;

    /// <summary>Whether the disk itself cannot read what it holds. A second try may help; what stays so is
    /// damaged.</summary>
    internal static bool IsFailureOfDisk(Exception exception)
    {
        const int errorNumber = 0xFFFF;
        // Windows: bad checksum, failed device, corrupt file. Others: failed device, bad message, corrupt file.
        ReadOnlySpan<int> failures = OperatingSystem.IsWindows() ? [23, 1117, 1392]
            : OperatingSystem.IsMacOS() ? [5, 94]
            : [5, 74, 117];
        return exception is IOException && failures.Contains(exception.HResult & errorNumber);
    }

    /// <summary>What a killed game has left under this name may be in use elsewhere: then the next name will do.</summary>
    private static FileStream CreateTemporary(string path)
    {
        const int most = 9;
        for (var i = 1; ; i++)
        {
            var temporary = i == 1 ? path + ".new" : $"{path}.new-{i}";
            try
            {
                // As long as it is open here, no other program can look into it, which would keep it from being renamed.
                return new FileStream(temporary, FileMode.Create, FileAccess.Write, FileShare.Delete);
            }
            catch (IOException) when (i < most && File.Exists(temporary))
            {
            }
        }
    }

    private static string NameOfNewer(string path) => path + ".newer";

    private static bool TryToMove(string from, string to)
    {
        try
        {
            File.Move(from, to, overwrite: true);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    private static void Patiently(string path, Action use)
    {
        var start = Stopwatch.GetTimestamp();
        while (true)
        {
            try
            {
                use();
                return;
            }
            catch (Exception exception)
                when (IsClosed(path, exception) && Stopwatch.GetElapsedTime(start) < Patience)
            {
                Thread.Sleep(TimeBetweenTries);
            }
        }
    }

    /// <summary>Whether the system keeps a file closed that may well be sound: another program uses it, or the rights are
    /// missing.</summary>
    private static bool IsClosed(string path, Exception exception) => exception switch
    {
        FileNotFoundException or DirectoryNotFoundException => false,
        IOException => !IsCircleOfLinks(exception),
        UnauthorizedAccessException => !Directory.Exists(path),
        _ => false,
    };

    private static bool IsCircleOfLinks(Exception exception)
    {
        const int linuxLoop = 40;
        const int macLoop = 62;
        return !OperatingSystem.IsWindows()
            && exception.HResult == (OperatingSystem.IsMacOS() ? macLoop : linuxLoop);
    }
}

/// <summary>The system does not open a file that the game needs: another program uses it, or the rights are
/// missing.</summary>
public sealed class ClosedFileException(string path, Exception cause)
    : Exception($"{path} stays closed: {cause.Message}", cause)
{
    public string Path => path;
}
