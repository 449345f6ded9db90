namespace Ostrel;

/// <summary>Seconds until a shown banner makes room for the next one, and until a failed load is tried again. Never
/// when they are not above 0.</summary>
public interface ITimerData
{
    float FooterRefresh { get; }

    float FooterTryAgain { get; }

    float MrecRefresh { get; }

    float MrecTryAgain { get; }

    float InterstitialTryAgain { get; }

    float RewardedTryAgain { get; }
}
