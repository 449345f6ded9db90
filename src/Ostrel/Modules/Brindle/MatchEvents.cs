namespace Ostrel;

/// <summary>A level begins.</summary>
public readonly record struct BrindleSpecialMatchStart(
    string StartType, string Theme, string GameMode, string GameType, int LevelIndex, int RealLevelIndex)
    : IBrindleEvent;

/// <summary>A level was won.</summary>
public readonly record struct BrindleSpecialMatchEnd(
    int Duration, string Theme, string GameMode, string GameType, int LevelIndex, int RealLevelIndex,
    int ShuffleUseCount, int HintUseCount, int UndoUseCount, int ReviveUseCount, int ExtraSpaceUseCount, int Score,
    int StarsCollected) : IBrindleEvent;
