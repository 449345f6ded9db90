using Mahjong;

namespace SeedTester;

/// <summary>Which tile of a level lies on which, and the face that each was dealt, in plain arrays.</summary>
internal sealed class DealtLevel
{
    private const int BitsOfCount = 4;

    private readonly LevelBlueprint blueprint;
    private readonly byte[] above;
    private readonly byte[] below;
    private readonly ushort[] covers;
    private readonly int[] aboveStarts;
    private readonly int[] belowStarts;
    private PerTile<byte> faces;

    public DealtLevel(LevelBlueprint blueprint)
    {
        this.blueprint = blueprint;
        Count = blueprint.levelTotalTiles;
        var links = blueprint.tilesMap
            .SelectMany(tile => tile.tilesBlockingThisTile.Select(blocker =>
                (Lower: tile.tileUniqueId, Upper: blocker.tileUniqueId, Cover: CoverOf(blocker.contactFlags))))
            .ToArray();
        above = [.. links.Select(link => (byte)link.Upper)];
        aboveStarts = FindStarts(links.Select(link => link.Lower));
        var byUpper = links.OrderBy(link => link.Upper).ToArray();
        below = [.. byUpper.Select(link => (byte)link.Lower)];
        covers = [.. byUpper.Select(link => link.Cover)];
        belowStarts = FindStarts(byUpper.Select(link => link.Upper));
    }

    public int Count { get; }
    public int LinkCount => above.Length;

    public void Deal(int seed)
    {
        foreach (var (tile, face) in blueprint.Deal(seed).Index())
        {
            faces[tile] = (byte)face;
        }
    }

    public byte FaceOf(byte tile) => faces[tile];

    /// <summary>What lies on a tile.</summary>
    public ReadOnlySpan<byte> Above(byte tile) => above.AsSpan(aboveStarts[tile]..aboveStarts[tile + 1]);

    /// <summary>What a tile lies on.</summary>
    public ReadOnlySpan<byte> Below(byte tile) => below.AsSpan(belowStarts[tile]..belowStarts[tile + 1]);

    /// <summary>The quarters that a tile covers of each that it lies on: a one in each of their counts.</summary>
    public ReadOnlySpan<ushort> Covers(byte tile) => covers.AsSpan(belowStarts[tile]..belowStarts[tile + 1]);

    /// <summary>Four counts in one number, one for each quarter. At most one tile of each layer covers a
    /// quarter.</summary>
    private static ushort CoverOf(TileContacts quarters)
    {
        var cover = 0;
        for (var quarter = 0; quarter < 4; quarter++)
        {
            cover |= ((int)quarters >> quarter & 1) << (BitsOfCount * quarter);
        }
        return (ushort)cover;
    }

    private int[] FindStarts(IEnumerable<int> owners)
    {
        var starts = new int[Count + 1];
        foreach (var owner in owners)
        {
            starts[owner + 1]++;
        }
        for (var tile = 0; tile < Count; tile++)
        {
            starts[tile + 1] += starts[tile];
        }
        return starts;
    }
}
