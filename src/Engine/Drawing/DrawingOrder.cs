using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Keeps all drawables in their order and fills the frame's <see cref="DrawList"/> from it.</summary>
public sealed class DrawingOrder(Display display, SceneWorld scenes, Log log)
{
    private readonly List<Entry> entries = [];
    private int seenOrder = -1;
    private bool hasGone;

    /// <summary>A place in the order of a whole scene or of one group.</summary>
    private readonly record struct Place(int Layer, int Order, float Distance, int SceneIndex) : IComparable<Place>
    {
        public int CompareTo(Place other) =>
            Layer != other.Layer ? Layer.CompareTo(other.Layer)
            : Order != other.Order ? Order.CompareTo(other.Order)
            : Distance != other.Distance ? other.Distance.CompareTo(Distance)
            : SceneIndex.CompareTo(other.SceneIndex);
    }

    /// <param name="Inner">Place in its group; without one, the same as the outer place.</param>
    private readonly record struct Entry(Drawable Drawable, Place Outer = default, Place Inner = default)
    {
        public bool IsBehind(in Entry other)
        {
            var outer = Outer.CompareTo(other.Outer);
            return outer < 0 || (outer == 0 && Inner.CompareTo(other.Inner) < 0);
        }
    }

    /// <summary>What the last frame shows.</summary>
    public DrawList List { get; } = new(display);

    /// <summary>The camera that shows the world in this frame.</summary>
    internal Camera? Camera { get; private set; }

    internal List<SpriteMask> Masks { get; } = [];

    internal int Count => entries.Count;

    /// <summary>The drawables from back to front, as last sorted.</summary>
    internal Drawable this[int index] => entries[index].Drawable;

    internal void Add(Drawable drawable)
    {
        if (!drawable.IsInOrder)
        {
            drawable.IsInOrder = true;
            entries.Add(new Entry(drawable));
        }
    }

    /// <summary>What no longer runs leaves together, before the next sorting.</summary>
    internal void Remove() => hasGone = true;

    /// <summary>Sorts what has moved since the last time; an unchanged order costs one walk.</summary>
    internal void Sort()
    {
        if (hasGone)
        {
            hasGone = false;
            entries.RemoveAll(static entry => !(entry.Drawable.IsInOrder = entry.Drawable.IsRunning));
        }
        if (seenOrder != scenes.OrderVersion)
        {
            seenOrder = scenes.OrderVersion;
            var index = 0;
            foreach (var root in scenes.RootList)
            {
                Number(root, null, ref index);
            }
        }
        var sorted = CollectionsMarshal.AsSpan(entries);
        for (var i = 0; i < sorted.Length; i++)
        {
            var entry = Locate(sorted[i].Drawable);
            var at = i;
            while (at > 0 && entry.IsBehind(sorted[at - 1]))
            {
                sorted[at] = sorted[at - 1];
                at--;
            }
            sorted[at] = entry;
        }
        for (var i = 0; i < sorted.Length; i++)
        {
            sorted[i].Drawable.DrawingPlace = i;
        }
    }

    internal void Fill() => Fill(List, Engine.Camera.Main, isFrame: true);

    /// <summary>What a camera shows, without the screens that lie straight on the display.</summary>
    internal DrawList View(Camera camera)
    {
        var list = new DrawList(display);
        Fill(list, camera, isFrame: false);
        return list;
    }

    private void Fill(DrawList list, Camera? camera, bool isFrame)
    {
        Camera = camera;
        Sort();
        list.Clear();
        var count = entries.Count;
        for (var i = 0; i < count; i++)
        {
            var drawable = entries[i].Drawable;
            try
            {
                if (drawable.IsVisible && (isFrame || !drawable.LayerInUse.IsOnDisplay))
                {
                    drawable.Draw(list);
                }
            }
            catch (Exception exception)
            {
                log.Error($"\"{drawable.Object.Name}\" cannot be drawn and is hidden", exception, drawable);
                drawable.Enabled = false;
            }
        }
    }

    private static void Number(SceneObject at, SortingGroup? group, ref int index)
    {
        at.SceneIndex = index++;
        if (group is null && at.Get<SortingGroup>() is { IsRunning: true } found)
        {
            group = found;
        }
        at.SortingGroup = group;
        foreach (var child in at.ChildList)
        {
            Number(child, group, ref index);
        }
    }

    private static Entry Locate(Drawable drawable)
    {
        var place = new Place(
            drawable.LayerInUse.Rank, drawable.Order, drawable.Distance, drawable.Object.SceneIndex);
        return drawable.Object.SortingGroup is { } group
            ? new Entry(drawable, new Place(
                group.SortingLayer.Rank, group.Order, group.Object.Position.Z, group.Object.SceneIndex), place)
            : new Entry(drawable, place, place);
    }
}
