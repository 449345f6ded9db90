using Engine;

namespace Mahjong;

/// <summary>What a level's stars cost, by the size of its board.</summary>
[AssetPath("settings/score-thresholds.json")]
public sealed class ScoreThresholds : SingletonDataAsset<ScoreThresholds>, IJsonHooks
{
    /// <summary>The smallest boards first.</summary>
    public List<ScoreThreshold> thresholds = [];

    void IJsonHooks.OnAfterDeserialize()
    {
        ArgumentNullException.ThrowIfNull(thresholds);
        thresholds.ForEach(static threshold => ArgumentNullException.ThrowIfNull(threshold));
    }
}

public sealed class ScoreThreshold
{
    /// <summary>The largest board, in tiles, for which this holds.</summary>
    public int totalTiles;

    /// <summary>Percent of the level's maximum score.</summary>
    public float twoStarsPercentage;

    /// <inheritdoc cref="twoStarsPercentage"/>
    public float threeStarsPercentage;
}
