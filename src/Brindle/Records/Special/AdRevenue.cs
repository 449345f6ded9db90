/*
 * Builds the ad_revenue event of the special schema, where Network is required.
 */
using System.ComponentModel.DataAnnotations;

namespace Pellar.BrindleEvents.Special;

/// <summary>What an advertisement has earned.</summary>
public sealed class AdRevenue : EventRecord
{
    [Required, MaxLength(50)] public string? AdType { get; set => field = Accept(field, value); }
    [Required, MaxLength(10)] public string? LocalCurrency { get; set => field = Accept(field, value); }
    /// <summary>
    /// Text with a length limit, unlike the number in the general schema, so the caller must
    /// convert it.
    /// </summary>
    [Required, MaxLength(50)] public string? MicrosValue { get; set => field = Accept(field, value); }
    [Required, MaxLength(50)] public string? Network { get; set => field = Accept(field, value); }
}
