/*
 * Holds the player's first stored form, which PlayerDtoV2 reads when a payload is upgraded.
 */
using Ostrel.CloudSave;

namespace Mahjong;

[StoredName("Core.Data.Cloud.Dtos.PlayerDtoV1")]
public sealed class PlayerDtoV1
{
    public bool isTutorialSkipped;
    public bool isJourneyUnlocked;
    public int undos;
    public int hints;
    public int shuffles;
    public bool extraSlotUnlocked;
}
