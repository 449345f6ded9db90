/*
 * Gives each layer name a small index in one shared list, and uses that index as a bit position in
 * a mask. Named adds unknown names and nothing removes them, so an index stays valid while the
 * process runs.
 */
namespace Engine;

/// <summary>An engine layer, known by its name; rays filter by it. The default value is the layer "Default".</summary>
public readonly record struct Layer
{
    /// <summary>
    /// A mask is a 32-bit number, which leaves one bit for each layer.
    /// </summary>
    private const int Most = 32;
    private static readonly List<string> Names = ["Default"];

    private readonly byte index;

    private Layer(int index) => this.index = (byte)index;

    public string Name => Names[index];

    internal uint Bit => 1u << index;

    public static Layer Named(string name)
    {
        // Lookup and adding happen under one lock, so two threads cannot give the same name
        // different indices.
        lock (Names)
        {
            var index = Names.IndexOf(name);
            if (index < 0)
            {
                if (Names.Count == Most)
                {
                    throw new InvalidOperationException($"No room for the engine layer \"{name}\": there are {Most}");
                }
                index = Names.Count;
                Names.Add(name);
            }
            return new Layer(index);
        }
    }

    public override string ToString() => Name;
}

/// <summary>A choice of engine layers.</summary>
public readonly record struct LayerMask(uint Bits)
{
    public static readonly LayerMask All = new(uint.MaxValue);

    public static LayerMask Of(params ReadOnlySpan<Layer> layers)
    {
        // Without layers the mask stays 0 and matches nothing; indices 0 and 3 give 1 | 8 = 9.
        var bits = 0u;
        foreach (var layer in layers)
        {
            bits |= layer.Bit;
        }
        return new LayerMask(bits);
    }

    public bool Has(Layer layer) => (Bits & layer.Bit) != 0;
}
