namespace SeedTester;

/// <summary>How hard a seed is: the kind ones of group 0 are won most often, those of group 5 hardly ever.</summary>
public enum SeedGroup
{
    Zero,
    One,
    Two,
    Three,
    Four,
    Five,

    /// <summary>Any seed, drawn by chance.</summary>
    Random,
}

public static class Common
{
    /// <summary>The success rates, in percent, that part the groups of seeds.</summary>
    public static IReadOnlyList<int> GroupPercentageRanges { get; } = [0, 1, 10, 30, 60, 80];

    /// <summary>The success rates of a group, from above the first number to the second. Group 0 is the
    /// easiest.</summary>
    public static (int Low, int High) RangeOf(int group) =>
        (GroupPercentageRanges[^(group + 1)], group == 0 ? 100 : GroupPercentageRanges[^group]);

    public static SeedGroup GroupOf(int successRate) =>
        (SeedGroup)(GroupPercentageRanges.Count - 1 - GroupPercentageRanges.Skip(1).Count(bound => successRate > bound));
}
