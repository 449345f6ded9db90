using System.Numerics;

namespace Ostrel;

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
