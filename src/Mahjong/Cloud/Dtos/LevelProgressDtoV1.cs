/*
 * Holds one level's progress as plain values, copied from the live level or left at their
 * defaults, which describe a locked level.
 */
using Ostrel.CloudSave;

namespace Mahjong;

/// <summary>What the player has reached in one level.</summary>
[StoredName("Core.Data.Cloud.Dtos.LevelProgressDtoV1")]
public sealed class LevelProgressDtoV1
{
    public bool isUnlocked;
    public bool isComplete;
    public int userHighScore;
    public int stars;
    public int bestTime;

    public LevelProgressDtoV1()
    {
    }

    /// <summary>
    /// There is no level id here; the entry's place in its list tells which level it belongs to.
    /// </summary>
    public LevelProgressDtoV1(LevelProgressData level)
    {
        isUnlocked = level.isUnlocked;
        isComplete = level.isComplete;
        userHighScore = level.userHighScore;
        stars = level.stars;
        bestTime = level.bestTime;
    }
}
