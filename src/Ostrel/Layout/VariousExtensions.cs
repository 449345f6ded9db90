using Engine;

namespace Ostrel;

public static class VariousExtensions
{
    /// <summary>Display pixels per unit of the canvas around this rectangle; 1 without a canvas.</summary>
    public static float GetParentCanvasScaleFactor(this UiRect rect) =>
        rect.Object.GetFromParents<Canvas>()?.ScaleFactor ?? 1;

    /// <summary>Takes over another rectangle's anchors, place and size.</summary>
    public static void CopyFrom(this UiRect rect, UiRect target)
    {
        rect.AnchorMin = target.AnchorMin;
        rect.AnchorMax = target.AnchorMax;
        rect.AnchoredPosition = target.AnchoredPosition;
        rect.SizeDelta = target.SizeDelta;
    }
}
