using System.Numerics;
using Engine;

namespace Ostrel;

/// <summary>What the game calls for one kind of advertisement. It stays when the units below it are built
/// anew.</summary>
public interface IAdWrapper
{
    string AdUnitId { get; }

    string AmazonAdUnitId { get; }

    event Action? OnAdShown;

    event Action? OnAdHidden;
}

/// <summary>An advertisement that lies beside the game. It remembers whether the game wants it, and comes back by
/// itself when the last ban of its kind is lifted.</summary>
/// <param name="adType">Its kind.</param>
/// <param name="name">What the log calls it.</param>
public abstract class ABannerAd(HVAdType adType, string name) : IAdWrapper, IAdCanBeBanned
{
    public event Action? OnAdShown;

    public event Action? OnAdHidden;

    public HVAdType AdType => adType;

    /// <summary>Whether the game's last word was to show it.</summary>
    public bool UnitWantsToBeShown { get; private set; }

    public bool IsAdUnitAllowedToBeShown => AdVisibilityBanManager.CanBeShown(this);

    public bool IsAvailable => Unit.IsLoaded;

    public Vector2 SizeInPixels => Unit.AdSizeInPixels;

    public Vector2 SizeInDp => Unit.AdSizeInDp;

    public string AdUnitId => Unit.AdUnitId;

    public string AmazonAdUnitId => Unit.AmazonAdUnitId;

    protected abstract IBannerUnit Unit { get; }

    /// <summary>True when it has appeared.</summary>
    public bool Show()
    {
        UnitWantsToBeShown = true;
        if (!IsAdUnitAllowedToBeShown || !Unit.SetVisibility(true))
        {
            return false;
        }
        OnAdShown.InvokeGuarded(name, nameof(OnAdShown));
        return true;
    }

    public void Hide()
    {
        UnitWantsToBeShown = false;
        SoftHide();
    }

    /// <summary>Hides it until <see cref="ShowAdUnitIfItWantsToBeShown"/>.</summary>
    public void SoftHide()
    {
        if (Unit.SetVisibility(false))
        {
            OnAdHidden.InvokeGuarded(name, nameof(OnAdHidden));
        }
    }

    public void ShowAdUnitIfItWantsToBeShown()
    {
        if (UnitWantsToBeShown)
        {
            Show();
        }
    }

    public bool ShowOnTop()
    {
        Unit.SetPositionToTop();
        return Show();
    }

    public bool ShowOnBottom()
    {
        Unit.SetPositionToBottom();
        return Show();
    }

    /// <summary>Hides the advertisement for good: its unit is about to go.</summary>
    public void Cleanup()
    {
        Hide();
        AdVisibilityBanManager.OnVisibilityBanAdded -= OnBanAdded;
        AdVisibilityBanManager.OnVisibilityBanRemoved -= OnBanRemoved;
    }

    /// <summary>Follows the bans from now on.</summary>
    protected void Initialize()
    {
        AdVisibilityBanManager.OnVisibilityBanAdded += OnBanAdded;
        AdVisibilityBanManager.OnVisibilityBanRemoved += OnBanRemoved;
    }

    private void OnBanAdded(HVAdType type, AdVisibilityBan ban)
    {
        if (type == AdType)
        {
            SoftHide();
        }
    }

    private void OnBanRemoved(HVAdType type, AdVisibilityBan ban)
    {
        if (type == AdType && IsAdUnitAllowedToBeShown)
        {
            ShowAdUnitIfItWantsToBeShown();
        }
    }
}

/// <summary>A narrow advertisement at the lower edge of the display.</summary>
public sealed class FooterAd() : ABannerAd(HVAdType.Banner, "footer")
{
    private IBannerUnit _bannerUnit = null!;

    protected override IBannerUnit Unit => _bannerUnit;

    public void Initialize(IBannerUnit footerBannerAdUnit)
    {
        _bannerUnit = footerBannerAdUnit;
        Initialize();
    }
}

/// <summary>Shows a medium-sized advertisement in the room that a screen leaves for it, if one has loaded by
/// then.</summary>
public sealed class MrecAd() : ABannerAd(HVAdType.MediumRect, "mrec")
{
    private IMrecUnit _mrecUnit = null!;

    protected override IBannerUnit Unit => _mrecUnit;

    public void Initialize(IMrecUnit mrec)
    {
        _mrecUnit = mrec;
        Initialize();
    }

    /// <param name="placeholder">Where the middle of the advertisement goes.</param>
    /// <param name="isCanvasOverlay">Whether the placeholder's screen lies straight on the display, not in a camera's
    /// view.</param>
    public bool Show(UiRect placeholder, bool isCanvasOverlay)
    {
        if (!IsAvailable)
        {
            return false;
        }
        var place = placeholder.Object.Position;
        var point = isCanvasOverlay ? new Vector2(place.X, place.Y) : Camera.Main!.WorldToDisplay(place);
        return Show((int)point.X, (int)point.Y, shouldTransposePivotToTopLeft: true);
    }

    public bool Show(Vector2 offset, bool pivotOnTopLeft) =>
        Show((int)MathF.Round(offset.X), (int)MathF.Round(offset.Y), pivotOnTopLeft);

    /// <param name="x">Pixels from the display's left edge.</param>
    /// <param name="y">Pixels from its lower edge.</param>
    /// <param name="shouldTransposePivotToTopLeft">Whether the point is the advertisement's middle, not its upper left
    /// corner.</param>
    public bool Show(int x, int y, bool shouldTransposePivotToTopLeft)
    {
        if (!IsAvailable)
        {
            return false;
        }
        _mrecUnit.SetPosition(x, (int)Game.Current.Display.Height - y, shouldTransposePivotToTopLeft);
        return Show();
    }
}
