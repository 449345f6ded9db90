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
}
