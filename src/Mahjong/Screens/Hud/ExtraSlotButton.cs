using Engine;

namespace Mahjong;

/// <summary>The button on the lid of the bar's last slot. It lies in the world, so that it stays on the bar at every size
/// of the view, and rises above the dimmed board together with it.</summary>
public sealed class ExtraSlotButton : Component
{
    private const int Order = 10;
    private const int HighlightOrder = 5;

    public Button button = null!;

    /// <summary>All that the button shows and where it can be hit.</summary>
    public SceneObject picture = null!;

    /// <summary>Says that the slot costs a video.</summary>
    public SceneObject adIcon = null!;

    /// <summary>The drawn parts from the lowest up.</summary>
    public IReadOnlyList<SpriteDrawer> parts = [];

    public void SetActive(bool enable) => Object.SetActive(enable);

    public void SetHidden(bool hidden) => picture.SetActive(!hidden);

    public void SetHighlight(bool highlight)
    {
        for (var i = 0; i < parts.Count; i++)
        {
            parts[i].SortingLayer = SortingLayer.Named(
                highlight ? Constants.SORTING_HIGHLIGHT : Constants.SORTING_BOTTOM_BAR);
            parts[i].Order = (highlight ? HighlightOrder : Order) + i;
        }
    }

    public void SetActiveADIcon(bool enable) => adIcon.SetActive(enable);
}
