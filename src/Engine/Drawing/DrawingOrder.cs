namespace Engine;

/// <summary>Keeps all drawables in their order and fills the frame's <see cref="DrawList"/> from it.</summary>
public sealed class DrawingOrder(Display display, Log log)
{
    private readonly List<Entry> entries = [];
    private long nextBirth;

    private struct Entry
    {
        public Drawable Drawable;
        public long Birth;
        public int Layer;
        public int Order;
        public float Distance;
    }

    /// <summary>What the last frame shows.</summary>
    public DrawList List { get; } = new(display);

    /// <summary>The camera that shows the world in this frame.</summary>
    internal Camera? Camera { get; private set; }

    /// <summary>The drawables from back to front.</summary>
    internal int Count => entries.Count;

    internal Drawable this[int index] => entries[index].Drawable;

    internal void Add(Drawable drawable) => entries.Add(new Entry { Drawable = drawable, Birth = nextBirth++ });

    internal void Remove(Drawable drawable)
    {
        var index = entries.FindIndex(entry => entry.Drawable == drawable);
        if (index >= 0)
        {
            entries.RemoveAt(index);
        }
    }

    /// <summary>Sorts what has moved since the last time; an unchanged order costs one walk.</summary>
    internal void Sort()
    {
        for (var i = 0; i < entries.Count; i++)
        {
            var entry = entries[i];
            var drawable = entry.Drawable;
            entry.Layer = drawable.SortingLayer.Rank;
            entry.Order = drawable.Order;
            entry.Distance = drawable.Distance;
            var at = i;
            while (at > 0 && IsBehind(entry, entries[at - 1]))
            {
                entries[at] = entries[at - 1];
                at--;
            }
            entries[at] = entry;
        }
    }

    internal void Fill()
    {
        Camera = Engine.Camera.Main;
        Sort();
        List.Clear();
        foreach (var entry in entries)
        {
            try
            {
                if (entry.Drawable.IsVisible)
                {
                    entry.Drawable.Draw(List);
                }
            }
            catch (Exception exception)
            {
                log.Error($"\"{entry.Drawable.Object.Name}\" could not be drawn", exception, entry.Drawable);
            }
        }
    }

    private static bool IsBehind(in Entry a, in Entry b)
    {
        if (a.Layer != b.Layer)
        {
            return a.Layer < b.Layer;
        }
        if (a.Order != b.Order)
        {
            return a.Order < b.Order;
        }
        return a.Distance != b.Distance ? a.Distance > b.Distance : a.Birth < b.Birth;
    }
}
