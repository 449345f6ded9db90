using Engine;

namespace Mahjong;

/// <summary>Leads from level to level while there are no screens: a won one is followed by the next, a lost one starts
/// again.</summary>
public sealed class LevelLoop : Component
{
    private const float PauseSeconds = 1;

    protected override void OnCreated()
    {
        var events = MahjongEventsManager.Get!;
        events.onLevelOpened.Listen(_ => events.OnEnableInput(this), this);
        events.onGameEnded.Listen((isWon, level) => StartRoutine(GoOn(isWon, level)), this);
    }

    private static IEnumerator<Wait?> GoOn(bool isWon, LevelProgressData level)
    {
        yield return Wait.Seconds(PauseSeconds);
        var next = isWon ? DataManager.Get!.GetNextLevel(level.LevelInformation) : level;
        GameManager.Get!.OpenLevel(
            next.LevelInformation, comingFromPrevious: true, isRestart: !isWon, fromRevivePanel: !isWon);
    }
}
