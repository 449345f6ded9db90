namespace Ostrel;

/// <summary>Remembers the messages of one family for as long as the app runs.</summary>
public interface IHistoryTracker<TService>
{
    void RecordMessage<T>(T message) where T : TService;

    /// <summary>The messages of each type, oldest first.</summary>
    IEnumerable<(Type Type, IReadOnlyList<TService> Messages)> GetCompleteHistory();
}
