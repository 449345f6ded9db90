/*
 * Lets developers check the safe area by eye, with an outline that can be toggled and with thin
 * bars set in from the top or bottom edge. The toggles only fill fields; a bar reads them when its
 * button is pressed, so bars already placed do not move. All bars hang below one canvas, which is
 * made when first needed and destroyed to clear them.
 */
using System.Numerics;
using Engine;
using Kit;
using Ostrel.DebugSystem;

namespace Ostrel;

/// <summary>Marks on the display what cut-outs and the footer leave free.</summary>
public sealed class SafeAreaPage : DebugMenuPage
{
    private SceneObject? outline;
    private Canvas? canvas;
    private bool includeTopNotch;
    private bool includeTopFooter;
    private bool includeBottomNotch;
    private bool includeBottomFooter;

    public override string PageTitle => "Safe Area";

    protected override void AddRows()
    {
        AddButton("Toggle Safe Area", ToggleSafeArea);
        AddLongText("Notch Utility", () => DeviceNotchUtility.DebugString);
        AddLongText("BannerHeightProvider", () => BannerHeightProvider.DebugString);
        AddToggle("Include Top Notch", false, isOn => includeTopNotch = isOn);
        AddToggle("Include Top Footer", false, isOn => includeTopFooter = isOn);
        AddButton("Add Rect on top", AddRectOnTop);
        AddToggle("Include Bottom Notch", false, isOn => includeBottomNotch = isOn);
        AddToggle("Include Bottom Footer", false, isOn => includeBottomFooter = isOn);
        AddButton("Add Rect on bottom", AddRectOnBottom);
        AddButton("Remove all Rects", RemoveAllRects);
    }

    private void ToggleSafeArea()
    {
        // The field still holds the object after it is destroyed, so the test is for being alive,
        // not for null.
        if (outline.IsAlive())
        {
            outline.Destroy();
            return;
        }
        outline = new SceneObject("Safe area");
        outline.Add<SafeAreaObjectVisualizer>();
    }

    /// <summary>
    /// Offsets count upwards, so a bar at the top needs a negative one to move into the display.
    /// </summary>
    private void AddRectOnTop() =>
        AddRect(Anchor.Top, -GetOffset(includeTopFooter, includeTopNotch, DeviceNotchUtility.TopNotchHeight));

    private void AddRectOnBottom() => AddRect(
        Anchor.Bottom, GetOffset(includeBottomFooter, includeBottomNotch, DeviceNotchUtility.BottomNotchHeight));

    /// <summary>
    /// Takes the default advertisement height, cut to whole pixels, not the height that
    /// BannerHeightProvider holds. A default of 150.6 with a notch of 80 gives 230.
    /// </summary>
    private static float GetOffset(bool includesFooter, bool includesNotch, float notchHeight) =>
        (includesFooter ? (int)Native.AdDefaultHeightInPx : 0) + (includesNotch ? notchHeight : 0);

    private void AddRect(Vector2 edge, float offset)
    {
        const float height = 25;
        // After the bars are removed the old canvas is no longer alive, and the next bar gets a
        // new one.
        if (!canvas.IsAlive())
        {
            canvas = new SceneObject("Canvas").Add<Canvas>(canvas => canvas.Order = (int)ScreenLayer.SafeAreaMarks);
        }
        var rect = UiRect.Create("Test Rect", canvas.Object);
        // With the pivot on the same edge as the anchor, the offset is the gap between the
        // display's edge and the bar's near side.
        rect.Pivot = edge;
        rect.Place(edge, new Vector2(Game.Display.Width / 2, height), new Vector2(0, offset));
        rect.Object.Add<Image>(image => image.Color = new Color(1, 0, 1));
    }

    private void RemoveAllRects() => canvas?.Object.Destroy();
}
