using System.Numerics;

namespace Engine;

/// <summary>An image whose colour changes from top to bottom.</summary>
public class GradientImage : Image
{
    /// <summary>The colours from top to bottom; they multiply the sprite.</summary>
    public IReadOnlyList<ColorKey> Keys { get; set; } = [];

    protected internal override void Draw(DrawList list, in Matrix3x2 toDisplay, Color tint)
    {
        list.Shade(Keys, Rect.Rect);
        base.Draw(list, toDisplay, tint);
        list.Shade(null);
    }
}
