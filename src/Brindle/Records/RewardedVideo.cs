/*
 * Builds the rewarded_video event; no field is required, so even an empty record is sent, without
 * a warning.
 */
using System.ComponentModel.DataAnnotations;

namespace Pellar.BrindleEvents;

/// <summary>A rewarded video was paid for.</summary>
public sealed class RewardedVideo : EventRecord
{
    [MaxLength(50)] public string? Network { get; set => field = Accept(field, value); }
    [MaxLength(50)] public string? PlacementName { get; set => field = Accept(field, value); }
    public double? Value { get; set => field = Accept(field, value); }
}
