namespace Mahjong;

/// <summary>The game's rule: whoever has got further wins, levels of both modes counted together.</summary>
public sealed class HighestLevelWithEndlessResolution : ProgressResolution
{
    protected override bool IsRemoteBetter(CloudDataV4 local, CloudDataV4 remote) => Score(remote) > Score(local);

    private static int Score(CloudDataV4 data) => GetHighestLevelUnlockedIndex(data) + data.endlessDto.levelsCompleted;
}
