using Engine;

namespace Phone;

/// <summary>Stands for an advertisement that fills the display. Whoever closes one with a reward before its time is
/// over forgoes the reward.</summary>
public sealed class FullScreenAd(bool isRewarded, Action<AdEvent> tell) : PhoneSheet
{
    private const double Length = 5;

    private readonly double end = Game.Current.Time.RealNow + Length;

    public bool IsRewarded => isRewarded;

    /// <summary>Real seconds until the end, never less than 0.</summary>
    public double SecondsLeft => Math.Max(0, end - Game.Current.Time.RealNow);

    /// <summary>How far it has come, 0 to 1.</summary>
    public float Progress => (float)(1 - SecondsLeft / Length);

    /// <summary>Whether the player is asked if the reward may be lost. The video goes on meanwhile.</summary>
    public bool IsAsking { get => field && LosesReward; private set; }

    private bool LosesReward => isRewarded && SecondsLeft > 0;

    /// <summary>Asks before a reward is lost; back from the question is on with the video.</summary>
    public override void GoBack()
    {
        if (LosesReward)
        {
            IsAsking = !IsAsking;
        }
        else
        {
            Close();
        }
    }

    public override void Close()
    {
        base.Close();
        var hasEarnedReward = isRewarded && SecondsLeft == 0;
        Device.Current.Thread.Post(() =>
        {
            if (hasEarnedReward)
            {
                tell(AdEvent.RewardEarned);
            }
            tell(AdEvent.Closed);
        });
    }

    internal override void Draw(UiRect display, UiRect safeArea) =>
        display.Object.Add(new FullScreenAdView { Ad = this, Room = safeArea });
}
