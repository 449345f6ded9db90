/*
 * Carries a purchase from the question to the listener's answer and keeps the receipts on the
 * products in step with the account. Purchase either fails at once or shows a PurchaseDialog,
 * whose answer Decide turns into a failure or, once the account has stored the payment, into a
 * delivery. The listener hears of both through PurchasingService.Answer, in a later frame. A
 * transaction stays unfinished until ProcessPurchase returns true; PurchasingService calls
 * DeliverUnfinished after OnInitialized, so that such purchases are told again at the next start.
 */
namespace Phone;

/// <summary>Sells the app's products.</summary>
public sealed class StoreController
{
    private readonly IPurchasingListener listener;
    private readonly PurchaseAccount account;

    internal StoreController(
        IPurchasingListener listener, PurchaseAccount account, IReadOnlyList<StoreProduct> products)
    {
        (this.listener, this.account, Products) = (listener, account, products);
        // Reads Products, so it comes after the assignment, and it comes before the loop so that
        // an ended subscription gets no receipt there.
        EndSubscriptions();
        foreach (var product in products)
        {
            if (account.Find(product) is { } transaction)
            {
                ShowReceipt(product, transaction);
            }
        }
    }

    /// <summary>All registered products, in the order of their registration.</summary>
    public IReadOnlyList<StoreProduct> Products { get; }

    internal PurchaseFailureReason? LastErrorCode { get; private set; }

    internal PurchaseFailure? LastFailure { get; private set; }

    private static Device Phone => Device.Current;

    private static PurchasingSettings Settings => Phone.Settings.Purchasing;

    public StoreProduct? Find(string id) => Products.FirstOrDefault(product => product.Id == id);

    /// <summary>Asks the player whether he wants to buy this. The listener hears once how it ended.</summary>
    public void Purchase(StoreProduct product)
    {
        Phone.Calls.Add(nameof(StoreController), nameof(Purchase), product.Id);
        // The setting can change while the app runs. A subscription that has ended loses its
        // receipt here, so FindRefusal does not take it for a duplicate and it can be bought
        // again.
        EndSubscriptions();
        if (FindRefusal(product) is { } reason)
        {
            Fail(product, reason);
        }
        else
        {
            Phone.Screen.Show(new PurchaseDialog(product, wantsIt => Decide(product, wantsIt)));
        }
    }

    /// <summary>The player's account forgets all that was ever bought with it, as if by a refund.</summary>
    public void ForgetPurchases()
    {
        Phone.Calls.Add(nameof(StoreController), nameof(ForgetPurchases));
        account.Clear();
        foreach (var product in Products)
        {
            product.Receipt = "";
        }
    }

    /// <summary>Tells once more of what the player has paid for and not got.</summary>
    internal void DeliverUnfinished()
    {
        // The copy keeps the loop apart from the account's live list, from which finished
        // consumables are removed.
        foreach (var transaction in account.Transactions.Where(transaction => !transaction.IsFinished).ToArray())
        {
            DeliverSoon(transaction);
        }
    }

    /// <summary>Tells of all that the player owns, and then how it went.</summary>
    internal void Restore(Action<bool, string> completed) => PurchasingService.Answer(() =>
    {
        EndSubscriptions();
        if (!Phone.Settings.Network.IsOnline || Settings.RefusesRestore)
        {
            completed(false, Settings.FailureMessage);
            return;
        }
        // Consumables are left out, as they are not owned for good. Finished transactions are
        // included, so the listener hears again of what it has already handed over.
        foreach (var product in Products.Where(product => product.Type != StoreProductType.Consumable))
        {
            if (account.Find(product) is { } transaction)
            {
                Deliver(product, transaction);
            }
        }
        completed(true, "");
    });

    /// <summary>
    /// The first reason that fits wins, so the order matters: offline, a product already owned
    /// gives PurchasingUnavailable and not DuplicateTransaction. A failure from the settings comes
    /// before all real checks. A consumable may be bought again even while it still has a receipt.
    /// </summary>
    private PurchaseFailureReason? FindRefusal(StoreProduct product) =>
        Settings.PurchaseFailure is { } played ? played
        : !Phone.Settings.Network.IsOnline ? PurchaseFailureReason.PurchasingUnavailable
        : Phone.Screen.Shows<PurchaseDialog>() ? PurchaseFailureReason.ExistingPurchasePending
        : !product.IsAvailable ? PurchaseFailureReason.ProductUnavailable
        : product.Type != StoreProductType.Consumable && product.HasReceipt ? PurchaseFailureReason.DuplicateTransaction
        : null;

    /// <summary>
    /// The network is checked a second time because it may have gone while the dialog was open. The
    /// player is thanked only after the account has stored the payment; when Add returns none,
    /// nothing was paid and the purchase ends as Unknown.
    /// </summary>
    private void Decide(StoreProduct product, bool wantsIt)
    {
        if (!wantsIt)
        {
            Fail(product, PurchaseFailureReason.UserCancelled);
        }
        else if (!Phone.Settings.Network.IsOnline)
        {
            Fail(product, PurchaseFailureReason.PurchasingUnavailable);
        }
        else if (account.Add(product) is { } transaction)
        {
            PurchaseNotice.Thank(product);
            DeliverSoon(transaction);
        }
        else
        {
            Fail(product, PurchaseFailureReason.Unknown);
        }
    }

    private void Fail(StoreProduct product, PurchaseFailureReason reason)
    {
        // A player who owns it has paid for it before, so there is a purchase to speak of.
        if (reason == PurchaseFailureReason.DuplicateTransaction
            && (account.Find(product) ?? account.Add(product)) is { } transaction)
        {
            // The settings can play DuplicateTransaction for a product that the account does not
            // hold. The transaction added for it is not delivered here; it stays unfinished until
            // a later delivery.
            ShowReceipt(product, transaction);
        }
        PurchaseNotice.Explain(product, reason);
        PurchasingService.Answer(() =>
        {
            // Both values are set before the listener is called, so that it can read them through
            // StoreExtensions. Without a text LastFailure becomes none, so it does not keep the
            // message of an older failure.
            LastErrorCode = reason;
            LastFailure = Settings.FailureMessage is { Length: > 0 } text ? new PurchaseFailure(reason, text) : null;
            if (LastFailure is not null)
            {
                listener.OnPurchaseFailed(product, LastFailure);
            }
            else
            {
                listener.OnPurchaseFailed(product, reason);
            }
        });
    }

    private void DeliverSoon(PurchaseAccount.Transaction transaction) => PurchasingService.Answer(() =>
    {
        // Checked when the answer runs, because a restore may have finished the transaction in the
        // meantime. One whose product is not registered in this run is left unfinished in the
        // account.
        if (!transaction.IsFinished && Find(transaction.ProductId) is { } product)
        {
            Deliver(product, transaction);
        }
    });

    private void Deliver(StoreProduct product, PurchaseAccount.Transaction transaction)
    {
        // The receipt must be there before ProcessPurchase, which gets the product and may read
        // it.
        ShowReceipt(product, transaction);
        // On false the transaction stays unfinished and the receipt stays on the product, even for
        // a consumable.
        if (!listener.ProcessPurchase(product))
        {
            return;
        }
        var isConsumable = product.Type == StoreProductType.Consumable;
        // Restore also passes finished transactions, which need no second write to the disk.
        if (!transaction.IsFinished)
        {
            account.Finish(transaction, isConsumable);
        }
        if (isConsumable)
        {
            product.Receipt = "";
        }
    }

    private void EndSubscriptions()
    {
        if (!Settings.EndsSubscriptions)
        {
            return;
        }
        foreach (var product in Products.Where(product => product.Type == StoreProductType.Subscription))
        {
            // A subscription that was paid for but not yet handed over stays, so that the player
            // still gets it.
            if (account.Find(product) is { IsFinished: true } transaction)
            {
                account.Remove(transaction);
                product.Receipt = "";
            }
        }
    }

    private static void ShowReceipt(StoreProduct product, PurchaseAccount.Transaction transaction) =>
        (product.TransactionId, product.Receipt) = (transaction.Id, $"Simulated receipt {transaction.Id}");
}
