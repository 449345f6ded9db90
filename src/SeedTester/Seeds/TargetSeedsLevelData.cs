using Mahjong;

namespace SeedTester;

/// <summary>How far the search for a level's seeds has got.</summary>
public sealed class TargetSeedsLevelData
{
    /// <summary>By how much stored seeds may miss the wished clearance.</summary>
    private const int ClearanceAllowance = 10;

    private readonly int _maxUniqueTilesAdjust;

    /// <param name="blueprint">The level.</param>
    /// <param name="attributes">The wished seeds.</param>
    /// <param name="maxUniqueTilesAdjust">How many faces more or fewer than usual a seed may have.</param>
    /// <param name="stored">What earlier searches have measured.</param>
    public TargetSeedsLevelData(
        LevelBlueprint blueprint, TargetGroupAttributes attributes, int maxUniqueTilesAdjust, LevelSeedData? stored)
    {
        (LevelBluePrint, CurrentTargetGroupAttributes) = (blueprint, attributes);
        _maxUniqueTilesAdjust = maxUniqueTilesAdjust;
        SeedData = stored ?? new LevelSeedData(blueprint.levelUniqueTiles);
        // Since the seeds were stored the journey may have given the level another number.
        SeedData.defaultUniqueTiles = blueprint.levelUniqueTiles;
        BaseSeed = FindStored(attributes.BasePercentagesRange, attributes.UniqueTilesConstraintForBase);
        TargetSeed = HasTargetGroup
            ? FindStored(attributes.TargetPercentagesRange, attributes.UniqueTilesConstraintForTarget)
            : null;
    }

    public LevelSeedData SeedData { get; }
    public LevelBlueprint LevelBluePrint { get; }
    public TargetGroupAttributes CurrentTargetGroupAttributes { get; }

    /// <summary>A kind deal.</summary>
    public SeedInformation? BaseSeed { get; private set; }

    /// <summary>A deal as hard as the level is meant to be.</summary>
    public SeedInformation? TargetSeed { get; private set; }

    /// <summary>The level's number, counted from 1.</summary>
    public int GlobalIndex => LevelBluePrint.levelGlobalIndex;

    public int DefaultUniqueTiles => LevelBluePrint.levelUniqueTiles;
    public int TargetGroup => CurrentTargetGroupAttributes.TargetGroup;
    public bool HasTargetGroup => TargetGroup != 0;
    public bool HasTargetGroupAndIsNotFound => HasTargetGroup && TargetSeed is null;
    public bool AllSeedsFound => BaseSeed is not null && !HasTargetGroupAndIsNotFound;

    /// <summary>Keeps a newly measured seed, and chooses it when it is the first that fits.</summary>
    public void AddSeed(int uniqueTiles, SeedData seed)
    {
        SeedData.AddSeed(uniqueTiles, seed);
        var wishes = CurrentTargetGroupAttributes;
        BaseSeed ??= Accept(wishes.BasePercentagesRange, wishes.UniqueTilesConstraintForBase);
        if (HasTargetGroup)
        {
            TargetSeed ??= Accept(wishes.TargetPercentagesRange, wishes.UniqueTilesConstraintForTarget);
        }

        SeedInformation? Accept((int, int) range, int constraint) =>
            LevelSeedData.Allows(constraint, uniqueTiles - DefaultUniqueTiles)
            && seed.FulfillsTargetCriteria(range, wishes.MinClearancePercentage)
                ? new SeedInformation(uniqueTiles, seed.Seed)
                : null;
    }

    public SeedData? GetBaseSeed() => Find(BaseSeed);

    public SeedData? GetTargetSeed() => Find(TargetSeed);

    public int GetMinSuccessRate() => SeedData.GetMinSuccessRate(CurrentTargetGroupAttributes.MinClearancePercentage);

    public int GetMaxSuccessRate() => SeedData.GetMaxSuccessRate(CurrentTargetGroupAttributes.MinClearancePercentage);

    private SeedData? Find(SeedInformation? chosen) => chosen is null
        ? null
        : SeedData.SeedsWith(chosen.uniqueTiles).FirstOrDefault(seed => seed.Seed == chosen.seedId);

    private SeedInformation? FindStored((int, int) range, int constraint)
    {
        var minClearance = CurrentTargetGroupAttributes.MinClearancePercentage;
        return SeedData.GetSeedBasedOnPercentage(range, minClearance, _maxUniqueTilesAdjust, constraint)
            ?? (CurrentTargetGroupAttributes.AdjustMinClearance
                ? SeedData.GetSeedBasedOnPercentage(
                    range, minClearance - ClearanceAllowance, _maxUniqueTilesAdjust, constraint)
                : null);
    }
}
