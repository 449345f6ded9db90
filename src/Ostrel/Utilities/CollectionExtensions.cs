using System.Diagnostics.CodeAnalysis;

namespace Ostrel;

public static class CollectionExtensions
{
    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this IEnumerable<T>? sequence) =>
        sequence is null || !sequence.Any();

    /// <summary>What a list from outside holds: nothing when it is missing.</summary>
    public static List<T> WithoutGaps<T>(this IEnumerable<T?>? list) where T : class => [.. (list ?? []).OfType<T>()];
}
