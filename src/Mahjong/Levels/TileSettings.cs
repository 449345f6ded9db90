using System.Globalization;

namespace Mahjong;

/// <summary>Which tile kinds a level deals.</summary>
public sealed class TileSettings
{
    public int uniqueTilesCount = 2;

    /// <summary>Ids of the kinds, in the order in which they were chosen.</summary>
    public List<int>? selectedTileScriptables;

    public TileSettings()
    {
    }

    public TileSettings(int uniqueTilesCount, List<int>? selectedTileScriptables)
    {
        this.uniqueTilesCount = uniqueTilesCount;
        this.selectedTileScriptables = selectedTileScriptables;
    }

    /// <summary>A missing list counts as an empty one.</summary>
    public static bool IsDifferent(TileSettings? a, TileSettings? b)
    {
        if (a is null || b is null)
        {
            return a != b;
        }
        return a.uniqueTilesCount != b.uniqueTilesCount
            || !(a.selectedTileScriptables ?? []).SequenceEqual(b.selectedTileScriptables ?? []);
    }

    public string GetHashString() => string.Concat(
        (selectedTileScriptables ?? [])
            .Prepend(uniqueTilesCount)
            .Select(number => number.ToString(CultureInfo.InvariantCulture)));
}
