namespace Engine;

/// <summary>A named group in the drawing order. Names given earlier to <see cref="Define"/> lie further back.</summary>
public readonly record struct SortingLayer
{
    private const int OverlayRank = 1000;
    private static readonly List<string> Names = ["Default"];

    /// <summary>Where screens lie that are drawn straight onto the display: in front of all cameras.</summary>
    public static readonly SortingLayer Overlay = new(OverlayRank);

    /// <summary>The phone's own dialogs, in front of everything.</summary>
    public static readonly SortingLayer Phone = new(OverlayRank + 1);

    private SortingLayer(int rank) => Rank = rank;

    internal int Rank { get; }

    internal bool IsOnDisplay => Rank >= OverlayRank;

    /// <summary>Sets the order of the layers from back to front; "Default" is always the first.</summary>
    public static void Define(params IEnumerable<string> names)
    {
        lock (Names)
        {
            foreach (var name in names.Where(name => !Names.Contains(name)))
            {
                Names.Add(name);
            }
        }
    }

    public static SortingLayer Named(string name)
    {
        lock (Names)
        {
            var rank = Names.IndexOf(name);
            return rank >= 0 ? new SortingLayer(rank) : throw new ArgumentException($"No sorting layer \"{name}\"");
        }
    }
}
