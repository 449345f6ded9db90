/*
 * Translates messages that both schemas share into the publisher's records and queues them.
 * Constructing a subclass first sets up the business layer with the keys and the device id; after
 * that each handler copies its message into a new record. Purchases are only half done here: the
 * subclass supplies the record, and Queue fills in the shared fields.
 */
using Pellar;
using Pellar.BrindleEvents;
using Phone;

namespace Ostrel;

/// <summary>What both schemas tell in the same words.</summary>
public abstract class ABrindleAdapter : IBrindleAdapter
{
    protected ABrindleAdapter(IBrindleBusinessLayerDelegate layerDelegate, string apiKey, string hmacKey) =>
        BrindleBusinessLayer.Instance.Setup(
            new EnvironmentProperties(apiKey, hmacKey), layerDelegate, Device.Current.Identity.DeviceId);

    public void HandleClientInitExtended(BrindleGeneralClientInitExtended message) =>
        new ClientInitExtended { AbTest = message.AbTestName, AbTestGroup = message.AbTestGroup }.Queue();

    public void HandleRewardedVideo(BrindleGeneralRewardedVideo message) => new RewardedVideo
    {
        PlacementName = message.PlacementName,
        Network = message.Network,
        Value = message.Value,
    }.Queue();

    public void HandleInterstitial(BrindleGeneralInterstitial message) =>
        new Interstitial { Type = message.Type, Network = message.Network, Value = message.Value }.Queue();

    protected static void Queue(PurchaseRecord record, BrindleGeneralInAppPurchase purchase)
    {
        record.PurchaseValue = purchase.PurchaseValue;
        record.ProductId = purchase.ProductId;
        record.ProductSubFamily = purchase.ProductSubFamily;
        record.ProductFamily = purchase.ProductFamily;
        record.StoreId = purchase.StoreId;
        record.LocalCurrency = purchase.LocalCurrency;
        record.LocalPrice = purchase.LocalPrice;
        record.Receipt = purchase.Receipt;
        record.InAppPurchaseEventId = purchase.InAppPurchaseEventId;
        record.SignedReceipt = purchase.SignedReceipt;
        // Comes last, so the shared fields are in place; fields of the subclass's own must be set
        // before it passes the record in.
        record.Queue();
    }
}
