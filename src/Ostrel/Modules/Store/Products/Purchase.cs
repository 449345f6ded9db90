using Phone;

namespace Ostrel;

/// <summary>One completed purchase, as the store has reported it.</summary>
/// <param name="EventId">The transaction.</param>
/// <param name="LocalPrice">In the currency that the player has paid with.</param>
/// <param name="ProductId">The product's id in the store.</param>
/// <param name="StoreId">The transaction.</param>
/// <param name="LocalCurrency">Three letters.</param>
/// <param name="Receipt">Proves the purchase to others.</param>
/// <param name="SignedReceipt">The same receipt.</param>
/// <param name="TransactionId">The transaction.</param>
public readonly record struct Purchase(
    string EventId, decimal LocalPrice, string ProductId, string StoreId, string LocalCurrency, string Receipt,
    string SignedReceipt, string TransactionId)
{
    public static Purchase From(StoreProduct product) => new(
        EventId: product.TransactionId, product.Price, product.StoreSpecificId, StoreId: product.TransactionId,
        product.CurrencyCode, product.Receipt, SignedReceipt: product.Receipt, product.TransactionId);
}

/// <summary>Why nothing was bought. The numbers are the store's.</summary>
public enum PurchaseFailReason
{
    PurchasingUnavailable = 0,
    ExistingPurchasePending = 1,
    ProductUnavailable = 2,
    SignatureInvalid = 3,
    UserCancelled = 4,
    PaymentDeclined = 5,
    DuplicateTransaction = 6,
    Unknown = 7,
}

public static class PurchaseFailureReasonExtensions
{
    public static PurchaseFailReason ToKtPurchaseFailReason(this PurchaseFailureReason reason) =>
        Enum.IsDefined((PurchaseFailReason)reason) ? (PurchaseFailReason)reason : PurchaseFailReason.Unknown;
}
