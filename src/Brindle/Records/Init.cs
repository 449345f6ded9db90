/*
 * Builds the init event, which skips the queue once the user id is known.
 */
using System.ComponentModel.DataAnnotations;

namespace Pellar.BrindleEvents;

/// <summary>A session begins.</summary>
public sealed class Init : EventRecord
{
    [MaxLength(10)] public string? Country { get; set => field = Accept(field, value); }
    [Required] public string? Platform { get; set => field = Accept(field, value); }

    protected override Task FillIn()
    {
        // Country gets no default: it is sent only when the caller sets it.
        Platform ??= BrindleDefaults.Platform;
        return Task.CompletedTask;
    }
}
