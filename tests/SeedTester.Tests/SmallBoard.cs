using System.Numerics;
using Mahjong;
using SeedTester;
using Layer = Mahjong.Layer;

namespace SeedTesterTests;

/// <summary>Levels of a few tiles. Each text is a layer, the bottom one first, and each letter a tile; layers are
/// centred on each other, so that one with an odd number of letters lies half-way between the tiles of an even
/// one.</summary>
internal static class SmallBoard
{
    public static Level Level(int faces, params string[] layers) => new()
    {
        levelID = string.Join('/', layers),
        tileSettings = new TileSettings(faces, [.. Enumerable.Range(0, faces)]),
        layers = [.. layers.Select((tiles, height) => new Layer
        {
            position = new Vector3(0, height * Constants.LAYER_OFFSET_Y, -height),
            layerSize = new SerializedVector2(tiles.Length, 1),
            layout = [.. tiles.Select(tile => tile == ' ' ? 0 : 1)],
        })],
    };

    /// <summary>A level of five layers with gaps, each half a tile narrower on all sides than the one below.</summary>
    public static Level Pile(Random random)
    {
        var layers = Enumerable.Range(0, 5).Select(height => new Layer
        {
            position = new Vector3(0, height * Constants.LAYER_OFFSET_Y, -height),
            layerSize = new SerializedVector2(8 - height, 6 - height),
            layout = [.. Enumerable.Range(0, (8 - height) * (6 - height)).Select(_ => random.Next(5) == 0 ? 0 : 1)],
        }).ToList();
        for (var tiles = layers.Sum(layer => layer.TotalTilesInLayer); tiles % 3 != 0; tiles--)
        {
            layers[0].layout[Array.IndexOf(layers[0].layout, 1)] = 0;
        }
        return new Level { tileSettings = new TileSettings(12, []), layers = layers };
    }

    public static TargetSeedsLevelData Search(
        Level level, int targetGroup = 0, LevelSeedData? stored = null, int[]? constraints = null) => new(
        new LevelBlueprint(level, globalIndex: 46),
        new TargetGroupAttributes(targetGroup, 50, true, constraints ?? new int[6]), maxUniqueTilesAdjust: 2, stored);

    /// <summary>A game in which equal letters are equal faces.</summary>
    /// <param name="inBar">Which faces have been played already.</param>
    /// <param name="layers">The layers.</param>
    public static SimulatedBoard Play(string inBar, params string[] layers)
    {
        var level = new LevelBlueprint(Level(1, layers), globalIndex: 0);
        var board = new SimulatedBoard(level, [.. string.Concat(layers).Replace(" ", "").Select(face => (int)face)]);
        foreach (var face in inBar)
        {
            board.PlayTile(board.availableTiles.First(tile => tile.sharedId == face));
        }
        board.SolvedLevelPlay.Clear();
        return board;
    }

    /// <summary>The faces that were played.</summary>
    public static string Played(this SimulatedBoard board) =>
        string.Concat(board.SolvedLevelPlay.Select(tile => (char)board.Tiles[tile].sharedId));
}
