namespace Mahjong;

/// <summary>
/// Deals faces onto the tiles of a layout. The seeds stored with the levels were chosen for exactly this order of steps,
/// so that no deal may ever change. Nothing here needs a running game.
/// </summary>
public static class Dealer
{
    private const int TripleSize = 3;
    private const int FewestJokerTriples = 2;

    /// <summary>The face of every tile, in the order of the tiles' unique ids.</summary>
    /// <param name="layers">How many tiles each layer of the layout has, the bottom one first.</param>
    /// <param name="faces">Each is dealt three times in a row, starting over after the last one until no tile is
    /// left.</param>
    /// <param name="seed">Equal seeds shuffle alike.</param>
    /// <param name="jokerTriples">How many triples give way to jokers.</param>
    public static List<int> Deal(
        IReadOnlyList<int> layers, IReadOnlyList<int> faces, int seed, int jokerTriples = 0)
    {
        var triples = layers.Sum() / TripleSize;
        var deal = new List<int>(triples * TripleSize);
        for (var triple = 0; triple < triples; triple++)
        {
            deal.AddRange(Enumerable.Repeat(faces[triple % faces.Count], TripleSize));
        }
        deal.ShuffleWithSeed(seed);
        if (jokerTriples == 0)
        {
            return deal;
        }
        RemoveTriples(deal, jokerTriples);
        if (!CanSpreadJokers(layers, jokerTriples))
        {
            deal.AddRange(Enumerable.Repeat(Constants.JOKER_SHARED_ID, jokerTriples * TripleSize));
            return deal;
        }
        var mixed = MixInJokers(deal, layers, JokersPerLayer(layers, jokerTriples));
        mixed.ShuffleWithSeed(seed);
        return mixed;
    }

    public static int CountJokerTriples(int totalTiles, float percentageOfTiles)
    {
        var triples = totalTiles / TripleSize;
        return Math.Min(triples, Math.Max(FewestJokerTriples, (int)(percentageOfTiles * triples / 100)));
    }

    /// <summary>Whether the jokers can be shared out among the layers. Where there are many thin ones they can't, and all
    /// jokers lie on top.</summary>
    public static bool CanSpreadJokers(IReadOnlyList<int> layers, int jokerTriples) =>
        JokersPerLayer(layers, jokerTriples).All(count => count >= 0);

    /// <summary>Puts the wanted ids at their positions by swapping with the first position, outside of the fixed ones,
    /// that holds the wanted id. Where there is none the position keeps what it has.</summary>
    public static void Fix(List<int> ids, IEnumerable<KeyValuePair<int, int>> wanted, ICollection<int> fixedPositions)
    {
        foreach (var (position, id) in wanted.Reverse())
        {
            if (ids[position] == id)
            {
                continue;
            }
            var source = Enumerable.Range(0, ids.Count)
                .FirstOrDefault(i => ids[i] == id && !fixedPositions.Contains(i), -1);
            if (source >= 0)
            {
                (ids[source], ids[position]) = (ids[position], id);
            }
        }
    }

    /// <summary>Makes room for jokers by whole triples, so that every other face still comes in threes.</summary>
    private static void RemoveTriples(List<int> deal, int count)
    {
        for (var i = 0; i < count; i++)
        {
            var face = deal[0];
            for (var copy = 0; copy < TripleSize; copy++)
            {
                deal.Remove(face);
            }
        }
    }

    /// <summary>Shares the jokers out among the layers by their size.</summary>
    private static int[] JokersPerLayer(IReadOnlyList<int> layers, int jokerTriples)
    {
        var total = layers.Sum();
        var jokers = jokerTriples * TripleSize;
        var counts = layers
            .Select(tiles => (int)MathF.Round((float)tiles / total * jokers, MidpointRounding.ToEven))
            .ToArray();
        var difference = jokers - counts.Sum();
        if (difference != 0)
        {
            var layer = counts.Length - 2;
            while (layer > 0 && counts[layer] == 0)
            {
                layer--;
            }
            counts[Math.Max(layer, 0)] += difference;
        }
        return counts;
    }

    /// <summary>Deals the next faces to each layer and puts its jokers behind them.</summary>
    private static List<int> MixInJokers(List<int> deal, IReadOnlyList<int> layers, int[] jokersPerLayer)
    {
        var mixed = new List<int>();
        var next = 0;
        for (var layer = 0; layer < layers.Count; layer++)
        {
            var normal = Math.Clamp(layers[layer] - jokersPerLayer[layer], 0, deal.Count - next);
            mixed.AddRange(deal.GetRange(next, normal));
            mixed.AddRange(Enumerable.Repeat(Constants.JOKER_SHARED_ID, jokersPerLayer[layer]));
            next += normal;
        }
        return mixed;
    }
}
