/*
 * Lists the tutorial's screen states, one for each lesson topic. Each has an empty action, so only
 * the name and the topic tell them apart.
 */
namespace Mahjong;

/// <summary>The lessons, each in its level.</summary>
internal sealed class TutorialScenes : ScreenScenes
{
    /// <summary>
    /// Builds a new list at each read.
    /// </summary>
    public override IEnumerable<ScreenState> States =>
    [
        new("tutorial-match", _ => { }, Lesson: LessonTopic.Match),
        new("tutorial-hint", _ => { }, Lesson: LessonTopic.Hint),
        new("tutorial-shuffle", _ => { }, Lesson: LessonTopic.Shuffle),
        new("tutorial-extra-slot", _ => { }, Lesson: LessonTopic.ExtraSlot),
        new("tutorial-joker", _ => { }, Lesson: LessonTopic.Joker),
        new("tutorial-question", _ => { }, Lesson: LessonTopic.Question),
    ];
}
