using System.ComponentModel.DataAnnotations;

namespace Pellar.BrindleEvents;

/// <summary>An advertisement other than a rewarded video was paid for.</summary>
public sealed class Interstitial : EventRecord
{
    [MaxLength(50)] public string? Network { get; set => field = Accept(field, value); }
    [Required, MaxLength(50)] public string? Type { get; set => field = Accept(field, value); }
    public double? Value { get; set => field = Accept(field, value); }
}
