using Engine;

namespace Pellar;

/// <summary>Carries news by name between parts that do not know each other. Any thread may use it; the subscribers are
/// called on the thread that publishes.</summary>
public sealed class EventDispatcher
{
    private static readonly AppValue<EventDispatcher> Hub = new(() => new EventDispatcher());

    private readonly Lock gate = new();
    private readonly Dictionary<string, OrderedDictionary<object, Action<string, object?[]>>> subscribers = [];

    private EventDispatcher()
    {
    }

    public static EventDispatcher GlobalInstance => Hub.Value;

    /// <param name="eventName">What to hear of.</param>
    /// <param name="callback">Takes the name and what was published with it, in place of an earlier callback of this
    /// subscriber.</param>
    /// <param name="subscriber">Whom it belongs to.</param>
    public void AddSubscriber(string eventName, Action<string, object?[]> callback, object subscriber)
    {
        lock (gate)
        {
            if (!subscribers.TryGetValue(eventName, out var callbacks))
            {
                subscribers[eventName] = callbacks = new(ReferenceEqualityComparer.Instance);
            }
            callbacks[subscriber] = callback;
        }
    }

    public void RemoveSubscriber(object subscriber)
    {
        lock (gate)
        {
            foreach (var callbacks in subscribers.Values)
            {
                callbacks.Remove(subscriber);
            }
        }
    }

    public void Publish(string eventName, params object?[] arguments)
    {
        Action<string, object?[]>[] callbacks;
        lock (gate)
        {
            callbacks = subscribers.TryGetValue(eventName, out var found) ? [.. found.Values] : [];
        }
        foreach (var callback in callbacks)
        {
            Game.Current.Log.Guard(() => callback(eventName, arguments), $"A subscriber of {eventName} failed");
        }
    }
}
