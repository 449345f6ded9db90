using System.Numerics;
using System.Runtime.InteropServices;
using Engine;

namespace Desktop;

/// <summary>Remembers what the window shows, so that a frame in which nothing has changed need not be drawn.</summary>
internal sealed class ShownFrame
{
    private readonly List<Quad> quads = [];
    private readonly List<Rect> clips = [];
    private (Vector2 Size, Vector2 Offset) place;

    /// <param name="list">What is drawn.</param>
    /// <param name="size">Pixels of the window.</param>
    /// <param name="offset">How far the whole picture is moved.</param>
    public void Keep(DrawList list, Vector2 size, Vector2 offset)
    {
        quads.Clear();
        foreach (ref readonly var quad in list.Quads)
        {
            if (quad.IsInSight)
            {
                quads.Add(quad);
            }
        }
        clips.Clear();
        clips.AddRange(list.Clips);
        place = (size, offset);
    }

    /// <summary>Whether this would look the same.</summary>
    public bool Equals(DrawList list, Vector2 size, Vector2 offset)
    {
        if (place != (size, offset) || !list.Clips.SequenceEqual(CollectionsMarshal.AsSpan(clips)))
        {
            return false;
        }
        var kept = CollectionsMarshal.AsSpan(quads);
        var same = 0;
        foreach (ref readonly var quad in list.Quads)
        {
            if (quad.IsInSight && (same == kept.Length || quad != kept[same++]))
            {
                return false;
            }
        }
        return same == kept.Length;
    }
}
