namespace Phone;

/// <summary>The stores that there are for apps.</summary>
public enum StoreKind
{
    GooglePlay,
    AppleAppStore,
    MacAppStore,
    Other,
}

public enum StoreProductType
{
    Consumable,
    NonConsumable,
    Subscription,
}

/// <summary>A product as the app registers it.</summary>
public sealed record ProductDefinition(string Id, StoreProductType Type);

/// <summary>Why the store does not open.</summary>
public enum StartFailureReason
{
    PurchasingUnavailable,
    NoProductsAvailable,
    AppNotKnown,
}

/// <summary>Why nothing was bought. The numbers are the store's.</summary>
public enum PurchaseFailureReason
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

public sealed record PurchaseFailure(PurchaseFailureReason Reason, string Message);
