using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Which tiles a hint takes, and how a shuffle deals the faces anew.</summary>
public static class PowerUps
{
    private const int TripleSize = 3;

    /// <summary>The face in the bar that is closest to a triple and how many of it are missing; (0, 3) when the bar has
    /// none. As 0 is also the id of a face, only the number tells.</summary>
    /// <param name="bottomBarTiles">The bar from left to right; of equally frequent faces the first one counts.</param>
    /// <param name="joker">Leaves jokers out.</param>
    public static (int Id, int Missing) GetTileIdForHint(BottomBarTileView[] bottomBarTiles, bool joker)
    {
        var (face, count) = bottomBarTiles
            .Where(slot => slot.tileViewHolding.IsAlive() && !slot.tileViewHolding.GetToBeRemoved())
            .Select(slot => slot.TileViewHoldingID)
            .Where(held => !joker || held != Constants.JOKER_SHARED_ID)
            .GroupBy(held => held, (held, all) => (Face: held, Count: all.Count()))
            .Where(held => held.Count < TripleSize)
            .DefaultIfEmpty()
            .MaxBy(held => held.Count);
        return (face, TripleSize - count);
    }

    /// <summary>Takes the tiles that complete a triple off the board and into the bar. When the bar has nothing to
    /// complete, that is a whole triple of the most frequent face near the top.</summary>
    public static List<TileData> HintPowerUpTiles(
        BaseLevelManager levelManager, BottomBarTileView[] bottomBarTiles, bool isJoker) =>
        TakeTriple(levelManager.GetAvailableLayers(), GetTileIdForHint(bottomBarTiles, isJoker), withHidden: true);

    /// <summary>Finds one or two triples among the tiles that show their faces.</summary>
    /// <param name="levelManager">The board.</param>
    /// <param name="bottomBarTiles">The bar from left to right.</param>
    /// <param name="setInBottomBar">Takes the first triple off the board; else nothing changes.</param>
    /// <param name="findTwoMatches">Finds a second triple, unless the first one leaves the board.</param>
    public static List<TileData> HintPowerUpTilesTwice(
        BaseLevelManager levelManager, BottomBarTileView[] bottomBarTiles, bool setInBottomBar, bool findTwoMatches) =>
        FindTriples(
            levelManager.GetAvailableLayers(), GetTileIdForHint(bottomBarTiles, joker: false), setInBottomBar,
            findTwoMatches);

    /// <summary>Deals the faces on the board anew, so that the next hint lies as high as possible.</summary>
    /// <param name="levelManager">The board.</param>
    /// <param name="layerDataInLevel">Its layers, the bottom one first; the call turns the list around.</param>
    public static void ShufflePowerUp(BaseLevelManager levelManager, List<LayerData> layerDataInLevel)
    {
        var hint = HintPowerUpTiles(levelManager, BottomBarManager.Get!.bottomBarTiles, isJoker: false);
        hint.ForEach(tile => tile.SetTileInBoard());
        layerDataInLevel.Reverse();
        DealAnew(layerDataInLevel, hint);
        foreach (var tile in layerDataInLevel.SelectMany(layer => layer.GetTilesInBoard()))
        {
            var view = levelManager.GetTileViewInBoard(tile);
            view.sharedId = tile.sharedId;
            view.tileType = tile.tileType;
        }
    }

    /// <summary>Marks the missing tiles of a triple as being in the bar, those near the top first.</summary>
    /// <param name="layers">The layers that have tiles on the board, the bottom one first.</param>
    /// <param name="wanted">A face and how many of it are missing; a whole triple means any face.</param>
    /// <param name="withHidden">Also takes question tiles when there are no others; one of them comes last.</param>
    public static List<TileData> TakeTriple(
        IReadOnlyList<LayerData> layers, (int Id, int Missing) wanted, bool withHidden)
    {
        var (face, missing) = wanted;
        var topDown = layers.Reverse().ToArray();
        var taken = new List<TileData>();
        if (missing == TripleSize)
        {
            if (FindMostFrequent(topDown, withHidden) is not { } first)
            {
                return taken;
            }
            face = first.sharedId;
            first.SetTileInBottomBar();
            taken.Add(first);
        }
        Debug.Log($"Will remove tiles with id {face} and needs {missing} more.");
        foreach (var layer in topDown)
        {
            taken.AddRange(layer.GetNoOfTilesWithIdAndSetInBottomBar(face, missing - taken.Count));
        }
        foreach (var layer in withHidden ? topDown : [])
        {
            taken.AddRange(layer.GetNoOfQuestionMarkTilesInBoardWithIdAndSetInBottomBar(face, missing - taken.Count));
        }
        if (taken.FindIndex(tile => tile.tileType == TileType.Question) is >= 0 and var hidden)
        {
            (taken[hidden], taken[^1]) = (taken[^1], taken[hidden]);
        }
        return taken;
    }

    /// <summary>The rule of <see cref="HintPowerUpTilesTwice"/> on the records alone.</summary>
    public static List<TileData> FindTriples(
        IReadOnlyList<LayerData> layers, (int Id, int Missing) wanted, bool setInBottomBar, bool findTwoMatches)
    {
        var tiles = TakeTriple(layers, wanted, withHidden: false);
        if (setInBottomBar)
        {
            return tiles;
        }
        if (findTwoMatches)
        {
            tiles.AddRange(TakeTriple(layers, wanted, withHidden: false));
        }
        tiles.ForEach(tile => tile.SetTileInBoard());
        return tiles;
    }

    /// <summary>The rule of <see cref="ShufflePowerUp"/> on the records alone. Face and kind of a tile stay
    /// together.</summary>
    /// <param name="layers">The layers of the board, the top one first.</param>
    /// <param name="hint">The tiles whose faces are wanted near the top; none leaves all to chance.</param>
    public static void DealAnew(IReadOnlyList<LayerData> layers, IReadOnlyList<TileData> hint)
    {
        var places = layers.Select(layer => layer.GetTilesInBoard()).ToList();
        var faces = places.AsEnumerable().Reverse().SelectMany(tiles => tiles)
            .Select(tile => (tile.sharedId, tile.tileType))
            .ToList();
        var deal = faces.Where(face => hint.Count > 0 && face.sharedId == hint[0].sharedId).Take(hint.Count).ToList();
        deal.ForEach(face => faces.Remove(face));
        faces.Shuffle(1);
        deal.AddRange(faces);
        var dealt = 0;
        foreach (var tiles in places)
        {
            var own = deal.GetRange(dealt, tiles.Count);
            if (dealt < hint.Count)
            {
                own.Shuffle(1);
            }
            for (var i = 0; i < tiles.Count; i++)
            {
                (tiles[i].sharedId, tiles[i].tileType) = own[i];
            }
            dealt += tiles.Count;
        }
    }

    private static TileData? FindMostFrequent(LayerData[] topDown, bool withHidden) => topDown
        .Select(layer => layer.GetTileWithMostSameTilesInLayer(includeQuestionMarks: false))
        .Concat(topDown.Take(withHidden ? 1 : 0)
            .Select(layer => layer.GetTileWithMostSameTilesInLayer(includeQuestionMarks: true)))
        .FirstOrDefault(tile => tile.isInBoard);
}
