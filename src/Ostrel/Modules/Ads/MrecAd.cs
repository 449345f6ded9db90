using System.Numerics;
using Engine;
using Phone;

namespace Ostrel;

/// <summary>Shows a medium-sized advertisement in the room that a screen leaves for it.</summary>
public sealed class MrecAd
{
    private Vector2? shownAt;

    /// <summary>The advertisement lies above all that the app draws, so it steps aside for what the app puts over its
    /// screen.</summary>
    public bool IsCovered
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <param name="placeholder">Where the middle of the advertisement goes.</param>
    /// <param name="isCanvasOverlay">Whether the placeholder's screen lies straight on the display, not in a camera's
    /// view.</param>
    public void Show(UiRect placeholder, bool isCanvasOverlay)
    {
        if (AdVisibilityBanManager.CanBeShown(HVAdType.MediumRect))
        {
            var place = placeholder.Object.Position;
            shownAt = isCanvasOverlay ? new Vector2(place.X, place.Y) : Camera.Main!.WorldToDisplay(place);
            Refresh();
        }
    }

    public void Hide()
    {
        shownAt = null;
        Refresh();
    }

    private void Refresh()
    {
        if (shownAt is { } place && !IsCovered)
        {
            AdNetwork.ShowMediumRectangle(place);
        }
        else
        {
            AdNetwork.HideMediumRectangle();
        }
    }
}
