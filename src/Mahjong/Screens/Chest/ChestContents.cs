using System.Globalization;
using Engine;

namespace Mahjong;

/// <summary>One place for each kind of power-up that a chest may hold.</summary>
public sealed record ChestContents(IReadOnlyList<ChestItem> Items)
{
    /// <summary>Shows what an offer holds and hides the other places.</summary>
    /// <returns>The shown items, from left to right.</returns>
    public ChestItem[] Show(RewardOfferInfo offer)
    {
        var amounts = offer.Contents.ToDictionary(part => part.rewardType, part => part.amount);
        foreach (var item in Items)
        {
            item.Show(amounts.GetValueOrDefault(item.PowerUp));
        }
        return [.. Items.Where(item => item.Holder.IsActive)];
    }
}

/// <summary>A power-up with how many of it there are.</summary>
public sealed record ChestItem(RewardType PowerUp, SceneObject Holder, Label Number)
{
    public void Show(int count)
    {
        Holder.SetActive(count > 0);
        Number.Text = string.Create(CultureInfo.InvariantCulture, $"×{count}");
    }
}
