using Engine;
using Kit;

namespace Mahjong;

/// <summary>The chests of a month, from the first to the greatest.</summary>
public static class Chests
{
    private const int Tiers = 3;

    /// <param name="chest">Its index in the month; those beyond the greatest look like it.</param>
    /// <param name="isOpen">Whether the player has emptied it.</param>
    public static Sprite GetSprite(int chest, bool isOpen) =>
        Look.Sprite($"chest-{GetTier(chest)}{(isOpen ? "-open" : "")}");

    /// <summary>What a chest of the month holds. It opens by itself.</summary>
    public static RewardOfferInfo GetOffer(int chest) => RewardOffersHelper.GetOffers(OfferType.Journey) with
    {
        offerIcon = GetSprite(chest, isOpen: false),
        chestIndex = chest,
        instant = true,
    };

    /// <summary>How great a chest is, from 1 on.</summary>
    public static int GetTier(int chest) => Math.Min(chest + 1, Tiers);
}
