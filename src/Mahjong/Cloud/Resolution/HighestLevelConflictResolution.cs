namespace Mahjong;

/// <summary>The higher unlocked level wins. Where both are equal, so does the copy in which it is completed.</summary>
public class HighestLevelConflictResolution : ProgressResolution
{
    protected override bool IsRemoteBetter(CloudDataV4 local, CloudDataV4 remote)
    {
        var (ours, theirs) = (GetHighestLevelUnlockedIndex(local), GetHighestLevelUnlockedIndex(remote));
        return theirs > ours || (theirs == ours && IsLastComplete(remote) && !IsLastComplete(local));
    }

    private static bool IsLastComplete(CloudDataV4 data) =>
        data.mainGameDto.levelProgressData is [.., { isComplete: true }];
}
