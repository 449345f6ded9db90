using Engine;

namespace Mahjong;

/// <summary>The screen that a reward offer belongs to.</summary>
public enum OfferType
{
    Booster,
    Streak,
    Journey,
}

/// <summary>The power-ups that a chest or a booster offers, and what happens when the player answers.</summary>
/// <param name="instant">Whether the reward comes without a claim.</param>
public record struct RewardOfferInfo(
    OfferType offerType, int undoOfferCount, int hintOfferCount, int shuffleOfferCount, Action? onClickClaim = null,
    Action? onClickClose = null, Action? onClosePanelUnclaimed = null, Action? onClosePanelClaimed = null,
    bool instant = false)
{
    public string? offerTitleKey { get; set; }
    public Sprite? offerIcon { get; set; }

    /// <summary>Index of the journey chest that it comes from.</summary>
    public int chestIndex { get; set; }

    /// <summary>What it holds, without the kinds of which it has none.</summary>
    public readonly IReadOnlyList<StoreRewardInfoData> Contents
    {
        get
        {
            var offer = this;
            return
            [
                .. RewardTypes.All.Select(kind => new StoreRewardInfoData(kind, offer.GetCount(kind)))
                    .Where(part => part.amount > 0),
            ];
        }
    }

    private readonly int GetCount(RewardType kind) => kind switch
    {
        RewardType.Undo => undoOfferCount,
        RewardType.Hint => hintOfferCount,
        RewardType.Shuffle => shuffleOfferCount,
    };
}
