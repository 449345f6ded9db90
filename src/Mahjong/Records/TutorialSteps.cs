namespace Mahjong;

/// <summary>Numbers of the tutorial's steps that also decide about other things; they are stored.</summary>
public static class TutorialSteps
{
    /// <summary>The first level is learnt.</summary>
    public const int LastMatch = 3;

    /// <summary>From here on there are advertisements, and power-ups on offer.</summary>
    public const int Shuffle = 16;
    public const int ExtraSlot = 17;
    public const int LastJoker = 20;
    public const int Question = 21;

    /// <summary>Completes the tutorial.</summary>
    public const int Last = Question;
}
