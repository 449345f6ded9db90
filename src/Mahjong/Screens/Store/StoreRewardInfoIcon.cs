using System.Globalization;
using Engine;

namespace Mahjong;

/// <summary>How many power-ups of a kind are in a pack.</summary>
public sealed class StoreRewardInfoIcon : Component
{
    public Label amountOfRewardToGive = null!;

    public int amount { get; private set; }

    public void Setup(int amount)
    {
        this.amount = amount;
        amountOfRewardToGive.Text = string.Create(CultureInfo.InvariantCulture, $"×{amount}");
    }
}
