namespace Pellar.BrindleEvents.Special;

/// <summary>The player has bought something for money.</summary>
public sealed class InAppPurchase : PurchaseRecord;
