using Ostrel.CloudSave;

namespace Mahjong;

/// <summary>The game's rule: the copy that has got further wins, levels of both modes counted together. Where both are
/// equal, it is the device, unless the player has only just begun on it: he may own more elsewhere.</summary>
public sealed class HighestLevelWithEndlessResolution : ProgressResolution
{
    protected override bool IsRemoteBetter(CloudDataV4 local, CloudDataV4 remote)
    {
        var (ours, theirs) = (Score(local), Score(remote));
        return theirs > ours || (theirs == ours && !CloudData.Instance.IsSynced && !HasWon(local));
    }

    private static int Score(CloudDataV4 data) => GetHighestLevelUnlockedIndex(data) + data.endlessDto.levelsCompleted;

    private static bool HasWon(CloudDataV4 data) =>
        data.mainGameDto.levelProgressData.Exists(level => level.isComplete) || data.endlessDto.levelsCompleted > 0;
}
