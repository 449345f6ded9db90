using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// One piece of a picture on the display, in display pixels with y up. The corners are Origin (bottom left),
/// Origin + Across and Origin + Up.
/// </summary>
public record struct Quad
{
    /// <summary>What is drawn; none for a plain colour.</summary>
    public Picture? Picture;

    /// <summary>Which state of the picture: it may change while its quad stays the same.</summary>
    public int Version;

    /// <summary>The piece of the picture: 0 to 1 of its size, from the top left corner down.</summary>
    public Vector2 PartMin;
    public Vector2 PartMax;

    public Vector2 Origin;
    public Vector2 Across;
    public Vector2 Up;

    /// <summary>Colours that the picture is multiplied with, at its lower and upper edge. Parts above 1 brighten
    /// it.</summary>
    public Color Bottom;
    public Color Top;

    /// <summary>How many display pixels a unit of the picture takes, so that it can be painted at that size.</summary>
    public float Density;

    /// <summary>Index in <see cref="DrawList.Clips"/>; 0 is the whole display.</summary>
    public int Clip;

    /// <summary>Whether any of it lies within its clip. What doesn't may come into sight soon, as in a list that
    /// scrolls.</summary>
    public bool IsInSight;

    /// <summary>Part of the backdrop, which the window carries on beside the display.</summary>
    public bool IsBackdrop;
}

/// <summary>Everything that one frame shows, from back to front. The same list is filled anew each frame.</summary>
public sealed class DrawList(Display display)
{
    private readonly List<Quad> quads = [];
    private readonly List<Rect> clips = [display.Area];
    private readonly Stack<int> clipStack = new();
    private int clip;
    private float? sliceScale;
    private IReadOnlyList<ColorKey>? shades;
    private Rect shaded;

    public ReadOnlySpan<Quad> Quads => CollectionsMarshal.AsSpan(quads);
    public ReadOnlySpan<Rect> Clips => CollectionsMarshal.AsSpan(clips);

    /// <summary>While set, what is added belongs to the backdrop.</summary>
    public bool IsBackdrop { get; set; }

    /// <summary>While set, only what lies in this rectangle is added. It has the units of what is added.</summary>
    internal Rect? Crop { get; set; }

    internal void Clear()
    {
        quads.Clear();
        clips.Clear();
        clips.Add(display.Area);
        clipStack.Clear();
        clip = 0;
        IsBackdrop = false;
        Crop = null;
        shades = null;
    }

    /// <summary>Shows what follows only inside this part of the display, until <see cref="PopClip"/>.</summary>
    public void PushClip(Rect area)
    {
        clipStack.Push(clip);
        clips.Add(area.Intersect(clips[clip]));
        clip = clips.Count - 1;
    }

    public void PopClip() => clip = clipStack.Pop();

    /// <summary>Whether something would show in this place, if it were added now.</summary>
    internal bool IsInSight(Rect place, in Matrix3x2 toDisplay)
    {
        var (origin, across, up) = FindSides(place, toDisplay);
        return IsInSight(origin, across, up);
    }

    /// <summary>Multiplies what follows with colours that change from the top of an area to its bottom; null ends
    /// it.</summary>
    internal void Shade(IReadOnlyList<ColorKey>? keys, Rect area = default)
    {
        shades = keys is { Count: > 0 } ? keys : null;
        shaded = area;
    }

    /// <summary>Draws a whole picture into a rectangle.</summary>
    public void Add(Picture? picture, Rect place, in Matrix3x2 toDisplay, Color color) =>
        Add(picture, Vector2.Zero, Vector2.One, place, toDisplay, color, color);

    /// <summary>Draws a part of a picture (0 to 1 of its size, from the top left corner down) into a
    /// rectangle.</summary>
    public void Add(
        Picture? picture, Vector2 partMin, Vector2 partMax, Rect place, in Matrix3x2 toDisplay, Color bottom, Color top)
    {
        if (Crop is { } crop)
        {
            var kept = place.Intersect(crop);
            (partMin, partMax) = CutPart(partMin, partMax, place, kept);
            place = kept;
        }
        if (place.Width <= 0 || place.Height <= 0 || (bottom.A <= 0 && top.A <= 0))
        {
            return;
        }
        if (shades is null)
        {
            AddQuad(picture, partMin, partMax, place, toDisplay, bottom, top);
            return;
        }
        // One piece for each stretch between two colours.
        var upper = place.YMax;
        for (var i = 0; i <= shades.Count && upper > place.YMin; i++)
        {
            var lower = i == shades.Count ? place.YMin : MathF.Max(place.YMin, GetHeight(shades[i]));
            if (lower < upper)
            {
                var piece = new Rect(place.X, lower, place.Width, upper - lower);
                var (pieceMin, pieceMax) = CutPart(partMin, partMax, place, piece);
                AddQuad(picture, pieceMin, pieceMax, piece, toDisplay, bottom * GetShade(lower), top * GetShade(upper));
                upper = lower;
            }
        }
    }

    /// <summary>
    /// Draws a sprite so that its body fills the rectangle and its bleed lies around it. Corners of a sliced sprite are
    /// drawn at <paramref name="scale"/> times their natural size and shrink when there is no room for them.
    /// </summary>
    /// <param name="picture">Shown in place of the sprite's own picture.</param>
    public void Add(
        Sprite sprite, Rect body, in Matrix3x2 toDisplay, Color color, float scale = 1, Picture? picture = null)
    {
        picture ??= sprite.Picture;
        var whole = picture.Size;
        var bleed = sprite.Bleed;
        if (sprite.Slice is not { } slice)
        {
            var stretch = body.Size / sprite.Size;
            var place = new Rect(
                body.X - bleed.Left * stretch.X, body.Y - bleed.Bottom * stretch.Y,
                whole.X * stretch.X, whole.Y * stretch.Y);
            Add(picture, place, toDisplay, color);
            return;
        }
        var outer = new Rect(
            body.X - bleed.Left * scale, body.Y - bleed.Bottom * scale,
            body.Width + bleed.Sum.X * scale, body.Height + bleed.Sum.Y * scale);
        var fitX = scale * MathF.Min(1, outer.Width / MathF.Max(1, slice.Sum.X * scale));
        var fitY = scale * MathF.Min(1, outer.Height / MathF.Max(1, slice.Sum.Y * scale));
        sliceScale = scale;
        ReadOnlySpan<float> xs = [outer.XMin, outer.XMin + slice.Left * fitX, outer.XMax - slice.Right * fitX, outer.XMax];
        ReadOnlySpan<float> ys = [outer.YMax, outer.YMax - slice.Top * fitY, outer.YMin + slice.Bottom * fitY, outer.YMin];
        ReadOnlySpan<float> us = [0, slice.Left / whole.X, 1 - slice.Right / whole.X, 1];
        ReadOnlySpan<float> vs = [0, slice.Top / whole.Y, 1 - slice.Bottom / whole.Y, 1];
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                Add(picture, new Vector2(us[column], vs[row]), new Vector2(us[column + 1], vs[row + 1]),
                    new Rect(xs[column], ys[row + 1], xs[column + 1] - xs[column], ys[row] - ys[row + 1]),
                    toDisplay, color, color);
            }
        }
        sliceScale = null;
    }

    /// <summary>The part of a picture that a piece of its place shows.</summary>
    private static (Vector2 Min, Vector2 Max) CutPart(Vector2 partMin, Vector2 partMax, Rect place, Rect piece)
    {
        var scale = (partMax - partMin) / place.Size;
        var min = partMin + new Vector2(piece.XMin - place.XMin, place.YMax - piece.YMax) * scale;
        return (min, min + piece.Size * scale);
    }

    private float GetHeight(ColorKey key) => shaded.YMax - key.At * shaded.Height;

    private Color GetShade(float y)
    {
        var keys = shades!;
        var next = 0;
        while (next < keys.Count && GetHeight(keys[next]) > y)
        {
            next++;
        }
        if (next == 0 || next == keys.Count)
        {
            return keys[Math.Min(next, keys.Count - 1)].Color;
        }
        var above = GetHeight(keys[next - 1]);
        return Color.Lerp(keys[next - 1].Color, keys[next].Color, (above - y) / (above - GetHeight(keys[next])));
    }

    private void AddQuad(
        Picture? picture, Vector2 partMin, Vector2 partMax, Rect place, in Matrix3x2 toDisplay, Color bottom, Color top)
    {
        var (origin, across, up) = FindSides(place, toDisplay);
        quads.Add(new Quad
        {
            Picture = picture,
            Version = picture?.Version ?? 0,
            PartMin = partMin,
            PartMax = partMax,
            Origin = origin,
            Across = across,
            Up = up,
            Bottom = bottom,
            Top = top,
            Density = picture is null ? 0 : GetDensity(picture.Size * (partMax - partMin), across, up, place),
            Clip = clip,
            IsInSight = IsInSight(origin, across, up),
            IsBackdrop = IsBackdrop,
        });
    }

    private static (Vector2 Origin, Vector2 Across, Vector2 Up) FindSides(Rect place, in Matrix3x2 toDisplay) => (
        Vector2.Transform(place.Position, toDisplay),
        Vector2.TransformNormal(new Vector2(place.Width, 0), toDisplay),
        Vector2.TransformNormal(new Vector2(0, place.Height), toDisplay));

    private bool IsInSight(Vector2 origin, Vector2 across, Vector2 up)
    {
        var min = origin + Vector2.Min(across, default) + Vector2.Min(up, default);
        var max = origin + Vector2.Max(across, default) + Vector2.Max(up, default);
        var area = clips[clip];
        return MathF.Min(max.X, area.XMax) > MathF.Max(min.X, area.XMin)
            && MathF.Min(max.Y, area.YMax) > MathF.Max(min.Y, area.YMin);
    }

    /// <summary>The pieces of a sliced picture are stretched, so their corners tell for all of them.</summary>
    private float GetDensity(Vector2 units, Vector2 across, Vector2 up, Rect place) => sliceScale is { } scale
        ? scale * MathF.Max(across.Length() / place.Width, up.Length() / place.Height)
        : MathF.Max(across.Length() / units.X, up.Length() / units.Y);
}
