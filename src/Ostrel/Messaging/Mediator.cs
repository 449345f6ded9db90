using Engine;

namespace Ostrel;

/// <summary>Any message bus.</summary>
public interface IMediator;

/// <summary>The bus of one family of messages; <typeparamref name="TService"/> marks the family. A message reaches the
/// handlers of exactly its type before <see cref="Raise"/> returns, on the caller's thread.</summary>
public interface IMediator<TService> : IMediator
{
    /// <summary>A handler that subscribes twice is called twice.</summary>
    void Subscribe<T>(Action<T> handler) where T : TService;

    /// <summary>Takes the handler's latest subscription back.</summary>
    void Unsubscribe<T>(Action<T> handler) where T : TService;

    /// <summary>Subscribes every method of the interface that takes one message of this family, for good.</summary>
    void SubscribeFrom<TInterface>(TInterface instance) where TInterface : class;

    void Raise<T>(T message) where T : TService;
}

/// <param name="trackHistory">Keeps every message for as long as the app runs.</param>
public sealed class Mediator<TService>(bool trackHistory) : IMediator<TService>, IHistoryTracker<TService>
{
    private readonly OrderedDictionary<Type, List<Delegate>> subscribers = [];
    private readonly IHistoryTracker<TService> historyTracker =
        trackHistory ? new HistoryTracker<TService>() : new NullHistoryTracker<TService>();

    /// <summary>The handlers of each type of message that someone listens to.</summary>
    public IReadOnlyDictionary<Type, List<Delegate>> Subscribers => subscribers;

    public void Subscribe<T>(Action<T> handler) where T : TService => Subscribe(typeof(T), handler);

    public void Unsubscribe<T>(Action<T> handler) where T : TService
    {
        if (subscribers.TryGetValue(typeof(T), out var handlers) && handlers.LastIndexOf(handler) is >= 0 and var last)
        {
            handlers.RemoveAt(last);
            if (handlers.Count == 0)
            {
                subscribers.Remove(typeof(T));
            }
        }
    }

    public void SubscribeFrom<TInterface>(TInterface instance) where TInterface : class
    {
        if (!typeof(TInterface).IsInterface)
        {
            throw new ArgumentException(
                "Generic type must be an interface. Specify the interface as the generic parameter.");
        }
        foreach (var method in instance.GetType().GetInterfaceMap(typeof(TInterface)).TargetMethods)
        {
            if (method.GetParameters() is [{ ParameterType: var message }]
                && message.IsAssignableTo(typeof(TService)) && message != typeof(TService))
            {
                Subscribe(message, method.CreateDelegate(typeof(Action<>).MakeGenericType(message), instance));
            }
        }
    }

    public void Raise<T>(T message) where T : TService
    {
        if (subscribers.TryGetValue(typeof(T), out var handlers))
        {
            // A copy: a handler may subscribe others.
            foreach (var handler in handlers.ToArray())
            {
                Game.Current.Log.Guard((Action<T>)handler, message, $"A handler of {typeof(T).Name} failed");
            }
        }
        RecordMessage(message);
    }

    public void RecordMessage<T>(T message) where T : TService => historyTracker.RecordMessage(message);

    public IEnumerable<(Type Type, IReadOnlyList<TService> Messages)> GetCompleteHistory() =>
        historyTracker.GetCompleteHistory();

    private void Subscribe(Type message, Delegate handler)
    {
        if (!subscribers.TryGetValue(message, out var handlers))
        {
            subscribers[message] = handlers = [];
        }
        handlers.Add(handler);
    }
}

/// <summary>Remembers the messages of one family for as long as the app runs.</summary>
public interface IHistoryTracker<TService>
{
    void RecordMessage<T>(T message) where T : TService;

    /// <summary>The messages of each type, oldest first.</summary>
    IEnumerable<(Type Type, IReadOnlyList<TService> Messages)> GetCompleteHistory();
}

public sealed class HistoryTracker<TService> : IHistoryTracker<TService>
{
    private readonly OrderedDictionary<Type, List<TService>> history = [];

    public void RecordMessage<T>(T message) where T : TService
    {
        if (!history.TryGetValue(typeof(T), out var messages))
        {
            history[typeof(T)] = messages = [];
        }
        messages.Add(message);
    }

    public IEnumerable<(Type Type, IReadOnlyList<TService> Messages)> GetCompleteHistory() =>
        history.Select(entry => (entry.Key, (IReadOnlyList<TService>)entry.Value));
}

/// <summary>Remembers nothing.</summary>
public sealed class NullHistoryTracker<TService> : IHistoryTracker<TService>
{
    public void RecordMessage<T>(T message) where T : TService { }

    public IEnumerable<(Type Type, IReadOnlyList<TService> Messages)> GetCompleteHistory() => [];
}
