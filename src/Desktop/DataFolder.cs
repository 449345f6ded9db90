namespace Desktop;

/// <summary>Where players' data lies by the habits of their system.</summary>
internal static class DataFolder
{
    public static string Default => Path.Combine(
        Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "TileHearth");

    /// <summary>A folder in which nobody has played yet, whatever it has held before.</summary>
    public static string CreateEmpty(string folder)
    {
        if (Directory.Exists(folder))
        {
            Directory.Delete(folder, recursive: true);
        }
        return Directory.CreateDirectory(folder).FullName;
    }
}
