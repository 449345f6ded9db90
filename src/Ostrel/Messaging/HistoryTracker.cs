/*
 * Keeps recorded messages in memory, grouped by type, or discards them in the null variant, which
 * serves the same interface.
 */
namespace Ostrel;

public sealed class HistoryTracker<TService> : IHistoryTracker<TService>
{
    private readonly OrderedDictionary<Type, List<TService>> history = [];

    public void RecordMessage<T>(T message) where T : TService
    {
        // The key is the compile-time T, not the message's runtime type: a message passed as a
        // base type is filed under that base.
        if (!history.TryGetValue(typeof(T), out var messages))
        {
            history[typeof(T)] = messages = [];
        }
        messages.Add(message);
    }

    /// <summary>
    /// Types come in the order first recorded; order between messages of different types is lost.
    /// The lists are the live ones, so later records show up in them.
    /// </summary>
    public IEnumerable<(Type Type, IReadOnlyList<TService> Messages)> GetCompleteHistory() =>
        history.Select(entry => (entry.Key, (IReadOnlyList<TService>)entry.Value));
}

/// <summary>Remembers nothing.</summary>
public sealed class NullHistoryTracker<TService> : IHistoryTracker<TService>
{
    public void RecordMessage<T>(T message) where T : TService { }

    public IEnumerable<(Type Type, IReadOnlyList<TService> Messages)> GetCompleteHistory() => [];
}
