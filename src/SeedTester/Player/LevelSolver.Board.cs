/*
 * Keeps the tiles, the bar and the played path of one attempt, and a tally of paths over many
 * attempts. An attempt runs through ResetAttempt, CreateTilesFromBlueprint and
 * ShuffleTilesAccordingToSeed, then PlayTile until CheckGameOver, and CollectData. CompileSeedData
 * sums up the attempts since ResetDistribution.
 */
using Mahjong;

namespace SeedTester;

/// <summary>The board of one simulated game, tile by tile.</summary>
public sealed partial class LevelSolver
{
    public const int BottomBarLimit = 7;
    public const int MatchesRequiredPerTile = 3;

    /// <summary>In the order in which they became free.</summary>
    internal readonly List<TesterTile> availableTiles = [];

    internal readonly List<TesterTile> bottomBarTiles = [];

    /// <summary>What was played, and how many games did exactly that.</summary>
    private readonly Dictionary<string, (int PlayCount, int Games)> PathsTaken = [];

    /// <summary>
    /// Indexed by unique id, so the ids of a blueprint must run from zero without gaps.
    /// </summary>
    internal TesterTile?[] tiles = [];
    private int[] tileImagesForShuffle = [];
    private bool fail;

    /// <summary>The unique ids of the tiles played so far, in order.</summary>
    public List<int> SolvedLevelPlay { get; } = [];

    public void ResetDistribution() => PathsTaken.Clear();

    /// <summary>
    /// Leaves PathsTaken alone, because the paths of earlier attempts are still to be compiled.
    /// </summary>
    public void ResetAttempt()
    {
        tiles = new TesterTile?[ActiveLevelBlueprint.tilesMap.Count];
        tileImagesForShuffle = new int[tiles.Length];
        availableTiles.Clear();
        bottomBarTiles.Clear();
        SolvedLevelPlay.Clear();
        fail = false;
    }

    public void CreateTilesFromBlueprint()
    {
        foreach (var (index, ((uniqueId, sharedId), blockers)) in ActiveLevelBlueprint.tilesMap.Index())
        {
            var tile = GetOrCreate(uniqueId);
            tile.sharedId = tileImagesForShuffle[index] = sharedId;
            if (blockers.Count == 0)
            {
                availableTiles.Add(tile);
            }
            foreach (var blocker in blockers)
            {
                // A blocker may come later in the blueprint than the tile it covers, so whichever
                // is named first creates it.
                var upper = GetOrCreate(blocker.tileUniqueId);
                tile.blockedBy.Add(new Blocker(upper, blocker.contacts, blocker.contactFlags));
                upper.blocking.Add(new Blocker(tile, blocker.contacts, blocker.contactFlags));
                // Each covered tile listens to every tile on it, as any of them may be the last to
                // go.
                upper.WasPlayed += tile.CheckAvailability;
            }
        }

        TesterTile GetOrCreate(int uniqueId) =>
            tiles[uniqueId] ??= new TesterTile { uniqueId = uniqueId, manager = this };
    }

    public void ShuffleTilesAccordingToSeed(int seed)
    {
        // Shuffles the faces in place, starting from blueprint order. A second call without a
        // reset would shuffle the shuffled faces and give another deal for the same seed.
        tileImagesForShuffle.ShuffleWithSeed(seed);
        for (var i = 0; i < tiles.Length; i++)
        {
            tiles[i]!.sharedId = tileImagesForShuffle[i];
        }
    }

    public void PlayTile(TesterTile tile)
    {
        SolvedLevelPlay.Add(tile.uniqueId);
        availableTiles.Remove(tile);
        tile.MarkAsPlayed();
        CheckBottomBar(tile);
    }

    public void PlayRandomInList_Threaded(IReadOnlyList<TesterTile> list) => PlayTile(list[random.Next(0, list.Count)]);

    public int GetBottomBarCountOfTileType(int sharedId) => bottomBarTiles.Count(tile => tile.sharedId == sharedId);

    /// <summary>
    /// A match may use the last place, since its third tile clears the bar: with five held, two
    /// more pass for a match (7 &lt; 8) but not otherwise (7 &lt; 7).
    /// </summary>
    public bool CanBottomBarAcceptExtraTiles(int extras, bool isInOrderToMakeAMatch) =>
        bottomBarTiles.Count + extras < (isInOrderToMakeAMatch ? BottomBarLimit + 1 : BottomBarLimit);

    /// <summary>
    /// True for a lost game as well as for a cleared board.
    /// </summary>
    public bool CheckGameOver() => fail || availableTiles.Count == 0;

    public void CollectData()
    {
        var path = string.Join(',', SolvedLevelPlay);
        // A new path yields the default with zero games, so it starts at one.
        PathsTaken[path] = (SolvedLevelPlay.Count, PathsTaken.GetValueOrDefault(path).Games + 1);
    }

    public SeedData CompileSeedData(int seed)
    {
        var tally = new PathTally(tiles.Length);
        foreach (var path in PathsTaken.Values)
        {
            tally.Add(path.PlayCount, path.Games);
        }
        return tally.Compile(seed);
    }

    internal void OnTileAvailable(TesterTile tile) => availableTiles.Add(tile);

    private void CheckBottomBar(TesterTile tile)
    {
        // The third tile never enters the bar; it only takes the other two out.
        if (GetBottomBarCountOfTileType(tile.sharedId) >= MatchesRequiredPerTile - 1)
        {
            bottomBarTiles.RemoveAll(held => held.sharedId == tile.sharedId);
        }
        else
        {
            bottomBarTiles.Add(tile);
        }
        // Judged after a match is removed, so a bar of six survives a tile that completes one and
        // fails with any other.
        fail = bottomBarTiles.Count >= BottomBarLimit;
    }
}
