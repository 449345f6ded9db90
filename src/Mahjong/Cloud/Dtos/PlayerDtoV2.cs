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
        undos = player.GetUndoCount();
        hints = player.GetHintCount();
        shuffles = player.GetShuffleCount();
    }

    public PlayerDtoV2(PlayerDtoV1 player)
    {
        isJourneyUnlocked = player.isJourneyUnlocked;
        undos = player.undos;
        hints = player.hints;
        shuffles = player.shuffles;
    }
}
