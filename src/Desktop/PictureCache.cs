using System.Collections.Concurrent;
using Engine;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;
using Vector2 = System.Numerics.Vector2;

namespace Desktop;

/// <summary>A picture in the memory of the graphics card.</summary>
/// <param name="Corner">Its top left corner in the texture, 0 to 1.</param>
/// <param name="Extent">Its size in the texture, 0 to 1.</param>
internal readonly record struct PaintedPicture(Texture2D Texture, Vector2 Corner, Vector2 Extent);

/// <summary>
/// Paints pictures at the size at which they appear, so that their edges are sharp, and keeps them. A picture that is
/// changing its size is shown from what there is until it has come to rest. Slow pictures are painted on other threads.
/// </summary>
internal sealed class PictureCache(GraphicsDevice device, Log log) : IDisposable
{
    /// <summary>Frames for which a new size must hold before the picture is painted for it.</summary>
    private const int SettleFrames = 3;

    /// <summary>Frames after which a painting that nobody has used is let go.</summary>
    private const int KeepFrames = 900;

    /// <summary>Sizes this close to each other count as one.</summary>
    private const float SameSize = 0.004f;
    private const int LargestSide = 4096;

    private readonly Dictionary<Picture, Entry> entries = [];
    private readonly ConcurrentQueue<(Entry Entry, Painting Painting, SKBitmap Bitmap)> finished = new();
    private readonly AtlasPages pages = new(device);
    private int frame;
    private int inWork;
    private bool isIncomplete;
    private bool isBlurred;

    /// <summary>A picture that is painted anew to leave a page that is mostly empty.</summary>
    private (Entry Entry, Painting Painting, Task<SKBitmap> Bitmap)? move;

    private sealed class Entry
    {
        public readonly List<Painting> Paintings = [];
        public readonly List<Wish> Wishes = [];
        public int Version;
    }

    /// <summary>A size at which a picture is shown without being painted for it: since when, and when last.</summary>
    private readonly record struct Wish(float Scale, int Since, int Last);

    private sealed class Painting
    {
        public float Scale;
        public int LastUse;
        public AtlasPages.Place? Place;
    }

    /// <summary>Whether pictures are still being painted.</summary>
    public bool IsBusy => inWork > 0;

    /// <summary>Whether the last frame showed every picture as it was painted for its size.</summary>
    public bool IsSharp => !IsBusy && !isBlurred;

    public long TextureBytes => pages.Bytes;

    /// <summary>Waits for the pictures that this frame lacks, but no longer than so. True when it can be drawn
    /// anew.</summary>
    public bool AwaitMissing(TimeSpan patience) =>
        isIncomplete && SpinWait.SpinUntil(() => finished.Count >= inWork, patience);

    /// <summary>Takes over what other threads have painted, and lets go of what is no longer used.</summary>
    public void BeginFrame()
    {
        frame++;
        isIncomplete = isBlurred = false;
        while (finished.TryDequeue(out var done))
        {
            inWork--;
            using (done.Bitmap)
            {
                if (done.Entry.Paintings.Contains(done.Painting))
                {
                    done.Painting.Place = pages.Add(done.Bitmap);
                }
            }
        }
        if (frame % KeepFrames == 0)
        {
            DropUnused();
        }
        EmptySparsePage();
    }

    /// <summary>The picture for this many window pixels per unit; nothing while it is being painted for the first
    /// time.</summary>
    /// <param name="fullScale">The scale of a panel that has opened. What first appears far smaller is growing with its
    /// panel, and would blur until that rests if it were painted for its first size.</param>
    /// <param name="isInSight">Whether it shows in this frame; else it is only made ready.</param>
    public PaintedPicture? Get(Picture picture, float scale, float fullScale, bool isInSight = true)
    {
        if (!entries.TryGetValue(picture, out var entry))
        {
            entries.Add(picture, entry = new Entry { Version = picture.Version });
        }
        var largestScale = LargestSide / MathF.Max(picture.Size.X, picture.Size.Y);
        scale = MathF.Min(scale, largestScale);
        if (entry.Version != picture.Version)
        {
            entry.Version = picture.Version;
            DropAll(entry);
        }
        var best = FindBest(entry, scale);
        if (best is null || !IsSame(best.Scale, scale))
        {
            if (entry.Paintings.Count == 0)
            {
                best = Paint(picture, entry, scale < fullScale / 2 ? MathF.Min(fullScale, largestScale) : scale);
            }
            else if (HasSettled(entry, scale))
            {
                best = Paint(picture, entry, scale) ?? best;
            }
        }
        if (best is null)
        {
            isIncomplete |= isInSight;
            return null;
        }
        best.LastUse = frame;
        isBlurred |= isInSight && !IsSame(best.Scale, scale);
        var place = best.Place!;
        if (picture is TextPicture)
        {
            // The painting ends with a whole pixel, the text mostly within it. Letters must not be stretched.
            var pixels = new Vector2(place.Page.Texture.Width, place.Page.Texture.Height) * place.Extent;
            return new PaintedPicture(
                place.Page.Texture, place.Corner, place.Extent * (picture.Size * best.Scale / pixels));
        }
        return new PaintedPicture(place.Page.Texture, place.Corner, place.Extent);
    }

    public void Dispose() => pages.Dispose();

    private static bool IsSame(float a, float b) => MathF.Abs(a - b) <= SameSize * b;

    private static Painting? FindBest(Entry entry, float scale)
    {
        Painting? best = null;
        foreach (var painting in entry.Paintings)
        {
            if (painting.Place is not null
                && (best is null || MathF.Abs(painting.Scale - scale) < MathF.Abs(best.Scale - scale)))
            {
                best = painting;
            }
        }
        return best;
    }

    /// <summary>One picture may show at several sizes at once, and each of them counts for itself.</summary>
    private bool HasSettled(Entry entry, float scale)
    {
        entry.Wishes.RemoveAll(wish => wish.Last < frame - 1);
        var index = entry.Wishes.FindIndex(wish => IsSame(wish.Scale, scale));
        if (index < 0)
        {
            entry.Wishes.Add(new Wish(scale, frame, frame));
            return false;
        }
        var found = entry.Wishes[index];
        entry.Wishes[index] = found with { Last = frame };
        return frame - found.Since >= SettleFrames;
    }

    /// <summary>Starts a painting, and returns it if it is done at once.</summary>
    private Painting? Paint(Picture picture, Entry entry, float scale)
    {
        foreach (var painting in entry.Paintings)
        {
            if (IsSame(painting.Scale, scale))
            {
                return painting.Place is null ? null : painting;
            }
        }
        var added = new Painting { Scale = scale, LastUse = frame };
        entry.Paintings.Add(added);
        if (!picture.IsSlow)
        {
            using var bitmap = Draw(picture, added.Scale);
            added.Place = pages.Add(bitmap);
            return added;
        }
        inWork++;
        ThreadPool.QueueUserWorkItem(_ => finished.Enqueue((entry, added, Draw(picture, added.Scale))));
        return null;
    }

    private SKBitmap Draw(Picture picture, float scale)
    {
        var width = Math.Max(1, (int)MathF.Ceiling(picture.Size.X * scale));
        var height = Math.Max(1, (int)MathF.Ceiling(picture.Size.Y * scale));
        var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        // Pictures that meet at their edges need whole pixels there.
        canvas.Scale(
            picture is TextPicture ? scale : width / picture.Size.X,
            picture is TextPicture ? scale : height / picture.Size.Y);
        try
        {
            picture.Paint(canvas);
        }
        catch (Exception exception)
        {
            log.Error($"A picture cannot be shown: {exception.Message}", exception);
            PaintPlaceholder(canvas, picture.Size);
        }
        return bitmap;
    }

    private static void PaintPlaceholder(SKCanvas canvas, Vector2 size)
    {
        using var paint = new SKPaint
        {
            Color = SKColors.Magenta,
            IsStroke = true,
            StrokeWidth = MathF.Max(2, size.Length() / 40),
        };
        canvas.DrawRect(0, 0, size.X, size.Y, paint);
        canvas.DrawLine(0, 0, size.X, size.Y, paint);
        canvas.DrawLine(0, size.Y, size.X, 0, paint);
    }

    /// <summary>Moves one picture at a time, and shows it where it was until it has arrived.</summary>
    private void EmptySparsePage()
    {
        if (move is { } moved)
        {
            if (moved.Bitmap.IsCompleted)
            {
                move = null;
                using var bitmap = moved.Bitmap.Result;
                if (moved.Entry.Paintings.Contains(moved.Painting))
                {
                    var left = moved.Painting.Place!;
                    moved.Painting.Place = pages.Add(bitmap);
                    left.Free();
                }
            }
        }
        else if (pages.Sparse is { } page)
        {
            move = FindMove(page);
        }
    }

    private (Entry, Painting, Task<SKBitmap>)? FindMove(AtlasPages.Page page)
    {
        foreach (var (picture, entry) in entries)
        {
            foreach (var painting in entry.Paintings)
            {
                if (painting.Place?.Page == page)
                {
                    return (entry, painting, picture.IsSlow
                        ? Task.Run(() => Draw(picture, painting.Scale))
                        : Task.FromResult(Draw(picture, painting.Scale)));
                }
            }
        }
        return null;
    }

    private void DropAll(Entry entry)
    {
        foreach (var painting in entry.Paintings)
        {
            painting.Place?.Free();
        }
        entry.Paintings.Clear();
    }

    private void DropUnused()
    {
        foreach (var (picture, entry) in entries.ToArray())
        {
            foreach (var painting in entry.Paintings.Where(
                painting => painting.Place is not null && painting.LastUse < frame - KeepFrames).ToArray())
            {
                painting.Place!.Free();
                entry.Paintings.Remove(painting);
            }
            if (entry.Paintings.Count == 0)
            {
                entries.Remove(picture);
            }
        }
    }
}
