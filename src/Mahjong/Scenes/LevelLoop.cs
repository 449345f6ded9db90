using Engine;

namespace Mahjong;

/// <summary>Follows a won level with the next one while there are no screens for it.</summary>
public sealed class LevelLoop : Component
{
    private const float PauseSeconds = 1;

    protected override void OnCreated()
    {
        var events = MahjongEventsManager.Get!;
        events.onLevelOpened.Listen(_ => events.OnEnableInput(this), this);
        events.onGameEnded.Listen(
            (isWon, level) =>
            {
                if (isWon)
                {
                    StartRoutine(GoOn(level));
                }
            },
            this);
    }

    private static IEnumerator<Wait?> GoOn(LevelProgressData level)
    {
        yield return Wait.Seconds(PauseSeconds);
        var next = DataManager.Get!.GetNextLevel(level.LevelInformation);
        GameManager.Get!.OpenLevel(next.LevelInformation, comingFromPrevious: true);
    }
}
