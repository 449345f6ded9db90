using Engine;

namespace Phone;

/// <summary>The phone's display, in its own pixels with y up.</summary>
public sealed record DisplaySettings
{
    private const int Least = 320;

    public int Width { get; init => field = Math.Max(Least, value); } = 1080;
    public int Height { get; init => field = Math.Max(Least, value); } = 1920;

    /// <summary>The part that no cut-out and no rounded corner touches; the whole display when it is left
    /// out.</summary>
    public Rect? SafeArea { get; init; }

    /// <summary>The parts that a camera or a speaker takes away.</summary>
    public IReadOnlyList<Rect> CutOuts { get; init; } = [];

    public Display Create() => new(Width, Height, SafeArea, CutOuts);
}
