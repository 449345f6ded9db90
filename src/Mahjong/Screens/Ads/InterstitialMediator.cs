using Ostrel;
using Phone;

namespace Mahjong;

/// <summary>Decides what comes between two levels: a full-screen advertisement, or the offer of power-ups in its
/// place.</summary>
public sealed class InterstitialMediator : SingletonComponent<InterstitialMediator>
{
    /// <summary>What a player on Android must have seen of the game before an advertisement leads from the list to a
    /// level.</summary>
    private const int VersionsBeforeListedLevel = 2;
    private const int DaysWithoutListedLevel = 2;

    public bool WillShowInterstitial => Ads.UnsafeInstance?.Interstitial is not null;

    private static GameManager Manager => GameManager.Get!;

    /// <summary>Runs the completion after the advertisement that this moment calls for, or at once.</summary>
    /// <param name="onComplete">What the screen does next.</param>
    /// <param name="moment">Why the player waits.</param>
    /// <param name="level">The level that was played, or that he has chosen.</param>
    public void ShowInterstitial(Action onComplete, InterstitialMoment moment, LevelInformation level)
    {
        if (!WillShowInterstitial)
        {
            onComplete();
        }
        else if (IsDue(moment, level))
        {
            ShowInterstitial(
                onComplete, GetShowEvent(moment), ignoreBooster: moment == InterstitialMoment.AfterDeclinedOffer);
        }
        else
        {
            if (moment == InterstitialMoment.BeforeListedLevel)
            {
                // A new player is left alone with offers, too.
                Manager.SkipBooster();
            }
            onComplete();
        }
    }

    /// <summary>Runs the completion once the advertisement has closed, or at once when there is none.</summary>
    /// <param name="onComplete">What the screen does next.</param>
    /// <param name="showEvent">How the advertisement is reported, and how often it comes.</param>
    /// <param name="ignoreBooster">Whether the advertisement comes before any offer.</param>
    public void ShowInterstitial(Action onComplete, InterstitialShowEvent showEvent, bool ignoreBooster)
    {
        var hasAd = WillShowInterstitial;
        var isOffered = !(ignoreBooster && hasAd) && Manager.CheckIfWillShowBooster();
        if (hasAd && !isOffered)
        {
            Ads.Instance!.Interstitial!.Show(showEvent, onComplete);
            return;
        }
        onComplete();
    }

    /// <summary>Whether the player has come far enough for an advertisement.</summary>
    private static bool IsDue(InterstitialMoment moment, LevelInformation level)
    {
        var data = DataManager.Get!;
        return moment switch
        {
            InterstitialMoment.BeforeResults or InterstitialMoment.AfterResults =>
                data.GetLevelData(level).globalLevelIndex
                    >= Manager.MahjongAdsStreakProperties.CompleteLevelToStartShowingInterstitials,
            InterstitialMoment.BeforeRestart => data.GetTutorialData().KnowsBasics(),
            InterstitialMoment.BeforeListedLevel => !Native.IsAndroid
                || (InstallationInfo.VersionHistory.Count >= VersionsBeforeListedLevel
                    && CustomEventLib.Instance?.TotalDailySessions > DaysWithoutListedLevel),
            // A level with a chest has cost a video already.
            InterstitialMoment.BeforeMonthlyLevel => !data.GetMonthlyJourney().GetCurrentJourney().GetRewardsIndexes()
                .Contains(level.LevelIndexInJourney),
            _ => true,
        };
    }

    private static InterstitialShowEvent GetShowEvent(InterstitialMoment moment) => moment switch
    {
        InterstitialMoment.BeforeResults => InterstitialShowEvent.EndGameBeforeResults,
        InterstitialMoment.AfterResults or InterstitialMoment.AfterJourneyResults =>
            InterstitialShowEvent.EndGameAfterResults,
        InterstitialMoment.AfterLaterJourneyResults => InterstitialShowEvent.EndRoundAfterResults,
        _ => InterstitialShowEvent.NewGame,
    };
}
