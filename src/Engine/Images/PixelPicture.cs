using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>What each pixel of a picture keeps.</summary>
public enum PixelFormat
{
    /// <summary>Colour and transparency, eight bits each.</summary>
    Color = SKColorType.Rgba8888,

    /// <summary>Colour alone, in half the room.</summary>
    Opaque = SKColorType.Rgb565,

    /// <summary>Transparency alone.</summary>
    Alpha = SKColorType.Alpha8,
}

/// <summary>A picture made of pixels, which can be read and changed. They are counted from the top left corner.</summary>
public sealed class PixelPicture : Picture
{
    private readonly SKBitmap pixels;

    /// <summary>What is painted, perhaps on another thread while the pixels change.</summary>
    private volatile SKImage image;

    public PixelPicture(int width, int height, PixelFormat format = PixelFormat.Color)
        : this(new SKBitmap(Describe(width, height, format)))
    {
    }

    private PixelPicture(SKBitmap pixels)
    {
        this.pixels = pixels;
        image = SKImage.FromBitmap(pixels);
    }

    public int Width => pixels.Width;
    public int Height => pixels.Height;
    public PixelFormat Format => (PixelFormat)pixels.ColorType;
    public override Vector2 Size => new(Width, Height);
    public override bool IsSlow => true;

    /// <summary>The PNG or JPEG picture in these bytes, or null when they hold none.</summary>
    public static PixelPicture? Decode(byte[]? file)
    {
        using var encoded = file is { Length: > 0 } ? SKImage.FromEncodedData(file) : null;
        return encoded is null ? null : Draw(
            encoded.Width, encoded.Height, PixelFormat.Color, canvas => canvas.DrawImage(encoded, 0, 0, new SKSamplingOptions()));
    }

    /// <summary>The pixels of any picture at its natural size.</summary>
    public static PixelPicture Of(Picture picture) => Draw(
        (int)MathF.Ceiling(picture.Size.X), (int)MathF.Ceiling(picture.Size.Y), PixelFormat.Color, picture.Paint);

    public Color GetPixel(int x, int y)
    {
        var pixel = pixels.GetPixel(x, y);
        return new Color(pixel.Red / 255f, pixel.Green / 255f, pixel.Blue / 255f, pixel.Alpha / 255f);
    }

    /// <summary>Puts all pixels of another picture in the place of own ones; what does not fit is left out.</summary>
    public void Replace(PixelPicture part, int x, int y)
    {
        using (var canvas = new SKCanvas(pixels))
        using (var paint = new SKPaint { BlendMode = SKBlendMode.Src })
        {
            canvas.DrawImage(part.image, x, y, new SKSamplingOptions(), paint);
        }
        image = SKImage.FromBitmap(pixels);
        Version++;
    }

    public PixelPicture ConvertTo(PixelFormat format) =>
        Draw(Width, Height, format, canvas => canvas.DrawImage(image, 0, 0, new SKSamplingOptions()));

    public PixelPicture ScaleTo(int width, int height) => Draw(width, height, Format, canvas => canvas.DrawImage(
        image, new SKRect(0, 0, width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)));

    /// <summary>The picture as a PNG file.</summary>
    public byte[] Encode()
    {
        using var file = image.Encode(SKEncodedImageFormat.Png, 100);
        return file.ToArray();
    }

    public override void Paint(SKCanvas canvas) =>
        canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKCubicResampler.Mitchell));

    internal static PixelPicture Draw(int width, int height, PixelFormat format, Action<SKCanvas> draw)
    {
        var pixels = new SKBitmap(Describe(width, height, format));
        using (var canvas = new SKCanvas(pixels))
        {
            canvas.Clear();
            draw(canvas);
        }
        return new PixelPicture(pixels);
    }

    private static SKImageInfo Describe(int width, int height, PixelFormat format) => new(
        width, height, (SKColorType)format, format == PixelFormat.Opaque ? SKAlphaType.Opaque : SKAlphaType.Premul);
}
