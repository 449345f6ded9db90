using System.Numerics;
using Engine;

namespace Mahjong;

/// <summary>Builds both HUDs. Where the board may lie between them is measured in display pixels.</summary>
public sealed record Huds(Canvas Canvas, TopHud Top, BottomHud Bottom)
{
    /// <summary>Height of the strip with the power-ups; the bar lies on its upper edge.</summary>
    private const float BottomHeight = 310;
    private const float BoardBottom = 492;
    private const float BoardTop = 246;

    public static Huds Build()
    {
        var canvas = new SceneObject("HUDs").Add<Canvas>(c => c.ReferenceSize = new Vector2(1080, 1920));
        var top = UiRect.Create("Top HUD", canvas.Object);
        StretchAcross(top, anchorY: 1, BoardTop);
        var bottom = UiRect.Create("Bottom HUD", canvas.Object);
        StretchAcross(bottom, anchorY: 0, BottomHeight);
        var boardBottom = UiRect.Create("Lower edge of the board", bottom.Object);
        StretchAcross(boardBottom, anchorY: 0, BoardBottom);
        return new Huds(
            canvas,
            top.Object.Add<TopHud>(hud => hud.bound = top),
            bottom.Object.Add<BottomHud>(hud => hud.bound = boardBottom));
    }

    private static void StretchAcross(UiRect rect, float anchorY, float height)
    {
        rect.AnchorMin = new Vector2(0, anchorY);
        rect.AnchorMax = new Vector2(1, anchorY);
        rect.Pivot = new Vector2(0.5f, anchorY);
        rect.SizeDelta = new Vector2(0, height);
        rect.AnchoredPosition = Vector2.Zero;
    }
}
