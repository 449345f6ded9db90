using Engine;

namespace Phone;

/// <summary>The phone's display, in its own pixels with y up.</summary>
public sealed class DisplaySettings
{
    private const int Least = 320;
    private const int Most = 10_000;

    /// <summary>Advertisements and the phone's own screens need this width, in dp. A display with fewer pixels has larger
    /// ones.</summary>
    private const float LeastWidthInDp = 540;

    public int Width { get; set => field = Math.Clamp(value, Least, Most); } = 1080;
    public int Height { get; set => field = Math.Clamp(value, Least, Most); } = 1920;

    /// <summary>The part that no cut-out and no rounded corner touches; the whole display when it is left
    /// out or leaves no room for the app.</summary>
    public Rect? SafeArea { get; set; }

    /// <summary>The parts that a camera or a speaker takes away.</summary>
    public IReadOnlyList<Rect> CutOuts { get; set; } = [];

    public Display Create()
    {
        var display = new Rect(0, 0, Width, Height);
        var safeArea = SafeArea?.Intersect(display);
        return new Display(
            Width, Height, safeArea is { Width: >= Least, Height: >= Least } ? safeArea : display,
            CutOuts.Select(display.Intersect).Where(part => part is { Width: > 0, Height: > 0 }).ToArray())
        {
            PixelsPerDp = Math.Min(Display.UsualPixelsPerDp, Math.Min(Width, Height) / LeastWidthInDp),
        };
    }
}
