/*
 * Builds the match_start event of the special schema; its fields are not carried over to Match, so
 * the caller sets the shared ones on both.
 */
using System.ComponentModel.DataAnnotations;

namespace Pellar.BrindleEvents.Special;

/// <summary>A level begins.</summary>
public sealed class MatchStart : EventRecord
{
    [Required, MaxLength(50)] public string? GameMode { get; set => field = Accept(field, value); }
    [MaxLength(50)] public string? GameType { get; set => field = Accept(field, value); }
    [Required] public int? LevelIndex { get; set => field = Accept(field, value); }
    /// <summary>
    /// Separate from LevelIndex: neither is derived from the other, and both must be set.
    /// </summary>
    [Required] public int? RealLevelIndex { get; set => field = Accept(field, value); }
    [Required, MaxLength(50)] public string? StartType { get; set => field = Accept(field, value); }
    [Required, MaxLength(50)] public string? Theme { get; set => field = Accept(field, value); }
}
