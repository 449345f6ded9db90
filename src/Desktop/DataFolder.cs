using Engine;
using Ostrel;

namespace Desktop;

/// <summary>Where players' data lies by the habits of their system.</summary>
internal static class DataFolder
{
    public static string Default => Path.Combine(
        Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "TileHearth");

    /// <summary>Waits until no other program keeps the game from reading what it has saved, so that no frame has to. Fails
    /// before anything is written when one goes on.</summary>
    public static void WaitForFiles(string folder)
    {
        if (!Directory.Exists(folder))
        {
            return;
        }
        var withPhoneAndCache = new EnumerationOptions { RecurseSubdirectories = true, MaxRecursionDepth = 2 };
        string[] files;
        try
        {
            // The search passes over all that it may not enter. Only for folders in this one is that right.
            Directory.GetFileSystemEntries(folder);
            files = Directory.GetFiles(folder, "*", withPhoneAndCache);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            throw new ClosedFileException(folder, exception);
        }
        foreach (var file in files.Where(IsReadAgain))
        {
            try
            {
                SafeFile.Read(file);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                // It is damaged. Whoever needs it sets it aside.
            }
        }
    }

    /// <summary>An empty folder, which is gone when the program has ended.</summary>
    public static string CreatePassing()
    {
        var folder = Directory.CreateTempSubdirectory("tile-hearth-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
        return folder;
    }

    /// <summary>The journal and the like are for people.</summary>
    private static bool IsReadAgain(string file) =>
        Path.GetExtension(file) is ".json" or ".data" || Path.GetFileName(file) == AggregatorData.SaveDataKey;
}
