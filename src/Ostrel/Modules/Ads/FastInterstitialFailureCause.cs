namespace Ostrel;

/// <summary>Why an advertisement that was only loaded when it was asked for did not show.</summary>
public enum FastInterstitialFailureCause
{
    None,
    NoInternet,
    Timeout,
    Other,
}
