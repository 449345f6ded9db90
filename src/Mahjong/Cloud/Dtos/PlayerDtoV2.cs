/*
 * Stores the player's power-up counts in named fields, with an indexer by kind on top so that
 * copying code can loop over the kinds.
 */
using Ostrel.CloudSave;

namespace Mahjong;

[StoredName("Core.Data.Cloud.Dtos.PlayerDtoV2")]
public sealed class PlayerDtoV2
{
    public bool isJourneyUnlocked;
    public int undos;
    public int hints;
    public int shuffles;

    public PlayerDtoV2()
    {
    }

    public PlayerDtoV2(PlayerData player)
    {
        isJourneyUnlocked = player.isJourneyUnlocked;
        foreach (var kind in RewardTypes.All)
        {
            this[kind] = player.powerUpsInventory[kind];
        }
    }

    /// <summary>
    /// The upgrade path: the skipped tutorial and the extra slot have no field here and are left
    /// behind.
    /// </summary>
    public PlayerDtoV2(PlayerDtoV1 player)
    {
        isJourneyUnlocked = player.isJourneyUnlocked;
        undos = player.undos;
        hints = player.hints;
        shuffles = player.shuffles;
    }

    /// <summary>How many power-ups of a kind the player has.</summary>
    public int this[RewardType kind]
    {
        get => kind switch
        {
            RewardType.Undo => undos,
            RewardType.Hint => hints,
            RewardType.Shuffle => shuffles,
        };
        // The discard only turns the switch expression into a statement; the chosen arm does the
        // storing. A kind without an arm throws, as in the getter.
        private set => _ = kind switch
        {
            RewardType.Undo => undos = value,
            RewardType.Hint => hints = value,
            RewardType.Shuffle => shuffles = value,
        };
    }
}
