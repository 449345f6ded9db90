namespace Ostrel;

/// <summary>A mediation's own times. They differ only in who brings the next footer.</summary>
/// <param name="FooterRefresh">0 when the network does that itself.</param>
public readonly record struct DefaultTimerData(float FooterRefresh) : ITimerData
{
    public float FooterTryAgain => 10;

    public float MrecRefresh => 60;

    public float MrecTryAgain => 10;

    public float InterstitialTryAgain => 10;

    public float RewardedTryAgain => 10;
}
