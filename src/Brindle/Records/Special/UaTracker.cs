/*
 * Builds the ua_tracker event; only Network is required, so a missing Campaign is left out without
 * a warning.
 */
using System.ComponentModel.DataAnnotations;

namespace Pellar.BrindleEvents.Special;

/// <summary>Which campaign has brought the player.</summary>
public sealed class UaTracker : EventRecord
{
    [MaxLength(256)] public string? Campaign { get; set => field = Accept(field, value); }
    [Required, MaxLength(256)] public string? Network { get; set => field = Accept(field, value); }
}
