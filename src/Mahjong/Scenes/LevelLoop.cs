using Engine;

namespace Mahjong;

/// <summary>Leads from level to level while there are no screens: a won one is followed by the next, a lost one starts
/// again. The keys H, S and U stand for the power-ups.</summary>
public sealed class LevelLoop : Component
{
    private const float PauseSeconds = 1;

    protected override void OnCreated()
    {
        var events = MahjongEventsManager.Get!;
        events.onLevelOpened.Listen(_ => events.OnEnableInput(this), this);
        events.onGameEnded.Listen((isWon, level) => StartRoutine(GoOn(isWon, level)), this);
        Game.Input.Keyboard.Typed += UsePowerUp;
    }

    private static IEnumerator<Wait?> GoOn(bool isWon, LevelProgressData level)
    {
        yield return Wait.Seconds(PauseSeconds);
        var next = isWon ? DataManager.Get!.GetNextLevel(level.LevelInformation) : level;
        GameManager.Get!.OpenLevel(
            next.LevelInformation, comingFromPrevious: true, isRestart: !isWon, fromRevivePanel: !isWon);
    }

    private void UsePowerUp(string letter)
    {
        var player = DataManager.Get!.GetPlayerData();
        var events = MahjongEventsManager.Get!;
        switch (letter.ToUpperInvariant())
        {
            case "H" when player.GetHintCount() > 0:
                events.OnHint(this);
                break;
            case "S" when player.GetShuffleCount() > 0:
                events.OnShuffle(this);
                break;
            case "U" when player.GetUndoCount() > 0:
                events.OnUndo(this);
                break;
        }
    }
}
