using System.Globalization;
using Engine;

namespace Mahjong;

/// <summary>How many power-ups of a kind are in a pack.</summary>
public sealed class StoreRewardInfoIcon : Component
{
    public Label amountOfRewardToGive = null!;

    public void Setup(int amount) =>
        amountOfRewardToGive.Text = string.Create(CultureInfo.InvariantCulture, $"×{amount}");
}
