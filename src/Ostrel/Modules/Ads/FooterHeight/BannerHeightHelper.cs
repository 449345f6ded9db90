/*
 * Fits the rectangle to the footer once at the start and again at each height change heard while
 * the component is enabled.
 */
using System.Numerics;
using Engine;

namespace Ostrel;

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
        // With the pivot at the bottom middle, extra height grows upward and the lower edge stays
        // on the notch.
        rectTransform.Pivot = new Vector2(0.5f, 0);
        // Heights come in pixels, so they are divided by the canvas scale: 150 pixels at scale 3
        // become 50 units.
        rectTransform.SizeDelta = new Vector2(0, footerHeight / parentCanvas.ScaleFactor);
        rectTransform.AnchoredPosition = new Vector2(
            rectTransform.AnchoredPosition.X, DeviceNotchUtility.BottomNotchHeight / parentCanvas.ScaleFactor);
    }
}
