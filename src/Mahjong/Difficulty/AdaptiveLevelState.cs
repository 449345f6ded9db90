namespace Mahjong;

/// <summary>How much help the player needed in one level.</summary>
public sealed class AdaptiveLevelState
{
    /// <summary>The level's number, counted from 1.</summary>
    public int GlobalLevelIndex;
    public int Difficulty;
    public int RevivesUsed;
    public int RestartsUsed;
    public int PowerUpsUsed;

    public AdaptiveLevelState()
    {
    }

    /// <summary>Undos are no help that counts.</summary>
    public AdaptiveLevelState(int globalLevelIndex, int difficulty, LevelRuntimeData board)
    {
        GlobalLevelIndex = globalLevelIndex;
        Difficulty = difficulty;
        RevivesUsed = board.reviveUseCount;
        RestartsUsed = board.restartsUsedCount;
        PowerUpsUsed = board.hintUseCount + board.shuffleUseCount + board.extraSpaceUseCount;
    }

    public bool HasNeededHelp => RevivesUsed > 0 || RestartsUsed > 0 || PowerUpsUsed > 0;
}
