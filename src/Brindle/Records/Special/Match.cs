/*
 * Builds the match event of the special schema, which the caller fills completely before queueing
 * it.
 */
using System.ComponentModel.DataAnnotations;

namespace Pellar.BrindleEvents.Special;

/// <summary>A level is won.</summary>
public sealed class Match : EventRecord
{
    [Required] public int? Duration { get; set => field = Accept(field, value); }
    /// <summary>
    /// A count that was not used must be set to 0, or it is logged as missing and left out. Count
    /// elsewhere and assign once: incrementing an unset property leaves it null, and each later
    /// change logs a warning.
    /// </summary>
    [Required] public int? ExtraSpaceUseCount { get; set => field = Accept(field, value); }
    [Required, MaxLength(50)] public string? GameMode { get; set => field = Accept(field, value); }
    [MaxLength(50)] public string? GameType { get; set => field = Accept(field, value); }
    [Required] public int? HintUseCount { get; set => field = Accept(field, value); }
    [Required] public int? LevelIndex { get; set => field = Accept(field, value); }
    /// <summary>
    /// Optional here but required in MatchStart, so leaving it out brings no warning.
    /// </summary>
    public int? RealLevelIndex { get; set => field = Accept(field, value); }
    [Required] public int? ReviveUseCount { get; set => field = Accept(field, value); }
    [Required] public int? Score { get; set => field = Accept(field, value); }
    [Required] public int? ShuffleUseCount { get; set => field = Accept(field, value); }
    [Required] public int? StarsCollected { get; set => field = Accept(field, value); }
    [Required, MaxLength(50)] public string? Theme { get; set => field = Accept(field, value); }
    [Required] public int? UndoUseCount { get; set => field = Accept(field, value); }
}
