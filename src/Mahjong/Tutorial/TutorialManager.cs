namespace Mahjong;

/// <summary>The steps by which the tutorial teaches the game.</summary>
public static class TutorialManager
{
    public const int ExtraSlotStepNumber = 17;
    public const int LastJokerStep = 20;
    public const int LastQuestionStep = 21;
    public const int LastStepNumber = 21;
}
