using Engine;

namespace Mahjong;

public static class RewardOffersHelper
{
    /// <summary>Draws what an offer holds: one power-up of each kind, two of different kinds, or two of one
    /// kind.</summary>
    public static RewardOfferInfo GetOffers(OfferType offerType)
    {
        int[] counts = Game.Current.Random.Next(3) switch
        {
            0 => [2, 0, 0],
            1 => [1, 1, 0],
            _ => [1, 1, 1],
        };
        counts.Shuffle(1);
        return new RewardOfferInfo(offerType, counts[0], counts[1], counts[2]);
    }
}
