/*
 * Clips another picture to a sector around its centre. Show raises Version only when the rounded
 * angle changes; Paint then replays the original's strokes, recorded at the first painting,
 * through the new clip.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Another picture, of which a sector shows that grows clockwise from the top.</summary>
internal sealed class PartialPicture(Picture original) : Picture
{
    private const float FullTurn = 360;

    private SKPicture? recorded;
    private float angle;

    public Picture Original => original;
    public override Vector2 Size => original.Size;

    /// <summary>How much shows, from 0 to nearly 1, in steps of a degree.</summary>
    public void Show(float share)
    {
        // A share of 0.25 gives 90; 1 gives 359, because ArcTo would treat a sweep of 360 as 0.
        var wanted = MathF.Min(FullTurn - 1, MathF.Round(share * FullTurn));
        if (wanted != angle)
        {
            angle = wanted;
            Version++;
        }
    }

    public override void Paint(SKCanvas canvas)
    {
        recorded ??= Record();
        // With the whole diagonal as radius the arc lies beyond the corners, so only the sector's
        // straight edges cut the picture.
        var reach = Size.Length();
        using var outline = new SKPathBuilder();
        outline.MoveTo(Size.X / 2, Size.Y / 2);
        outline.ArcTo(
            new SKRect(Size.X / 2 - reach, Size.Y / 2 - reach, Size.X / 2 + reach, Size.Y / 2 + reach), -90, angle, false);
        outline.Close();
        using var sector = outline.Detach();
        canvas.Save();
        canvas.ClipPath(sector, antialias: true);
        canvas.DrawPicture(recorded);
        canvas.Restore();
    }

    private SKPicture Record()
    {
        using var recorder = new SKPictureRecorder();
        original.Paint(recorder.BeginRecording(new SKRect(0, 0, Size.X, Size.Y)));
        return recorder.EndRecording();
    }
}
