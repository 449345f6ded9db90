using Engine;

namespace Mahjong;

/// <summary>How many power-ups players begin with and find.</summary>
[AssetPath("settings/power-ups.json")]
public sealed class PowerUpAmounts : SingletonDataAsset<PowerUpAmounts>
{
    /// <summary>Of each kind.</summary>
    public required int ownedAtStart;

    /// <summary>What a chest can hold, each as likely as the others: amounts for the three kinds, which are drawn
    /// too.</summary>
    public required int[][] chests;
}
