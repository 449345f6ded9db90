/*
 * Fits a rectangle between the top and bottom obstacles by setting its anchors as fractions of the
 * display's height. It does so at the start and, while enabled, whenever the footer's height
 * changes. Side notches are not subtracted: the anchors span the full width.
 */
using System.Numerics;
using Engine;

namespace Ostrel;

/// <summary>Stretches its rectangle over the display, less the notches and, when asked, the footer
/// advertisement.</summary>
public sealed class HvRectSafeArea : Component
{
    public bool compensateForFooter;
    public bool compensateForTopNotch = true;
    public bool compensateForBottomNotch = true;

    /// <summary>Places the rectangle anew. Without notches it stays as it is unless the footer counts.</summary>
    public void CompensateForNotches()
    {
        if (!DeviceNotchUtility.HasNotch && !compensateForFooter)
        {
            return;
        }
        var (top, bottom) = (0f, 0f);
        if (compensateForFooter && BannerHeightProvider.CurrentFooterPosition == FooterPosition.Top)
        {
            top += BannerHeightProvider.FooterHeight;
        }
        else if (compensateForFooter)
        {
            bottom += BannerHeightProvider.FooterHeight;
        }
        // Notch and footer add up when they share an edge. On a display 2000 high, a top notch of
        // 100, a bottom notch of 50 and a bottom footer of 150 give anchors from 0.1 to 0.95.
        top += compensateForTopNotch ? DeviceNotchUtility.TopNotchHeight : 0;
        bottom += compensateForBottomNotch ? DeviceNotchUtility.BottomNotchHeight : 0;

        var content = Object.Rect!;
        // With no size or position of its own, the rectangle's edges lie exactly on the anchors.
        content.SizeDelta = Vector2.Zero;
        content.AnchoredPosition = Vector2.Zero;
        content.AnchorMin = new Vector2(0, bottom / Game.Display.Height);
        content.AnchorMax = new Vector2(1, 1 - top / Game.Display.Height);
    }

    protected override void OnStarted() => CompensateForNotches();

    protected override void OnEnabled() => BannerHeightProvider.OnFooterHeightChanged += FollowFooter;

    protected override void OnDisabled() => BannerHeightProvider.OnFooterHeightChanged -= FollowFooter;

    /// <summary>
    /// The argument can be ignored, since BannerHeightProvider stores the new height before it
    /// raises the event.
    /// </summary>
    private void FollowFooter(int height) => CompensateForNotches();
}
