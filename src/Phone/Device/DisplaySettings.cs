using Engine;

namespace Phone;

/// <summary>The phone's display, in its own pixels with y up.</summary>
public sealed class DisplaySettings
{
    private const int Least = 320;

    public int Width { get; set => field = Math.Max(Least, value); } = 1080;
    public int Height { get; set => field = Math.Max(Least, value); } = 1920;

    /// <summary>The part that no cut-out and no rounded corner touches; the whole display when it is left
    /// out.</summary>
    public Rect? SafeArea { get; set; }

    /// <summary>The parts that a camera or a speaker takes away.</summary>
    public IReadOnlyList<Rect> CutOuts { get; set; } = [];

    public Display Create() => new(Width, Height, SafeArea, CutOuts);
}
