/*
 * Builds the match event of the general schema, for which the caller supplies all four fields.
 */
using System.ComponentModel.DataAnnotations;

namespace Pellar.BrindleEvents.General;

/// <summary>A round is over.</summary>
public sealed class Match : EventRecord
{
    [Required, MaxLength(50)] public string? GameMode { get; set => field = Accept(field, value); }
    [Required] public int? LevelIndex { get; set => field = Accept(field, value); }
    /// <summary>
    /// A score of 0 is sent; only an unset one is logged as missing.
    /// </summary>
    [Required] public int? Score { get; set => field = Accept(field, value); }
    [Required] public long? UserEngagementTimeMs { get; set => field = Accept(field, value); }
}
