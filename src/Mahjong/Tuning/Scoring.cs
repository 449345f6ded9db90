using Engine;

namespace Mahjong;

/// <summary>What matches bring.</summary>
[AssetPath("settings/score.json")]
public sealed class Scoring : SingletonDataAsset<Scoring>, IAssetLoaded
{
    public required int pointsOfMatch;

    /// <summary>Each match of a combo brings more than the one before, up to this one.</summary>
    public required int longestCombo;

    /// <param name="match">Which one of its combo it is, from 1.</param>
    public int PointsOf(int match) => Math.Min(match, longestCombo) * pointsOfMatch;

    void IAssetLoaded.OnLoaded()
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(pointsOfMatch);
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(longestCombo);
    }
}
