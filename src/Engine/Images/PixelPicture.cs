using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A picture made of pixels: a PNG or JPEG file.</summary>
public sealed class PixelPicture : Picture
{
    private readonly SKImage image;

    private PixelPicture(SKImage image) => this.image = image;

    public override Vector2 Size => new(image.Width, image.Height);
    public override bool IsSlow => true;

    /// <summary>The picture in these bytes, or null when they hold none.</summary>
    public static PixelPicture? Decode(byte[] file) =>
        SKImage.FromEncodedData(file) is { } image ? new PixelPicture(image) : null;

    public override void Paint(SKCanvas canvas) => canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKCubicResampler.Mitchell));
}
