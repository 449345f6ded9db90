namespace Mahjong;

/// <summary>One level of a theme: a layout and the tile kinds that the theme deals on it.</summary>
public sealed class DatabaseLevelMap
{
    public string levelName = "";
    public string levelID = "";
    public int totalLevelTiles;
    public TileSettings tileSettings = new();

    public DatabaseLevelMap()
    {
    }

    /// <summary>The copy of the settings shares the list of ids.</summary>
    public DatabaseLevelMap(string levelID, string levelName, int totalLevelTiles, TileSettings tileSettings)
    {
        this.levelID = levelID;
        this.levelName = levelName;
        this.totalLevelTiles = totalLevelTiles;
        this.tileSettings = new TileSettings(tileSettings.uniqueTilesCount, tileSettings.selectedTileScriptables);
    }
}
