using System.Numerics;

namespace Engine;

/// <summary>The phone's display: everything above the window measures in its pixels, y up.</summary>
public sealed class Display
{
    private readonly Vector2 size;

    public Display(int width = 1080, int height = 1920, Rect? safeArea = null, IReadOnlyList<Rect>? cutOuts = null)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(width, 1);
        ArgumentOutOfRangeException.ThrowIfLessThan(height, 1);
        size = new Vector2(width, height);
        SafeArea = safeArea ?? new Rect(0, 0, width, height);
        CutOuts = cutOuts ?? [];
    }

    public int Width => (int)size.X;
    public int Height => (int)size.Y;
    public Vector2 Size => size;
    public float Aspect => size.X / size.Y;

    /// <summary>The part that no cut-out and no rounded corner touches.</summary>
    public Rect SafeArea { get; }

    /// <summary>The parts that a camera or a speaker takes away.</summary>
    public IReadOnlyList<Rect> CutOuts { get; }

    /// <summary>Density of the display; 1 dp is this many pixels.</summary>
    public float PixelsPerDp { get; init; } = 2;
}
