using Engine;

namespace Mahjong;

/// <summary>
/// The steps from the tile kinds of a level to the list of tile ids in deal order. The seeds stored with the levels
/// were chosen for exactly this order of steps.
/// </summary>
public static class DealList
{
    private const int TripleSize = 3;
    private const int FewestJokerTriples = 2;

    /// <summary>Every kind three times in a row, starting over after the last kind, until the level is full.</summary>
    public static List<int> Triples(List<TileScriptable> tiles, int totalTiles, int uniqueTilesCount)
    {
        var kinds = uniqueTilesCount == 0 ? tiles.Count : uniqueTilesCount;
        var ids = new List<int>(totalTiles);
        for (var triple = 0; triple < totalTiles / TripleSize; triple++)
        {
            ids.AddRange(Enumerable.Repeat(tiles[triple % kinds].id, TripleSize));
        }
        return ids;
    }

    public static int CountJokerTriples(int totalTiles, float percentageOfTiles) =>
        Math.Max(FewestJokerTriples, (int)(percentageOfTiles * (totalTiles / TripleSize) / 100));

    /// <summary>Makes room for jokers by whole triples, so that every other face still comes in threes.</summary>
    public static void RemoveTriples(List<int> ids, int count)
    {
        for (var i = 0; i < count && ids.Count > 0; i++)
        {
            var id = ids[0];
            for (var copy = 0; copy < TripleSize; copy++)
            {
                ids.Remove(id);
            }
        }
    }

    /// <summary>Spreads the jokers over the layers by their size.</summary>
    public static int[] JokersPerLayer(IReadOnlyList<int> tilesPerLayer, int totalTiles, int jokers)
    {
        var counts = tilesPerLayer
            .Select(tiles => (int)MathF.Round((float)tiles / totalTiles * jokers, MidpointRounding.ToEven))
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

    /// <summary>Deals the next ids of the list to each layer and puts its jokers behind them.</summary>
    public static List<int> MixInJokers(List<int> ids, IReadOnlyList<int> tilesPerLayer, int[] jokersPerLayer)
    {
        var mixed = new List<int>();
        var next = 0;
        for (var layer = 0; layer < tilesPerLayer.Count; layer++)
        {
            var normal = Math.Clamp(tilesPerLayer[layer] - jokersPerLayer[layer], 0, ids.Count - next);
            mixed.AddRange(ids.GetRange(next, normal));
            mixed.AddRange(Enumerable.Repeat(Constants.JOKER_SHARED_ID, Math.Max(0, jokersPerLayer[layer])));
            next += normal;
        }
        return mixed;
    }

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
}
