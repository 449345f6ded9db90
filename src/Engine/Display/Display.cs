using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Engine;

/// <summary>The phone's display: everything above the window measures in its pixels, y up.</summary>
public sealed class Display
{
    public const float UsualPixelsPerDp = 2;

    public Display(int width = 1080, int height = 1920, Rect? safeArea = null, IReadOnlyList<Rect>? cutOuts = null) =>
        Change(width, height, safeArea, cutOuts);

    public int Width => (int)Size.X;
    public int Height => (int)Size.Y;
    public Vector2 Size { get; private set; }
    public float Aspect => Size.X / Size.Y;

    /// <summary>The part that no cut-out and no rounded corner touches.</summary>
    public Rect SafeArea { get; private set; }

    /// <summary>The parts that a camera or a speaker takes away.</summary>
    public IReadOnlyList<Rect> CutOuts { get; private set; }

    /// <summary>Density of the display; 1 dp is this many pixels.</summary>
    public float PixelsPerDp { get; init; } = UsualPixelsPerDp;

    internal Rect Area => new(0, 0, Size.X, Size.Y);

    /// <summary>Gives the display other measures while the app runs, as when the phone is turned.</summary>
    [MemberNotNull(nameof(CutOuts))]
    public void Change(int width, int height, Rect? safeArea = null, IReadOnlyList<Rect>? cutOuts = null)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(width, 1);
        ArgumentOutOfRangeException.ThrowIfLessThan(height, 1);
        Size = new Vector2(width, height);
        SafeArea = safeArea ?? Area;
        CutOuts = cutOuts ?? [];
    }
}
