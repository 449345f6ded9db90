using System.Text.Json.Serialization;
using Engine;
using Mahjong;
using Ostrel;

namespace SeedTester;

/// <summary>All measured seeds of a level, by the number of faces that they were dealt with.</summary>
public sealed class LevelSeedData : IJsonHooks
{
    public int defaultUniqueTiles;

    /// <summary>In the order in which they were measured.</summary>
    [JsonInclude, JsonRequired, JsonPropertyName("seedData")]
    private OrderedDictionary<int, List<SeedData>> _seedData = [];

    private LevelSeedData()
    {
    }

    public LevelSeedData(int defaultUniqueTiles) => this.defaultUniqueTiles = defaultUniqueTiles;

    public IReadOnlyDictionary<int, List<SeedData>> Seeds => _seedData;

    public IReadOnlyList<SeedData> SeedsWith(int uniqueTiles) => _seedData.GetValueOrDefault(uniqueTiles) ?? [];

    public void AddSeed(int uniqueTiles, SeedData seed)
    {
        if (!_seedData.TryGetValue(uniqueTiles, out var seeds))
        {
            _seedData.Add(uniqueTiles, seeds = []);
        }
        seeds.Add(seed);
    }

    /// <summary>The first fitting seed. The usual number of faces goes first, then those closest to it, more before
    /// fewer.</summary>
    public SeedInformation? GetSeedBasedOnPercentage(
        (int Low, int High) range, int minClearance, int maxUniqueTilesAdjust, int constraint)
    {
        for (var distance = 0; distance <= maxUniqueTilesAdjust; distance++)
        {
            foreach (var adjust in distance == 0 ? [0] : new[] { distance, -distance })
            {
                var uniqueTiles = defaultUniqueTiles + adjust;
                if (Allows(constraint, adjust) && SeedsWith(uniqueTiles)
                    .FirstOrDefault(seed => seed.FulfillsTargetCriteria(range, minClearance)) is { } found)
                {
                    return new SeedInformation(uniqueTiles, found.Seed);
                }
            }
        }
        return null;
    }

    /// <summary>The lowest success rate with the usual number of faces; 0 and an error in the log when no such seed clears
    /// enough.</summary>
    public int GetMinSuccessRate(int minClearance) => Choose(Enumerable.Min, minClearance);

    /// <summary>The highest one, likewise.</summary>
    public int GetMaxSuccessRate(int minClearance) => Choose(Enumerable.Max, minClearance);

    /// <summary>How often the seeds are won that clear enough.</summary>
    internal IEnumerable<int> SuccessRatesWith(int uniqueTiles, int minClearance) => SeedsWith(uniqueTiles)
        .Where(seed => seed.ClearanceOnLosses >= minClearance)
        .Select(seed => seed.SuccessRate);

    void IJsonHooks.OnAfterDeserialize()
    {
        if (_seedData.Values.Any(seeds => seeds is not { Count: > 0 } || seeds.Contains(null!)))
        {
            throw new InvalidDataException("a seed is missing");
        }
    }

    /// <param name="constraint">See <see cref="TargetGroupAttributes.UniqueTilesConstraints"/>.</param>
    /// <param name="adjust">How many faces more than usual a seed has.</param>
    internal static bool Allows(int constraint, int adjust) =>
        constraint == 0 || (constraint > 0 ? adjust >= constraint : adjust <= constraint);

    private int Choose(Func<IEnumerable<int>, int> choose, int minClearance)
    {
        try
        {
            return choose(SuccessRatesWith(defaultUniqueTiles, minClearance));
        }
        catch (InvalidOperationException exception)
        {
            Debug.LogException(exception);
            return 0;
        }
    }
}
