using Engine;

namespace Mahjong;

/// <summary>Fits the canvas on its object by width on an upright display, and by height on one that lies on its side.
/// </summary>
public sealed class CanvasMatchWidthHeight : Component
{
    /// <summary>The canvas's match on a wide display.</summary>
    public float matchHeight = 1;

    protected override void OnStarted() =>
        Object.Get<Canvas>()!.Match = Game.Display.Height < Game.Display.Width ? matchHeight : 0;
}
