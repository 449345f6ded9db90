/*
 * Builds the match_start event of the general schema; a field left unset is logged and omitted,
 * and the rest is sent.
 */
using System.ComponentModel.DataAnnotations;

namespace Pellar.BrindleEvents.General;

/// <summary>A round begins.</summary>
public sealed class MatchStart : EventRecord
{
    [Required, MaxLength(50)] public string? GameMode { get; set => field = Accept(field, value); }
    [Required] public int? LevelIndex { get; set => field = Accept(field, value); }
    [Required] public long? UserEngagementTimeMs { get; set => field = Accept(field, value); }
}
