using System.Numerics;

namespace Ostrel;

/// <summary>One kind of advertisement, kept ready: it loads through the clients of a network, again and again, and
/// tells analytics and revenue what happens. What the game calls stands above it.</summary>
public interface IAdMediationUnit
{
    string AdUnitId { get; }

    /// <summary>Empty when none is set up.</summary>
    string AmazonAdUnitId { get; }

    /// <summary>The network's adapter that served the current advertisement; empty before the first.</summary>
    string MediationAdapterClassName { get; }

    /// <summary>Follows its loads.</summary>
    AdTimersHandler AdTimersHandler { get; }

    /// <summary>An advertisement can be shown now.</summary>
    bool IsLoaded { get; }

    /// <summary>Only the mediation calls it. Afterwards the unit loads and shows nothing more.</summary>
    void DestroyAdUnit();
}

/// <summary>Zero before the first advertisement has loaded.</summary>
public interface IAdTypeSizeInfo
{
    Vector2 AdSizeInPixels { get; }

    Vector2 AdSizeInDp { get; }
}

/// <summary>The footer, and the card through <see cref="IMrecUnit"/>.</summary>
public interface IBannerUnit : IAdTypeSizeInfo, IAdMediationUnit
{
    bool CurrentlyVisible { get; }

    void SetPositionToTop();

    void SetPositionToBottom();

    /// <summary>True only when this has changed anything.</summary>
    bool SetVisibility(bool setToVisible);
}

public interface IMrecUnit : IBannerUnit
{
    /// <param name="x">Pixels from the display's left edge to the card's.</param>
    /// <param name="y">Pixels from the display's top edge to the card's.</param>
    /// <param name="shouldTransposePivotOnTopLeft">Whether the point is the card's middle instead.</param>
    void SetPosition(int x, int y, bool shouldTransposePivotOnTopLeft);

    /// <summary>Places the card at fractions of the display.</summary>
    void SetPositionBasedOnPercentage(float x, float y);
}

public interface IInterstitialUnit : IAdMediationUnit
{
    /// <summary>False when nothing can be shown; then nothing is called.</summary>
    bool Show(InterstitialUnit.CallbackActions callbacks);
}

public interface IRewardedUnit : IAdMediationUnit
{
    /// <summary>False when nothing can be shown; then nothing is called.</summary>
    bool Show(RewardedUnit.CallbackActions callbackActions);
}

/// <summary>Loads an advertisement only when it is asked for, and shows it at once.</summary>
/// <typeparam name="T">What the unit calls along the way.</typeparam>
public interface IFastAdHandler<in T>
{
    /// <summary>Of the latest one; known only on a test device.</summary>
    string FastAdUnitId { get; }

    bool CanShowFastAd { get; }

    /// <summary>Of the latest one that has loaded; known only on a test device.</summary>
    string LastFastAdAdapterName { get; }

    bool ShowFastAd(T callbacks);
}
