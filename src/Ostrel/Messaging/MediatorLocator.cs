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
