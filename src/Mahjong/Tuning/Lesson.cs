namespace Mahjong;

public enum LessonTopic
{
    Nothing,
    Match,
    Undo,
    Hint,
    Shuffle,
    ExtraSlot,
    Joker,
    Question,
}

/// <summary>How the board of a lesson is dealt: as in any level, or so that the lesson finds what it needs.</summary>
public enum LessonBoard
{
    Usual,
    Level1,
    Level2,
    Level3,
    Joker,
    Question,
}

/// <summary>What one of the first levels has for a new player.</summary>
public sealed class Lesson
{
    /// <summary>The level of the classic progression, from 1. Joker and question tile have none: they are explained in
    /// the first level that deals them.</summary>
    public int level;
    public LessonTopic teaches;
    public LessonBoard board;

    /// <summary>The numbers under which players' records keep what they have done; never give one to another
    /// step.</summary>
    public List<int> steps = [];

    /// <summary>Whether the button that the lesson explains can be used before it begins.</summary>
    public bool isButtonFree;

    public int LastStep => steps[^1];

    /// <summary>The level as the game counts it, from 0.</summary>
    public int LevelIndex => teaches switch
    {
        LessonTopic.Joker => SpecialTilesConfiguration.Get.jokerFrequency.FirstLevel,
        LessonTopic.Question => SpecialTilesConfiguration.Get.questionMarkFrequency.FirstLevel,
        _ => level - 1,
    };
}
