namespace Ostrel;

/// <summary>An advertisement was paid for.</summary>
/// <param name="MicrosValue">In millionths of the currency.</param>
public readonly record struct BrindleGeneralAdRevenue(
    string AdType, string LocalCurrency, long MicrosValue, string Network, string Mediation, long UserEngagementTimeMs)
    : IBrindleEvent;

/// <summary>The test group of the player is known.</summary>
public readonly record struct BrindleGeneralClientInitExtended(string AbTestName, string AbTestGroup) : IBrindleEvent;

public readonly record struct BrindleGeneralInAppPurchase(
    string InAppPurchaseEventId, string LocalCurrency, string LocalPrice, string ProductFamily, string ProductId,
    string ProductSubFamily, double PurchaseValue, string Receipt, string StoreId, string SignedReceipt,
    string TransactionId) : IBrindleEvent;

/// <summary>A round is over.</summary>
public readonly record struct BrindleGeneralMatchEnd(string GameMode, int Score, long UserEngagementTimeMs)
    : IBrindleEvent;

/// <summary>A round begins.</summary>
public readonly record struct BrindleGeneralMatchStart(string GameMode, long UserEngagementTimeMs) : IBrindleEvent;

/// <summary>An advertisement other than a rewarded video was paid for.</summary>
/// <param name="Value">In thousandths of the currency.</param>
public readonly record struct BrindleGeneralInterstitial(string Type, string Network, double Value) : IBrindleEvent;

/// <param name="Value">In thousandths of the currency.</param>
public readonly record struct BrindleGeneralRewardedVideo(string PlacementName, string Network, double Value)
    : IBrindleEvent;

/// <summary>It is known which campaign brought the player.</summary>
public readonly record struct BrindleGeneralAttribution(string Network, string Campaign) : IBrindleEvent;
