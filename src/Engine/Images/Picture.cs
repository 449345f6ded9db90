using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Something that can be painted at any size: vector art, a text, a photo. The window paints it once at the size at
/// which it appears and keeps the result.
/// </summary>
public abstract class Picture
{
    private Picture? grey;

    /// <summary>Natural size; one unit is one pixel of the display.</summary>
    public abstract Vector2 Size { get; }

    /// <summary>Whether painting may take longer than a frame has; it is then done on another thread.</summary>
    public virtual bool IsSlow => false;

    /// <summary>Grows when the picture looks different and must be painted again.</summary>
    public int Version { get; protected set; }

    /// <summary>The same picture without its colours.</summary>
    public Picture Grey => grey ??= new GreyPicture(this);

    /// <summary>Paints into a canvas whose units are those of <see cref="Size"/>, from the top left corner down. Slow
    /// pictures are painted on another thread, several at once.</summary>
    public abstract void Paint(SKCanvas canvas);
}

internal sealed class GreyPicture(Picture original) : Picture
{
    private static readonly SKColorFilter Filter = SKColorFilter.CreateColorMatrix(
    [
        0.30f, 0.59f, 0.11f, 0, 0,
        0.30f, 0.59f, 0.11f, 0, 0,
        0.30f, 0.59f, 0.11f, 0, 0,
        0, 0, 0, 1, 0,
    ]);

    public override Vector2 Size => original.Size;
    public override bool IsSlow => original.IsSlow;

    public override void Paint(SKCanvas canvas)
    {
        using var paint = new SKPaint { ColorFilter = Filter };
        canvas.SaveLayer(paint);
        original.Paint(canvas);
        canvas.Restore();
    }
}
