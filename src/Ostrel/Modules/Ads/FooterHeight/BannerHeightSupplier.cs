using System.Numerics;
using Engine;
using Phone;

namespace Ostrel;

/// <summary>Knows the footer's height, in pixels: none for players who get no footer. Until advertising has started, it
/// assumes what it is told.</summary>
public sealed class BannerHeightSupplier : IBannerHeightSupplier
{
    public BannerHeightSupplier(int initialHeight)
    {
        FooterHeight = initialHeight;
        Ads.OnAdsReinitialized += Update;
    }

    public event Action<int>? OnFooterHeightChanged;

    public int FooterHeight
    {
        get;
        private set
        {
            field = value;
            Game.Current.Log.Guard(OnFooterHeightChanged, value);
        }
    }

    private void Update(AdsPermissions permissions) => FooterHeight =
        permissions.IsFooterAllowed ? (int)MathF.Round(Native.AdDefaultHeightInPx) : 0;
}

public static class HvFooterAdHeightInitializer
{
    /// <summary>Start hook: from now on the advertisements themselves say how high the footer is.</summary>
    public static void Initialize()
    {
        if (!Native.IsEditor)
        {
            Native.InjectSupplier(
                Native.IsIos ? new IosFooterAdHeightSupplier() : new AndroidFooterAdHeightSupplier());
        }
    }
}

public static class OstrelHeightSupplierInjector
{
    /// <summary>Start hook: screens leave room for the footer, on a platform that has advertisements.</summary>
    public static void BeforeSceneLoad()
    {
        if (AppDeclinationManager.AppDeclination is { } app)
        {
            BannerHeightProvider.InjectSupplier(
                new BannerHeightSupplier(app.Ads.StartWithZeroHeightFooter ? 0 : (int)Native.AdDefaultHeightInPx));
        }
    }
}

public sealed class AndroidFooterAdHeightSupplier : INativeUtilsSupplier
{
    private readonly JavaClass nativeClass = new("com.ostrel.FooterAdDefaultHeight");

    public float AdDefaultHeightInDp => nativeClass.CallStatic<int>("GetFooterAdDefaultHeightInDp");
}

public sealed class IosFooterAdHeightSupplier : INativeUtilsSupplier
{
    public float AdDefaultHeightInDp => FooterAdDefaultHeight.natGetFooterDefaultHeightInDp();
}

/// <summary>Makes a rectangle as high as the footer, and stands it on the lower notch.</summary>
public sealed class BannerHeightHelper : Component
{
    public UiRect rectTransform = null!;
    public Canvas parentCanvas = null!;

    protected override void OnStarted() => AdjustHeightAndPosition(BannerHeightProvider.FooterHeight);

    protected override void OnEnabled() => BannerHeightProvider.OnFooterHeightChanged += AdjustHeightAndPosition;

    protected override void OnDisabled() => BannerHeightProvider.OnFooterHeightChanged -= AdjustHeightAndPosition;

    private void AdjustHeightAndPosition(int footerHeight)
    {
        rectTransform.Pivot = new Vector2(0.5f, 0);
        rectTransform.SizeDelta = new Vector2(0, footerHeight / parentCanvas.ScaleFactor);
        rectTransform.AnchoredPosition = new Vector2(
            rectTransform.AnchoredPosition.X, DeviceNotchUtility.BottomNotchHeight / parentCanvas.ScaleFactor);
    }
}
