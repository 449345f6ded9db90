using Mahjong;
using Ostrel;

namespace SeedTester;

/// <summary>Writes down the boards that the game deals, with what its own rays find on each tile. To compare that
/// with a <see cref="LevelBlueprint"/> sees whether the solver plays on the game's board.</summary>
public sealed class LevelRecorder : BoardRecorder
{
    private List<TesterTile> LevelTiles = [];

    public override void PrepareNewLevelToBeRecorded(IReadOnlyList<int> faces) =>
        LevelTiles = [.. faces.Select((face, index) => new TesterTile { uniqueId = index, sharedId = face })];

    public override void TryToAddBlockerToLevelBlueprint(TileView originalTile, TileView blockerTile)
    {
        if (LevelTiles.Count == 0)
        {
            // The board was dealt before the recording began.
            return;
        }
        var blockers = LevelTiles[originalTile.uniqueId].blockedBy;
        if (blockers.Find(blocker => blocker.tile.uniqueId == blockerTile.uniqueId) is { } known)
        {
            known.contacts++;
        }
        else
        {
            blockers.Add(new Blocker(LevelTiles[blockerTile.uniqueId]));
        }
    }

    public override void WriteLevelBlueprint(Level level)
    {
        if (LevelTiles.Count == 0)
        {
            return;
        }
        var tiles = LevelTiles;
        LevelTiles = [];
        try
        {
            Debug.Log($"The board lies at {TesterPersistence.WriteLevelBlueprint(level.GetSHA256HashCode(), tiles)}");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Debug.LogError($"The board of {level.levelID} could not be written: {exception.Message}");
        }
    }
}
