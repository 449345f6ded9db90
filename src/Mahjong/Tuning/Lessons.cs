using Engine;

namespace Mahjong;

/// <summary>The tutorial: which level teaches what, on which board.</summary>
[AssetPath("settings/lessons.json")]
public sealed class Lessons : SingletonDataAsset<Lessons>, IAssetLoaded
{
    /// <summary>So many levels are played without score and pause.</summary>
    public required int levelsWithoutTopHud;

    /// <summary>A player who has learnt this meets advertisements and offers of power-ups.</summary>
    public required LessonTopic lastBasicLesson;

    /// <summary>In the order in which players meet them. The last one completes the tutorial.</summary>
    public required List<Lesson> lessons;

    public Lesson EndOfBasics => this[lastBasicLesson];

    public int LastStep => lessons[^1].LastStep;

    public Lesson this[LessonTopic topic] => lessons.Find(lesson => lesson.teaches == topic)!;

    /// <summary>The lesson of a level, counted from 0.</summary>
    public Lesson? At(int levelIndex) => lessons.Find(lesson => lesson.LevelIndex == levelIndex);

    void IAssetLoaded.OnLoaded()
    {
        foreach (var topic in Enum.GetValues<LessonTopic>().Except([LessonTopic.Nothing]))
        {
            if (lessons.Count(
                lesson => lesson.teaches == topic && lesson.steps.Count > 0 && lesson.LevelIndex >= 0) != 1)
            {
                throw new InvalidDataException(
                    $"There must be one lesson with steps, in a level from 1 on, that teaches {topic}");
            }
        }
        // A special tile that never comes has the first level for its lesson, which does no harm there.
        var shared = lessons
            .Where(lesson => lesson.LevelIndex > 0 || lesson.level == 1)
            .GroupBy(lesson => lesson.LevelIndex)
            .FirstOrDefault(level => level.Count() > 1);
        if (shared is not null)
        {
            throw new InvalidDataException(
                $"Level {shared.Key + 1} can have one lesson, not "
                + string.Join(" and ", shared.Select(lesson => lesson.teaches))
                + "; those of jokers and question tiles lie where special-tiles.json has them begin");
        }
    }
}
