using System.Text.Json.Serialization;
using Engine;

namespace Mahjong;

/// <summary>What the player owns and has unlocked.</summary>
public sealed class PlayerData : IDataPersistable
{
    public const string Key = "player-data";

    [JsonRequired]
    public PowerUpsInventory powerUpsInventory = new();
    public bool isTutorialSkipped;

    /// <summary>Whether the monthly journey is open to the player.</summary>
    public bool isJourneyUnlocked;

    private readonly Dictionary<RewardType, int> _bought = [];

    public event Action? JourneyUnlocked;

    /// <summary>The player has bought power-ups of these kinds.</summary>
    public event Action<IReadOnlyList<RewardType>>? PowerUpsBought;

    public int GetHintCount() => powerUpsInventory.hints;

    public int GetUndoCount() => powerUpsInventory.undos;

    public int GetShuffleCount() => powerUpsInventory.shuffles;

    public void OnEarnHint(int value) => powerUpsInventory.Add(RewardType.Hint, value);

    public void OnEarnUndo(int value) => powerUpsInventory.Add(RewardType.Undo, value);

    public void OnEarnShuffle(int value) => powerUpsInventory.Add(RewardType.Shuffle, value);

    public void OnUseHint() => Use(RewardType.Hint);

    public void OnUseUndo() => Use(RewardType.Undo);

    public void OnUseShuffle() => Use(RewardType.Shuffle);

    /// <summary>Takes one of a kind away; what was bought is used first.</summary>
    public void Use(RewardType kind)
    {
        powerUpsInventory[kind]--;
        _bought[kind] = Math.Max(0, GetBoughtCount(kind) - 1);
    }

    public bool GetExtraSlotState() => powerUpsInventory.extraSlotUnlocked;

    public void SetExtraSlotState(bool isUnlocked) => powerUpsInventory.extraSlotUnlocked = isUnlocked;

    public void OnUnlockJourney()
    {
        isJourneyUnlocked = true;
        Save();
        Game.Current.Log.Guard(JourneyUnlocked);
    }

    public bool IsJourneyUnlocked() => isJourneyUnlocked;

    public void OnSkipTutorial()
    {
        isTutorialSkipped = true;
        Save();
    }

    public bool IsTutorialSkipped() => isTutorialSkipped;

    /// <summary>
    /// The one way in which the player gets power-ups: for money, for a video, for a win. The disk holds them when this
    /// returns, with all that was changed before, such as a streak that they use up. Only then the game is told, at
    /// once or when they have arrived on the screen.
    /// </summary>
    public void Grant(IReadOnlyList<StoreRewardInfoData> contents)
    {
        foreach (var part in contents)
        {
            powerUpsInventory.Add(part.rewardType, part.amount);
        }
        Save();
    }

    public void OnPowerUpsBought(IReadOnlyList<StoreRewardInfoData> pack)
    {
        foreach (var part in pack)
        {
            _bought[part.rewardType] = GetBoughtCount(part.rewardType) + part.amount;
        }
        Grant(pack);
        // A listener that fails takes nothing away again.
        Game.Current.Log.Guard(
            PowerUpsBought, [.. RewardTypes.All.Where(kind => pack.Any(part => part.rewardType == kind && part.amount > 0))],
            "A listener failed when power-ups were bought");
    }

    /// <summary>How many of a kind were bought on this installation and not used, while the cloud was out of
    /// reach.</summary>
    public int GetBoughtCount(RewardType kind) => _bought.GetValueOrDefault(kind);

    /// <summary>Whether the cloud has yet to hear of something.</summary>
    public bool HasBought => _bought.Values.Any(count => count > 0);

    /// <summary>Gives the player what he has bought here, on top of what the cloud's copy holds.</summary>
    public void AddBought()
    {
        foreach (var (kind, count) in _bought)
        {
            powerUpsInventory.Add(kind, count);
        }
    }

    /// <summary>The cloud's copy holds it, too.</summary>
    public void ForgetBought()
    {
        foreach (var kind in _bought.Keys.ToArray())
        {
            _bought[kind] = 0;
        }
    }

    /// <summary>Waits for the disk: what the player owns was paid for or earned.</summary>
    public void Save()
    {
        Write();
        Game.Current.Preferences.Flush();
    }

    /// <summary>Writes the record; the caller flushes the preferences.</summary>
    public void Write()
    {
        RecordStore.Write(Key, this, JsonForm.Member);
        foreach (var (kind, count) in _bought)
        {
            Game.Current.Preferences.SetInt(BoughtKey(kind), count);
        }
    }

    public void Load()
    {
        foreach (var kind in RewardTypes.All.Where(kind => Game.Current.Preferences.Has(BoughtKey(kind))))
        {
            _bought[kind] = Game.Current.Preferences.GetInt(BoughtKey(kind));
        }
        if (RecordStore.Read<PlayerData>(Key, JsonForm.Member) is { } stored)
        {
            powerUpsInventory = stored.powerUpsInventory;
            isTutorialSkipped = stored.isTutorialSkipped;
            isJourneyUnlocked = stored.isJourneyUnlocked;
        }
    }

    private static string BoughtKey(RewardType kind) => "bought-" + kind.Key();
}
