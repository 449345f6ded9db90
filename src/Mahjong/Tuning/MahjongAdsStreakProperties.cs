namespace Mahjong;

/// <summary>How far the player must have come, as global level indexes, before ads and the streak begin.</summary>
public sealed class MahjongAdsStreakProperties
{
    public int CompleteLevelToStartShowingInterstitials = 4;
    public int CompleteLevelToEnableStreak = 1;

    /// <summary>Wins that complete a streak.</summary>
    public int LevelsToCompleteStreak = 5;

    /// <summary>Takes remote values, which count the levels differently: hence the shift by one. The greatest number means
    /// never and stays what it is.</summary>
    public void UpdateProperties(MahjongAdsStreakProperties remote)
    {
        CompleteLevelToStartShowingInterstitials = int.CreateSaturating(remote.CompleteLevelToStartShowingInterstitials - 1L);
        CompleteLevelToEnableStreak = int.CreateSaturating(remote.CompleteLevelToEnableStreak + 1L);
        LevelsToCompleteStreak = Math.Max(1, remote.LevelsToCompleteStreak);
    }
}
