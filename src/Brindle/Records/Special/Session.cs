using System.ComponentModel.DataAnnotations;

namespace Pellar.BrindleEvents.Special;

/// <summary>The app was in the foreground for so many seconds.</summary>
public sealed class Session : EventRecord
{
    [Required] public long? SessionLength { get; set => field = Accept(field, value); }
}
