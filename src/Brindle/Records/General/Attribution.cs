/*
 * Builds the attribution event from what the caller sets; a text over 256 characters is logged but
 * still sent whole.
 */
using System.ComponentModel.DataAnnotations;

namespace Pellar.BrindleEvents.General;

/// <summary>Which campaign has brought the player.</summary>
public sealed class Attribution : EventRecord
{
    /// <summary>
    /// Optional, so an empty string is dropped without a log entry, whereas Campaign and
    /// MediaSource log an error.
    /// </summary>
    [MaxLength(256)] public string? Adset { get; set => field = Accept(field, value); }
    [Required, MaxLength(256)] public string? Campaign { get; set => field = Accept(field, value); }
    [MaxLength(256)] public string? Keywords { get; set => field = Accept(field, value); }
    [Required, MaxLength(256)] public string? MediaSource { get; set => field = Accept(field, value); }
    [MaxLength(256)] public string? SiteId { get; set => field = Accept(field, value); }
}
