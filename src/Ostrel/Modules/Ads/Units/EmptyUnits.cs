/*
 * Answers the calls on a unit without loading or showing anything: Show returns false, and the
 * position and visibility calls have no effect. EmptyUnit holds the answers common to all kinds,
 * and the subclasses add those of their own kind. The constructors are closed to outside callers,
 * who share the one Instance of each concrete class.
 */
using System.Numerics;

namespace Ostrel;

/// <summary>Stands where a kind of advertisement is not allowed or not set up, so that no caller has to ask whether
/// there is a unit.</summary>
public abstract class EmptyUnit : IAdMediationUnit
{
    protected EmptyUnit(string adapterName)
    {
        MediationAdapterClassName = adapterName;
        // With both times at 0 the handler creates neither timer, so the empty action never runs.
        // AdUnitId can be read this early because it needs only the runtime type.
        AdTimersHandler = new AdTimersHandler(AdUnitId, refreshTimeInSeconds: 0, tryAgainTimeInSeconds: 0, () => { });
    }

    public string AdUnitId => GetType().Name;

    public string AmazonAdUnitId => "";

    public string MediationAdapterClassName { get; }

    public AdTimersHandler AdTimersHandler { get; }

    public bool IsLoaded => false;

    public void DestroyAdUnit() { }
}

public class EmptyFooterUnit : EmptyUnit, IBannerUnit
{
    private protected EmptyFooterUnit() : base("EmptyBanner") { }

    public static EmptyFooterUnit Instance { get; } = new();

    public bool CurrentlyVisible => false;

    public Vector2 AdSizeInPixels => default;

    public Vector2 AdSizeInDp => default;

    public void SetPositionToTop() { }

    public void SetPositionToBottom() { }

    public bool SetVisibility(bool setToVisible) => false;
}

public sealed class EmptyMrecUnit : EmptyFooterUnit, IMrecUnit
{
    private EmptyMrecUnit() { }

    /// <summary>
    /// Needs new because the inherited Instance is a plain footer, which is not an IMrecUnit.
    /// </summary>
    public static new EmptyMrecUnit Instance { get; } = new();

    public void SetPosition(int x, int y, bool shouldTransposePivotOnTopLeft) { }

    public void SetPositionBasedOnPercentage(float x, float y) { }
}

public sealed class EmptyInterstitialUnit : EmptyUnit, IInterstitialUnit
{
    private EmptyInterstitialUnit() : base("EmptyInterstitial") { }

    public static EmptyInterstitialUnit Instance { get; } = new();

    /// <summary>
    /// Invokes no callback, so a caller that gets false must go on by itself.
    /// </summary>
    public bool Show(InterstitialUnit.CallbackActions callbacks) => false;
}

public sealed class EmptyRewardedUnit : EmptyUnit, IRewardedUnit
{
    private EmptyRewardedUnit() : base("EmptyRewarded") { }

    public static EmptyRewardedUnit Instance { get; } = new();

    public bool Show(RewardedUnit.CallbackActions callbackActions) => false;
}
