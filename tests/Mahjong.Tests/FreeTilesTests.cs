/*
 * Compares two answers to the question whether a tile is free: the check made on the board in play
 * and the map of blocking tiles computed from the level's data. For each shipped board it builds
 * the views, then moves tiles between two layers to pretend that some have been taken, and asks
 * the tile under test again. Faults are gathered over all boards and reported together at the end.
 */
using Mahjong;
using Ostrel;
using EngineLayer = Engine.Layer;

namespace MahjongTests;

public class FreeTilesTests
{
    /// <summary>
    /// A tile counts as lying on the board by its layer, so tiles are "taken" by changing the
    /// layer, without destroying or moving a view.
    /// </summary>
    private static readonly EngineLayer OnBoard = EngineLayer.Named(nameof(SceneObjectLayer.InGameTile));
    private static readonly EngineLayer Gone = EngineLayer.Named(nameof(SceneObjectLayer.BottomBar));

    /// <summary>
    /// In play rays decide whether a tile is free; whoever solves levels ahead asks the map. After a hint, any single
    /// one of the tiles that lie on another may be left.
    /// </summary>
    [Fact]
    public void On_every_shipped_board_tiles_come_free_exactly_when_the_map_says_so()
    {
        using var game = new PlayedGame();
        var faults = new List<string>();
        foreach (var board in ShippedLevelsTests.Boards)
        {
            var level = Level.Load(board.levelID);
            var tiles = PutOnBoard(level);
            // Entry n lists the ids of the tiles that block tile n. It is read with the same index
            // as tiles, so both lists must have the same order.
            var blockers = level.CreateBlockingTilesMap(calculateContacts: false)
                .ConvertAll(tile => tile.tilesBlockingThisTile.ConvertAll(blocker => blocker.tileUniqueId));
            for (var tile = 0; tile < tiles.Count; tile++)
            {
                // Everything but the listed blockers stays. If the tile is still held, something
                // blocks it that the map does not know.
                if (!IsFree(tile, other => !blockers[tile].Contains(other)))
                {
                    faults.Add($"{board.levelID}: the tile {tile} does not come free");
                }
                // Now a single blocker is left and all else is gone. Each one must hold the tile
                // by itself, or the map names a tile that does not block.
                if (blockers[tile].Exists(last => IsFree(tile, other => other == last)))
                {
                    faults.Add($"{board.levelID}: the tile {tile} comes free too early");
                }
            }

            bool IsFree(int tile, Predicate<int> isLeft)
            {
                // Sets the layer of every tile anew, so that nothing remains from the question
                // before.
                foreach (var other in tiles)
                {
                    other.Object.Layer = isLeft(other.uniqueId) ? OnBoard : Gone;
                }
                tiles[tile].ManualCheckState(recordForTest: false);
                return tiles[tile].GetCanMove();
            }
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    private static List<TileView> PutOnBoard(Level level)
    {
        var manager = LevelManager.Get!;
        manager.ResetLayersAndTiles();
        manager.GetLayerViews().Clear();
        var faces = TilesScriptablesDatabase.Get.normalTiles;
        // One zero per selected tile: the faces play no part in whether a tile is free.
        var ids = new int[level.TotalSelectedTiles].ToList();
        var placed = 0;
        for (var layer = 0; layer < level.layers.Count; layer++)
        {
            // Passes on how many tiles the layers before have placed: after sizes of 9 and 6 the
            // third layer gets 15.
            placed += manager.CreateLayer(
                manager.board, level.layers[layer], layer, placed, faces, ids, level.boundaries).Size;
            manager.GetLayerView(layer).MoveToStartPos();
        }
        return manager.GetAllStartingTilesView();
    }
}
