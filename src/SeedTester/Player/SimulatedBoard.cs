namespace SeedTester;

/// <summary>The board of one simulated game, tile by tile, and its bar.</summary>
public sealed class SimulatedBoard
{
    public const int BottomBarLimit = 7;
    public const int MatchesRequiredPerTile = 3;

    /// <param name="blueprint">The level.</param>
    /// <param name="faces">The face of every tile, by its unique id.</param>
    public SimulatedBoard(LevelBlueprint blueprint, IReadOnlyList<int> faces)
    {
        Tiles = [.. faces.Select((face, index) => new TesterTile { uniqueId = index, sharedId = face })];
        foreach (var (tile, map) in Tiles.Zip(blueprint.tilesMap))
        {
            foreach (var blocker in map.tilesBlockingThisTile)
            {
                var upper = Tiles[blocker.tileUniqueId];
                tile.blockedBy.Add(new Blocker(upper, blocker.contacts, blocker.contactFlags));
                upper.blocking.Add(tile);
            }
        }
        availableTiles = [.. Tiles.Where(tile => tile.IsFree)];
    }

    /// <summary>All tiles, also those that were played, by their unique ids.</summary>
    public IReadOnlyList<TesterTile> Tiles { get; }

    /// <summary>In the order in which they became free.</summary>
    public List<TesterTile> availableTiles { get; }

    public List<TesterTile> bottomBarTiles { get; } = [];

    /// <summary>The unique ids of the tiles played so far.</summary>
    public List<int> SolvedLevelPlay { get; } = [];

    public void PlayTile(TesterTile tile)
    {
        SolvedLevelPlay.Add(tile.uniqueId);
        availableTiles.Remove(tile);
        foreach (var lower in tile.blocking)
        {
            lower.blockedBy.RemoveAll(blocker => blocker.tile == tile);
            if (lower.IsFree)
            {
                availableTiles.Add(lower);
            }
        }
        if (GetBottomBarCountOfTileType(tile.sharedId) == MatchesRequiredPerTile - 1)
        {
            bottomBarTiles.RemoveAll(held => held.sharedId == tile.sharedId);
        }
        else
        {
            bottomBarTiles.Add(tile);
        }
        tile.WasPlayed?.Invoke();
    }

    public int GetBottomBarCountOfTileType(int sharedId) => bottomBarTiles.Count(tile => tile.sharedId == sharedId);

    /// <summary>Whether there is room for so many tiles, the last of which completes a match.</summary>
    public bool CanBottomBarAcceptExtraTiles(int extras) => bottomBarTiles.Count + extras <= BottomBarLimit;

    public bool CheckGameOver() => bottomBarTiles.Count >= BottomBarLimit || availableTiles.Count == 0;
}
