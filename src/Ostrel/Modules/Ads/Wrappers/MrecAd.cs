using System.Numerics;
using Engine;

namespace Ostrel;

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
