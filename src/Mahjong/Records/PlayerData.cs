using System.Text.Json.Serialization;
using Engine;

namespace Mahjong;

/// <summary>What the player owns and has unlocked.</summary>
public sealed class PlayerData : IDataPersistable
{
    private const string Key = "player-data";

    [JsonRequired]
    public PowerUpsInventory powerUpsInventory = new();
    public bool isTutorialSkipped;

    /// <summary>Whether the monthly journey is open to the player.</summary>
    public bool isJourneyUnlocked;

    public event Action? JourneyUnlocked;

    /// <summary>Whether there are more undos, hints and shuffles now.</summary>
    public event Action<bool, bool, bool>? PowerUpsBought;

    public int GetHintCount() => powerUpsInventory.hints;

    public int GetUndoCount() => powerUpsInventory.undos;

    public int GetShuffleCount() => powerUpsInventory.shuffles;

    public void OnEarnHint(int value) => powerUpsInventory.hints += value;

    public void OnEarnUndo(int value) => powerUpsInventory.undos += value;

    public void OnEarnShuffle(int value) => powerUpsInventory.shuffles += value;

    public void OnUseHint() => powerUpsInventory.hints--;

    public void OnUseUndo() => powerUpsInventory.undos--;

    public void OnUseShuffle() => powerUpsInventory.shuffles--;

    public bool GetExtraSlotState() => powerUpsInventory.extraSlotUnlocked;

    public void SetExtraSlotState(bool isUnlocked) => powerUpsInventory.extraSlotUnlocked = isUnlocked;

    public void OnUnlockJourney()
    {
        isJourneyUnlocked = true;
        Save();
        JourneyUnlocked?.Invoke();
    }

    public bool IsJourneyUnlocked() => isJourneyUnlocked;

    public void OnSkipTutorial()
    {
        isTutorialSkipped = true;
        Save();
    }

    public bool IsTutorialSkipped() => isTutorialSkipped;

    /// <summary>Adds what a bought pack holds and saves it before anyone is told.</summary>
    public void OnPowerUpsBought(IReadOnlyList<StoreRewardInfoData> pack)
    {
        var (undos, hints, shuffles) = (Count(RewardType.Undo), Count(RewardType.Hint), Count(RewardType.Shuffle));
        OnEarnUndo(undos);
        OnEarnHint(hints);
        OnEarnShuffle(shuffles);
        Save();
        PowerUpsBought?.Invoke(undos > 0, hints > 0, shuffles > 0);

        int Count(RewardType type) => pack.Where(reward => reward.rewardType == type).Sum(reward => reward.amount);
    }

    public void Save() => RecordStore.Save(Key, this);

    public void Load()
    {
        if (RecordStore.Read<PlayerData>(Key, JsonForm.Member) is { } stored)
        {
            powerUpsInventory = stored.powerUpsInventory;
            isTutorialSkipped = stored.isTutorialSkipped;
            isJourneyUnlocked = stored.isJourneyUnlocked;
        }
    }
}
