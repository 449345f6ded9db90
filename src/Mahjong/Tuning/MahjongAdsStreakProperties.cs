namespace Mahjong;

/// <summary>How far the player must have come, as global level indexes, before ads and the streak begin.</summary>
public sealed class MahjongAdsStreakProperties
{
    public int CompleteLevelToStartShowingInterstitials = 4;
    public int CompleteLevelToEnableStreak = 1;

    /// <summary>Wins that complete a streak.</summary>
    public int LevelsToCompleteStreak = 5;

    /// <summary>Takes remote values, which count the levels differently: hence the shift by one.</summary>
    public void UpdateProperties(MahjongAdsStreakProperties remote)
    {
        CompleteLevelToStartShowingInterstitials = remote.CompleteLevelToStartShowingInterstitials - 1;
        CompleteLevelToEnableStreak = remote.CompleteLevelToEnableStreak + 1;
        LevelsToCompleteStreak = Math.Max(1, remote.LevelsToCompleteStreak);
    }
}
