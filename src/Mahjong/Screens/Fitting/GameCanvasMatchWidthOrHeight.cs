using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Fits the canvas on its object by width on a phone, and by height on a tablet.</summary>
public sealed class GameCanvasMatchWidthOrHeight : Component
{
    public float phoneMatch;
    public float tabletMatch = 1;

    protected override void OnCreated() =>
        Object.Get<Canvas>()!.Match = Native.IsTablet ? tabletMatch : phoneMatch;
}
