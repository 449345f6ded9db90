using Engine;

namespace Ostrel;

/// <summary>
/// The log of all that a player has ever bought, and the purchases whose contents the game has yet to give him.
/// <para>The store tells of a purchase until it hears that the player has got it, and it hears that only after one
/// write to the disk has kept everything that the listeners of <see cref="IMarket.OnPurchasedProductSuccess"/> have
/// changed. A purchase that is in the log is never told again. A module that gives something for a purchase subscribes to
/// that event and there calls <see cref="GiveOnce"/>. Right after subscribing he does the same with the
/// <see cref="WaitingPurchases"/>: they came while he was not there yet.</para>
/// </summary>
public sealed class MarketMementoHolder
{
    public const string LifetimePurchasesKey = "LifetimePurchasesMementos";

    private const string WaitingPurchasesKey = "WaitingPurchases";

    private readonly List<Purchase> waiting = DataCache.LoadDataOrNone<List<Purchase>>(WaitingPurchasesKey) ?? [];

    public MarketMementoHolder()
    {
        var market = MarketManager.Instance!.Market;
        market.OnPurchasedProductSuccess += CapturePurchase;
        market.OnRestoreProductsSuccess += CaptureRestores;
    }

    /// <summary>Each transaction once, the oldest first, with the local time at which it came.</summary>
    public List<(Purchase, DateTime)> LifetimePurchases { get; } =
        DataCache.LoadDataOrNone<List<(Purchase, DateTime)>>(LifetimePurchasesKey) ?? [];

    /// <summary>Purchases that <see cref="GiveOnce"/> has not seen, the oldest first.</summary>
    public List<Purchase> WaitingPurchases => [.. waiting];

    public bool Knows(Purchase purchase) =>
        LifetimePurchases.Exists(entry => entry.Item1.TransactionId == purchase.TransactionId);

    /// <summary>Gives the player what he has paid for, unless he has got it. What <paramref name="give"/> changes
    /// reaches the disk together with the note that it was given. When it fails, the purchase goes on
    /// waiting. Whatever only tells of it belongs behind this call.</summary>
    /// <returns>Whether it was given now.</returns>
    public bool GiveOnce(Purchase purchase, Action give)
    {
        if (!waiting.Exists(IsSame))
        {
            return false;
        }
        Game.Current.Preferences.ChangeTogether(() =>
        {
            give();
            waiting.RemoveAll(IsSame);
            DataCache.SaveData(WaitingPurchasesKey, waiting, storeId: true);
        });
        return true;

        bool IsSame(Purchase known) => known.TransactionId == purchase.TransactionId;
    }

    public void CapturePurchase(Purchase purchase)
    {
        if (!Knows(purchase))
        {
            waiting.Add(purchase);
            DataCache.SaveData(WaitingPurchasesKey, waiting, storeId: true);
            StoreMementos(LifetimePurchases, purchase);
        }
    }

    /// <summary>What is restored has been given before, or is given by those who hear of the restore.</summary>
    public void CaptureRestores(IReadOnlyList<Purchase> purchases) => StoreMementos(LifetimePurchases, purchases);

    private static void StoreMementos(List<(Purchase, DateTime)> mementos, Purchase purchase) =>
        StoreMementos(mementos, [purchase]);

    private static void StoreMementos(List<(Purchase, DateTime)> mementos, IReadOnlyList<Purchase> purchases)
    {
        foreach (var purchase in purchases)
        {
            if (!mementos.Exists(entry => entry.Item1.TransactionId == purchase.TransactionId))
            {
                mementos.Add((purchase, Game.Current.Clock.GetLocalNow().DateTime));
            }
        }
        DataCache.SaveData(LifetimePurchasesKey, mementos, storeId: true);
    }
}
