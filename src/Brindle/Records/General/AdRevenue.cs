/*
 * Builds the ad_revenue event of the general schema, with nothing filled in by default.
 */
using System.ComponentModel.DataAnnotations;

namespace Pellar.BrindleEvents.General;

/// <summary>What an advertisement has earned.</summary>
public sealed class AdRevenue : EventRecord
{
    [Required, MaxLength(50)] public string? AdType { get; set => field = Accept(field, value); }
    [Required, MaxLength(10)] public string? LocalCurrency { get; set => field = Accept(field, value); }
    [Required, MaxLength(50)] public string? Mediation { get; set => field = Accept(field, value); }
    /// <summary>
    /// A JSON number here, while the special schema takes the same key as text. Zero is a value and
    /// is sent; only null is left out.
    /// </summary>
    [Required] public long? MicrosValue { get; set => field = Accept(field, value); }
    [MaxLength(50)] public string? Network { get; set => field = Accept(field, value); }
    [Required] public long? UserEngagementTimeMs { get; set => field = Accept(field, value); }
}
