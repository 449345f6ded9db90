/*
 * Paints the quads in list order, so later ones cover earlier ones. For each, the canvas is
 * clipped in display pixels and then mapped so that the unit square lands on the quad; gradient
 * and picture part are both drawn in that square. Pictures are recorded on first use and replayed
 * for further quads of the same call.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Paints a draw list into pixels, without a window or a graphics card.</summary>
internal static class QuadPainter
{
    private static readonly SKRect Unit = new(0, 0, 1, 1);

    /// <param name="canvas">Where one unit is a pixel of the display, from the top left corner down.</param>
    public static void Paint(SKCanvas canvas, DrawList list, Display display)
    {
        var recorded = new Dictionary<Picture, SKPicture>();
        foreach (ref readonly var quad in list.Quads)
        {
            var clip = list.Clips[quad.Clip];
            var corner = quad.Origin + quad.Up;
            canvas.Save();
            canvas.ClipRect(new SKRect(clip.XMin, display.Height - clip.YMax, clip.XMax, display.Height - clip.YMin));
            // Takes (0, 0) to the quad's top left corner and (0, 1) to its origin, flipping y from
            // up to down. The clip above must come first, as it is in display pixels.
            canvas.Concat(new SKMatrix(
                quad.Across.X, -quad.Up.X, corner.X, -quad.Across.Y, quad.Up.Y, display.Height - corner.Y, 0, 0, 1));
            canvas.ClipRect(Unit, SKClipOperation.Intersect, antialias: true);
            using var tint = new SKPaint
            {
                Shader = SKShader.CreateLinearGradient(
                    default, new SKPoint(0, 1), [ToSkia(quad.Top), ToSkia(quad.Bottom)], SKShaderTileMode.Clamp),
            };
            if (quad.Picture is { } picture)
            {
                // The layer confines Modulate to this picture; without it the tint would also
                // multiply what was painted before.
                canvas.SaveLayer(Unit, null);
                PaintPart(canvas, picture, quad.PartMin, quad.PartMax);
                tint.BlendMode = SKBlendMode.Modulate;
                canvas.DrawRect(Unit, tint);
                canvas.Restore();
            }
            else
            {
                canvas.DrawRect(Unit, tint);
            }
            canvas.Restore();
        }
        foreach (var record in recorded.Values)
        {
            record.Dispose();
        }

        void PaintPart(SKCanvas into, Picture picture, Vector2 min, Vector2 max)
        {
            if (!recorded.TryGetValue(picture, out var record))
            {
                using var recorder = new SKPictureRecorder();
                picture.Paint(recorder.BeginRecording(new SKRect(0, 0, picture.Size.X, picture.Size.Y)));
                recorded[picture] = record = recorder.EndRecording();
            }
            // For a part from 0.5 to 1 of a picture 200 wide, scale 1/100 and shift -100 make 100
            // to 200 fill 0 to 1.
            var scale = Vector2.One / ((max - min) * picture.Size);
            into.Save();
            into.Scale(scale.X, scale.Y);
            into.Translate(-min.X * picture.Size.X, -min.Y * picture.Size.Y);
            into.DrawPicture(record);
            into.Restore();
        }
    }

    private static SKColor ToSkia(Color color) => new(ToByte(color.R), ToByte(color.G), ToByte(color.B), ToByte(color.A));

    private static byte ToByte(float part) => (byte)MathF.Round(Math.Clamp(part, 0, 1) * 255);
}
