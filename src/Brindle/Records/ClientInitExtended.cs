/*
 * Builds the client_init_extended event, which waits in the queue like ordinary events; nothing is
 * filled in, so the caller sets both fields.
 */
using System.ComponentModel.DataAnnotations;

namespace Pellar.BrindleEvents;

/// <summary>In which test group the player is.</summary>
public sealed class ClientInitExtended : EventRecord
{
    [Required, MaxLength(50)] public string? AbTest { get; set => field = Accept(field, value); }
    [Required, MaxLength(50)] public string? AbTestGroup { get; set => field = Accept(field, value); }
}
