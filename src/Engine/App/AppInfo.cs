namespace Engine;

/// <summary>What the app knows about itself and the device it runs on.</summary>
public sealed record AppInfo
{
    public string ProductName { get; init; } = "Tile Hearth";
    public string Version { get; init; } = "1.0.0";

    /// <summary>The device's language by its English name, such as "German" or "ChineseSimplified".</summary>
    public string Language { get; init; } = "English";

    public bool IsDebug { get; init; }

    /// <summary>Where the app keeps its files. Deleting it is a new installation.</summary>
    public required string DataFolder { get; init; }

    public string TemporaryFolder => Path.Combine(DataFolder, "tmp");

    /// <summary>Where the data that ships with the game lies.</summary>
    public required string AssetFolder { get; init; }
}
