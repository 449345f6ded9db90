/*
 * Holds the purchase fields that both schemas share. The event is named after the derived class,
 * in_app_purchase, and reflection finds these inherited properties together with its own.
 */
using System.ComponentModel.DataAnnotations;

namespace Pellar.BrindleEvents;

/// <summary>What both schemas tell of a purchase.</summary>
public abstract class PurchaseRecord : EventRecord
{
    [MaxLength(256)] public string? InAppPurchaseEventId { get; set => field = Accept(field, value); }
    [Required, MaxLength(10)] public string? LocalCurrency { get; set => field = Accept(field, value); }
    /// <summary>
    /// Text, so the caller formats it; PurchaseValue is the numeric field, and neither is derived
    /// from the other.
    /// </summary>
    [Required, MaxLength(50)] public string? LocalPrice { get; set => field = Accept(field, value); }
    [Required, MaxLength(256)] public string? ProductFamily { get; set => field = Accept(field, value); }
    [Required, MaxLength(256)] public string? ProductId { get; set => field = Accept(field, value); }
    [Required, MaxLength(256)] public string? ProductSubFamily { get; set => field = Accept(field, value); }
    public double? PurchaseValue { get; set => field = Accept(field, value); }
    /// <summary>
    /// The limit only triggers a warning: a receipt of 5001 characters is still sent uncut.
    /// </summary>
    [Required, MaxLength(5000)] public string? Receipt { get; set => field = Accept(field, value); }
    [MaxLength(2000)] public string? SignedReceipt { get; set => field = Accept(field, value); }
    [Required, MaxLength(256)] public string? StoreId { get; set => field = Accept(field, value); }
    [MaxLength(5000)] public string? TransactionId { get; set => field = Accept(field, value); }
}
