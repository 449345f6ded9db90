using System.Text.Json.Serialization;
using Engine;
using Mahjong;

namespace SeedTester;

/// <summary>Which levels are solved, and what their seeds are to be like.</summary>
[AssetPath("seeds/classifier.json")]
public sealed class ClassifierInputConfig : IAssetLoaded
{
    [JsonIgnore]
    public MainJourney mainJourney
    {
        get => field ??= Game.Current.Assets.Get<MainJourney>();
        set;
    }

    /// <summary>The asset that names the target group of each level.</summary>
    public string progressionCurveFile = "";

    /// <inheritdoc cref="TargetGroupAttributes.MinClearancePercentage"/>
    public int minClearanceOnLoss;

    /// <inheritdoc cref="TargetGroupAttributes.AdjustMinClearance"/>
    public bool shouldAdjustMinClearanceIfNotFound = true;

    /// <inheritdoc cref="TargetGroupAttributes.UniqueTilesConstraints"/>
    public int[] uniqueTilesAdjConstraints = [];

    public void OnLoaded()
    {
        if (uniqueTilesAdjConstraints.Length != Common.GroupPercentageRanges.Count)
        {
            throw new AssetException("uniqueTilesAdjConstraints needs a number for each group from 0 to 5");
        }
    }
}
