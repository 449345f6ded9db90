using System.Globalization;
using System.Numerics;
using System.Xml;
using SkiaSharp;
using Svg.Skia;

namespace Engine;

/// <summary>An SVG file of the game's data; in data files a picture is written as its path. It is read when it is first
/// used, and kept as strokes for when it shows at another size. One that cannot be read takes the place of a small
/// picture, where the window shows that it is missing.</summary>
public sealed class VectorPicture(string path) : Picture
{
    private static readonly Vector2 SizeWhenUnknown = new(100);

    private readonly Lazy<SKPicture> strokes = new(() => Read(path));
    private readonly int hash = path.GetHashCode();
    private Vector2? size;

    public string Path => path;
    public override Vector2 Size => size ??= ReadSize();
    public override bool IsSlow => true;

    public override void Paint(SKCanvas canvas) => canvas.DrawPicture(strokes.Value);

    /// <summary>Two pictures of one file are the same, so that it is painted once.</summary>
    public override bool Equals(object? obj) => obj is VectorPicture other && other.Path == path;

    public override int GetHashCode() => hash;

    private static SKPicture Read(string path)
    {
        try
        {
            using var svg = new SKSvg();
            using var file = Open(path);
            var drawn = svg.Load(file) ?? throw new FormatException("It is no picture");
            using var recorder = new SKPictureRecorder();
            // The copy outlives the document, which takes much more memory.
            recorder.BeginRecording(drawn.CullRect).DrawPicture(drawn);
            return recorder.EndRecording();
        }
        catch (Exception exception) when (exception is not AssetException)
        {
            throw new AssetException($"The file {path} of the game's data is damaged: {exception.Message}", exception);
        }
    }

    private static MemoryStream Open(string path) => new(Game.Current.Assets.Bytes(path));

    /// <summary>Reads only the head of the file.</summary>
    private Vector2 ReadSize()
    {
        try
        {
            using var file = Open(path);
            using var xml = XmlReader.Create(file, new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
            xml.MoveToContent();
            var box = (xml.GetAttribute("viewBox") ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
            return new Vector2(Read(xml, "width", box.ElementAtOrDefault(2)), Read(xml, "height", box.ElementAtOrDefault(3)));
        }
        catch (Exception exception) when (exception is AssetException or XmlException or FormatException)
        {
            Game.Current.Log.Error($"The picture {path} of the game's data tells no size: {exception.Message}", exception);
            return SizeWhenUnknown;
        }
    }

    private static float Read(XmlReader xml, string side, string? fallback) =>
        float.Parse(xml.GetAttribute(side) ?? fallback ?? "", CultureInfo.InvariantCulture);
}
