namespace Ostrel;

/// <param name="trackHistory">Keeps every message for as long as the app runs.</param>
public sealed class Mediator<TService>(bool trackHistory) : IMediator<TService>
{
    private readonly OrderedDictionary<Type, List<Delegate>> subscribers = [];
    private readonly OrderedDictionary<Type, List<object>> history = [];

    /// <summary>The types of message that someone listens to.</summary>
    public IEnumerable<Type> SubscribedTypes => subscribers.Keys;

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
                ((Action<T>)handler)(message);
            }
        }
        if (trackHistory)
        {
            ListOf(history, typeof(T)).Add(message!);
        }
    }

    /// <summary>How many messages of this type the history holds.</summary>
    public int CountOf(Type message) => history.TryGetValue(message, out var messages) ? messages.Count : 0;

    private static List<TItem> ListOf<TItem>(OrderedDictionary<Type, List<TItem>> lists, Type type)
    {
        if (!lists.TryGetValue(type, out var list))
        {
            lists[type] = list = [];
        }
        return list;
    }

    private void Subscribe(Type message, Delegate handler) => ListOf(subscribers, message).Add(handler);
}
