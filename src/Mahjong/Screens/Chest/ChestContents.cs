using System.Globalization;
using Engine;

namespace Mahjong;

/// <summary>One place for each kind of power-up that a chest may hold.</summary>
public sealed record ChestContents(ChestItem Undo, ChestItem Hint, ChestItem Shuffle)
{
    /// <summary>Shows what an offer holds and hides the other places.</summary>
    /// <returns>The shown items, from left to right.</returns>
    public ChestItem[] Show(RewardOfferInfo offer)
    {
        Undo.Show(offer.undoOfferCount);
        Hint.Show(offer.hintOfferCount);
        Shuffle.Show(offer.shuffleOfferCount);
        return new[] { Undo, Hint, Shuffle }.Where(item => item.Holder.IsActive).ToArray();
    }
}

/// <summary>A power-up, called by its key, with how many of it there are.</summary>
public sealed record ChestItem(string PowerUp, SceneObject Holder, Label Number)
{
    public void Show(int count)
    {
        Holder.SetActive(count > 0);
        Number.Text = string.Create(CultureInfo.InvariantCulture, $"×{count}");
    }
}
