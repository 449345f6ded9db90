using System.ComponentModel.DataAnnotations;

namespace Pellar.BrindleEvents.General;

/// <summary>The player has bought something for money.</summary>
public sealed class InAppPurchase : PurchaseRecord
{
    [Required] public int? LevelIndex { get; set => field = Accept(field, value); }
}
