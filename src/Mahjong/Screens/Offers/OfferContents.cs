using System.Globalization;
using Engine;

namespace Mahjong;

/// <summary>One place for each kind of power-up that a chest or a booster may hold.</summary>
public sealed record OfferContents(IReadOnlyList<OfferItem> Items)
{
    public static OfferContents Build(Func<RewardType, OfferItem> build) => new([.. RewardTypes.All.Select(build)]);

    /// <summary>Shows what an offer holds and hides the other places.</summary>
    /// <returns>The shown items, from left to right.</returns>
    public OfferItem[] Show(RewardOfferInfo offer)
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
public sealed record OfferItem(RewardType PowerUp, SceneObject Holder, Label Number)
{
    /// <summary>Fades it, on its way to the HUD.</summary>
    public CanvasGroup Group { get; } = Holder.Get<CanvasGroup>() ?? Holder.Add<CanvasGroup>();

    public void Show(int count)
    {
        Holder.SetActive(count > 0);
        Number.Text = string.Create(CultureInfo.InvariantCulture, $"×{count}");
    }
}
