namespace Mahjong;

/// <summary>A screen as it is shown alone.</summary>
/// <param name="Name">What the scene is called: <c>./run --scene NAME</c>.</param>
/// <param name="Open">Opens it over a board, as the game would.</param>
/// <param name="IsInJourney">Whether the monthly journey is played.</param>
/// <param name="Lesson">Opens the level that teaches this, as a new player sees it.</param>
/// <param name="Level">The classic level that is played otherwise, counted from 0.</param>
public sealed record ScreenState(
    string Name, Action<MahjongEventsManager> Open, bool IsInJourney = false, LessonTopic? Lesson = null,
    int Level = 51);
