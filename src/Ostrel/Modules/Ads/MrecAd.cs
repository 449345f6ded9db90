using System.Numerics;
using Engine;
using Phone;

namespace Ostrel;

/// <summary>Shows a medium-sized advertisement in the room that a screen leaves for it.</summary>
public sealed class MrecAd
{
    /// <param name="placeholder">Where the middle of the advertisement goes.</param>
    /// <param name="isCanvasOverlay">Whether the placeholder's screen lies straight on the display, not in a camera's
    /// view.</param>
    public void Show(UiRect placeholder, bool isCanvasOverlay)
    {
        if (AdVisibilityBanManager.CanBeShown(HVAdType.MediumRect))
        {
            var place = placeholder.Object.Position;
            AdNetwork.ShowMediumRectangle(
                isCanvasOverlay ? new Vector2(place.X, place.Y) : Camera.Main!.WorldToDisplay(place));
        }
    }

    public void Hide() => AdNetwork.HideMediumRectangle();
}
