using Engine;

namespace Mahjong;

/// <summary>How many power-ups players begin with and find.</summary>
[AssetPath("settings/power-ups.json")]
public sealed class PowerUpAmounts : SingletonDataAsset<PowerUpAmounts>, IAssetLoaded
{
    /// <summary>Of each kind.</summary>
    public required int ownedAtStart;

    /// <summary>What a chest can hold, each as likely as the others: amounts for the three kinds, which are drawn
    /// too.</summary>
    public required int[][] chests;

    void IAssetLoaded.OnLoaded()
    {
        ArgumentOutOfRangeException.ThrowIfNegative(ownedAtStart);
        if (chests.Length == 0 || !chests.All(amounts => amounts is [>= 0, >= 0, >= 0] && amounts.Any(amount => amount > 0)))
        {
            throw new InvalidDataException("Each row of chests holds three amounts, at least one of them above 0");
        }
    }
}
