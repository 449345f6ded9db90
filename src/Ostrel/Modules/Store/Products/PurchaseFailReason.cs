/*
 * Carries the plugin's failure reasons over to the app's own by number, not by name, so the values
 * here must stay equal to the plugin's; undefined numbers become Unknown.
 */
using Phone;

namespace Ostrel;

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
