using System.Numerics;
using Engine;

namespace Mahjong;

public enum HvModalWindowPopupType
{
    Top,
    Center,
    Bottom,
}

/// <summary>A card at the top, in the middle or at the bottom of what it covers.</summary>
public abstract class HvModalWindowPopup : HvModalWindowBase
{
    private const float WidthShare = 0.8f;
    private const float HeightShare = 0.35f;

    /// <summary>Distance from the upper or lower edge.</summary>
    private const float MarginShare = 0.1f;

    public HvModalWindowPopupType popupType = HvModalWindowPopupType.Center;
    public Image? img;

    protected override void CreateChildren()
    {
        var (height, margin) = popupType switch
        {
            HvModalWindowPopupType.Top => (1f, -MarginShare),
            HvModalWindowPopupType.Center => (0.5f, 0f),
            HvModalWindowPopupType.Bottom => (0f, MarginShare),
            _ => throw new ArgumentOutOfRangeException(nameof(popupType), popupType, null),
        };
        var room = Object.Parent!.Rect!.Size;
        panel.Pivot = new Vector2(0.5f, height);
        panel.Place(panel.Pivot, room * new Vector2(WidthShare, HeightShare), new Vector2(0, margin * room.Y));
    }
}
