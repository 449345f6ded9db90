/*
 * Plain rows for lists of layouts and journey levels, with no logic of their own. Where a JSON
 * name is given, the field can be renamed without changing the data; elsewhere the field's own
 * name decides.
 */
using System.Text.Json.Serialization;

namespace Mahjong;

/// <summary>One row of a list of layouts.</summary>
public sealed class DatabaseLevelInformation
{
    public string Group = "";

    [JsonPropertyName("ID")]
    public string LevelId = "";

    public int Width;
    public int Height;

    [JsonPropertyName("Number Of Layers")]
    public int noOfLayers;

    [JsonPropertyName("Number Of Total Tiles")]
    public int noOfTiles;

    /// <summary>
    /// The lowercase "of" differs from the names above and is part of the key.
    /// </summary>
    [JsonPropertyName("Number of Unique Tiles")]
    public int noOfUniqueTiles;

    public string Name = "";
}

/// <summary>One row of a list of the levels in all journeys.</summary>
public sealed class DatabaseJourneyLevelInformation
{
    [JsonPropertyName("Theme/Journey")]
    public string Journey = "";

    [JsonPropertyName("Level Number (In Journey)")]
    public int LevelNumber;

    public int Width;
    public int Height;

    [JsonPropertyName("Number Of Layers")]
    public int noOfLayers;

    [JsonPropertyName("Number Of Total Tiles")]
    public int noOfTiles;

    [JsonPropertyName("Number of Unique Tiles")]
    public int noOfUniqueTiles;

    public string Name = "";
    public string Group = "";
    /// <summary>
    /// Needs no attribute, as the field already bears the key that LevelId is given above.
    /// </summary>
    public string ID = "";
}

/// <summary>When a layout was last changed.</summary>
public sealed class LevelMap
{
    public string levelID = "";
    public DateTime modified;
}
