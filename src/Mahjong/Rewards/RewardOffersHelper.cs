/*
 * Picks one of the configured chests at random, shuffles its counts and deals the first three to
 * undo, hint and shuffle.
 */
using Engine;

namespace Mahjong;

public static class RewardOffersHelper
{
    /// <summary>Draws what an offer holds.</summary>
    public static RewardOfferInfo GetOffers(OfferType offerType)
    {
        var chests = PowerUpAmounts.Get.chests;
        // Copies the counts, since shuffling the chest's own array would change the settings for
        // later draws.
        int[] counts = [.. chests[Game.Current.Random.Next(chests.Length)]];
        counts.Shuffle(1);
        return new RewardOfferInfo(offerType, counts[0], counts[1], counts[2]);
    }
}
