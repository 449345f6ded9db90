using System.Text;

namespace Engine;

/// <summary>Files that are never half written: each is written whole under a temporary name and then renamed.</summary>
public static class SafeFile
{
    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var temporary = path + ".new";
        using (var file = new FileStream(temporary, FileMode.Create, FileAccess.Write))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        if (Directory.Exists(path))
        {
            SetAside(path);
        }
        File.Move(temporary, path, overwrite: true);
    }

    /// <summary>The bytes of a text, without the mark that some editors put before it.</summary>
    public static ReadOnlyMemory<byte> ReadText(string path)
    {
        var bytes = File.ReadAllBytes(path);
        return bytes.AsMemory(bytes.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? Encoding.UTF8.Preamble.Length : 0);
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
            Directory.Move(path, aside);
            return aside;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return path;
        }
    }
}
