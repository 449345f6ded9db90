namespace Ostrel;

/// <summary>Which advertisements the player may get now.</summary>
public readonly record struct AdsPermissions(
    bool IsMrecAllowed, bool IsFooterAllowed, bool IsInterstitialAllowed, bool IsRewardedAllowed)
{
    /// <summary>For developers.</summary>
    public override string ToString() =>
        $"Footer Allowed: {UiUtilities.ToColoredString(IsFooterAllowed)}\n"
        + $"Mrec Allowed: {UiUtilities.ToColoredString(IsMrecAllowed)}\n"
        + $"Interstitial Allowed: {UiUtilities.ToColoredString(IsInterstitialAllowed)}\n"
        + $"Rewarded Allowed: {UiUtilities.ToColoredString(IsRewardedAllowed)}";
}
