using System.Text;
using Engine;

namespace Ostrel;

/// <summary>Holds the one bus of each family of messages.</summary>
public static class MediatorLocator
{
    private static readonly AppValue<Messaging.ServiceLocator<IMediator>> Buses =
        new(() => new Messaging.ServiceLocator<IMediator>());

    public static Messaging.ServiceLocator<IMediator> Locator => Buses.Value;

    /// <summary>Start hook: makes the bus of the library's own messages.</summary>
    public static void RegisterCoreMediator() => TryRegister<ICoreEvent>(throwIfExists: false, trackHistory: false);

    public static bool TryRegister<T>(bool throwIfExists, bool trackHistory) =>
        Locator.TryRegister(new Mediator<T>(trackHistory), throwIfExists);

    public static IMediator<T> ResolveOrRegister<T>(bool trackHistory)
    {
        if (Resolve<T>() is null)
        {
            TryRegister<T>(throwIfExists: true, trackHistory);
        }
        return Resolve<T>()!;
    }

    public static IMediator<T>? Resolve<T>() => Locator.Resolve<Mediator<T>>();
}

/// <summary>Tells developers which messages of a bus have been raised. A bus without a history shows none.</summary>
public sealed class MediatorEventCallTracker<TService>(Mediator<TService> mediator)
{
    private readonly StringBuilder text = new();

    /// <summary>How often each type of message that has subscribers was raised.</summary>
    public OrderedDictionary<Type, int> GetUpdatedData()
    {
        var counts = new OrderedDictionary<Type, int>(
            mediator.Subscribers.Keys.Select(type => KeyValuePair.Create(type, 0)));
        foreach (var (type, messages) in mediator.GetCompleteHistory().Where(entry => counts.ContainsKey(entry.Type)))
        {
            counts[type] = messages.Count;
        }
        return counts;
    }

    public string GetAllMethods()
    {
        text.Clear();
        foreach (var (type, count) in GetUpdatedData())
        {
            var color = count > 0 ? "green" : "red";
            var name = type.Name.Replace("Brindle", "");
            text.Append($"<color={color}>Event: {name} - Called: {count} time(s)</color>\n");
        }
        return text.ToString();
    }

    public override string ToString() => GetAllMethods();
}

/// <summary>Holds a call counter for each bus that is registered after <see cref="SetupMediatorTrackers"/>.</summary>
public static class MediatorLocatorDebugger
{
    private static readonly AppValue<Messaging.ServiceLocator<object>> Trackers =
        new(() => new Messaging.ServiceLocator<object>());

    public static Messaging.ServiceLocator<object> EventTrackerLocator => Trackers.Value;

    public static void SetupMediatorTrackers() => MediatorLocator.Locator.OnServiceRegistered += bus =>
    {
        if (bus.GetType().GenericTypeArguments is [var family])
        {
            var tracker = Activator.CreateInstance(typeof(MediatorEventCallTracker<>).MakeGenericType(family), bus)!;
            EventTrackerLocator.TryRegister(tracker, throwIfExists: true);
        }
    };

    public static MediatorEventCallTracker<T>? Resolve<T>() =>
        EventTrackerLocator.Resolve<MediatorEventCallTracker<T>>();
}
