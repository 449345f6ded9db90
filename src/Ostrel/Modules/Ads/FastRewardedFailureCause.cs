namespace Ostrel;

/// <summary>Why a video that was only loaded when it was asked for did not play.</summary>
public enum FastRewardedFailureCause
{
    None,
    NoInternet,
    Timeout,
    Other,
}
