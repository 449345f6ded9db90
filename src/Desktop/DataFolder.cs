namespace Desktop;

/// <summary>Where players' data lies by the habits of their system.</summary>
internal static class DataFolder
{
    public static string Default => Path.Combine(
        Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "TileHearth");

    /// <summary>An empty folder, which is gone when the program has ended.</summary>
    public static string CreatePassing()
    {
        var folder = Directory.CreateTempSubdirectory("tile-hearth-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
        return folder;
    }
}
