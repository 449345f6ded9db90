namespace Mahjong;

/// <summary>The three kinds of chests as they open.</summary>
internal sealed class ChestScenes : ScreenScenes
{
    public override IEnumerable<ScreenState> States =>
    [
        .. Enumerable.Range(1, 3).Select(tier => new ScreenState($"chest-{tier}", events => events.OpenBonusChestOffer(
            new RewardOfferInfo(OfferType.Journey, 2, 1, 1, instant: true) { chestIndex = tier - 1 }, events))),
    ];
}
