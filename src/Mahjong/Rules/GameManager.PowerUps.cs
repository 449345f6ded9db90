using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>What the player's power-ups do, and the rescue of a lost level.</summary>
public sealed partial class GameManager
{
    /// <summary>A hint or shuffle that waits for a match to leave the bar.</summary>
    private Routine? waitingPowerUp;

    public void Hint() => Use(RewardType.Hint, () =>
    {
        Spend(RewardType.Hint, Opened.UpdateHintsCount);
        levelManager.HintPowerUp(bottomBarManager.bottomBarTiles);
        dataManager.SaveSoon();
    });

    public void Shuffle() => Use(RewardType.Shuffle, () =>
    {
        Spend(RewardType.Shuffle, Opened.UpdateShuffleCount);
        levelManager.ShufflePowerUp();
        dataManager.SaveSoon();
    });

    public void Undo()
    {
        if (!Owns(RewardType.Undo))
        {
            return;
        }
        if (undoManager.Latest is not { } step)
        {
            MahjongEventsManager.Get!.ShowGenericMessagePopup(GenericModals.NoUndosLeftModal, this);
            Debug.Log("No undos available");
            return;
        }
        Spend(RewardType.Undo, Opened.UpdateUndoCount);
        if (step.ListOfTilesToRemove.Count > 0)
        {
            // The match has not landed yet: it counts no more.
            PopFromStack();
            Opened.TakeBackScore((int)ScoreManager.Get!.TakeBackLatestPoints());
        }
        undoManager.UndoCommand(
            () => BaseEventsManager.Get!.OnDisableInput(this),
            () =>
            {
                levelManager.UpdateStateOfTiles();
                BaseEventsManager.Get!.OnEnableInput(this);
            });
        dataManager.SaveSoon();
    }

    public void Revive()
    {
        Debug.Log("GameManager Revive");
        GameAnalytics.SendUsePowerUp(Constants.REVIVE_KEY);
        Opened.UpdateReviveCount();
        levelManager.OnRevive(bottomBarManager.bottomBarTiles);
        var data = dataManager.CurrentGameplayData;
        if (data.lastOpenedLevelProgress.LevelInformation == data.GetLastUnlockedLevel().LevelInformation)
        {
            data.lastUnlockedLevelProgress = data.lastOpenedLevelProgress;
        }
    }

    private void Spend(RewardType powerUp, Action countUse)
    {
        dataManager.GetPlayerData().Use(powerUp);
        countUse();
        dataManager.TellOfPowerUp(powerUp);
    }

    private bool Owns(RewardType powerUp) => dataManager.GetPlayerData().powerUpsInventory[powerUp] > 0;

    /// <summary>Does nothing for a player who has none. Input is off from the tap on; a match that is still vanishing goes
    /// first. Opening another level calls the action off.</summary>
    private void Use(RewardType powerUp, Action action)
    {
        if (!Owns(powerUp))
        {
            return;
        }
        if (!IsRemovalPending)
        {
            action();
            return;
        }
        BaseEventsManager.Get!.OnDisableInput(this);
        waitingPowerUp?.Stop();
        waitingPowerUp = StartRoutine(WaitAndRun(action));
    }

    private IEnumerator<Wait?> WaitAndRun(Action action)
    {
        yield return Wait.Until(() => !IsRemovalPending);
        action();
    }
}
