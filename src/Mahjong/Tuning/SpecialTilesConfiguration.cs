using Engine;

namespace Mahjong;

/// <summary>In which levels jokers and question tiles turn up, and how many.</summary>
[AssetPath("settings/special-tiles.json")]
public sealed class SpecialTilesConfiguration : SingletonDataAsset<SpecialTilesConfiguration>
{
    public SpecialTileFrequency jokerFrequency = new();
    public SpecialTileFrequency questionMarkFrequency = new();
}

public sealed class SpecialTileFrequency
{
    /// <summary>Share of a level's tiles, 1 to 100.</summary>
    public float percentageOfTiles = 20;
    public int startingTheme;

    /// <summary>Every how many themes from the first one on; 0 for that one alone, -1 for all.</summary>
    public int themeFrequency;
    public List<SpecialTileLevelFrequency> levelFrequency = [];

    /// <summary>Where players meet the tile for the first time.</summary>
    public int FirstLevel => levelFrequency.Select(entry => entry.startingLevel).DefaultIfEmpty(0).Min();
}

public sealed class SpecialTileLevelFrequency
{
    public int startingLevel;

    /// <summary>Every how many levels from the first one on; 0 for none.</summary>
    public int levelFrequency;
}
