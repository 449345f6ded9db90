/*
 * Builds a tracker for a bus when the bus locator announces it, and keeps trackers by their closed
 * type, so a family whose bus came before SetupMediatorTrackers resolves to null.
 */
using Engine;

namespace Ostrel;

/// <summary>Holds a call counter for each bus that is registered after <see cref="SetupMediatorTrackers"/>.</summary>
public static class MediatorLocatorDebugger
{
    private static readonly AppValue<Messaging.ServiceLocator<object>> Trackers =
        new(() => new Messaging.ServiceLocator<object>());

    public static Messaging.ServiceLocator<object> EventTrackerLocator => Trackers.Value;

    /// <summary>
    /// Call it once: a second handler would register a tracker of the same type again, which
    /// throws.
    /// </summary>
    public static void SetupMediatorTrackers() => MediatorLocator.Locator.OnServiceRegistered += bus =>
    {
        // The bus arrives as a plain IMediator, so its family is read from its type:
        // Mediator<ICoreEvent> gives ICoreEvent.
        if (bus.GetType().GenericTypeArguments is [var family])
        {
            var tracker = Activator.CreateInstance(typeof(MediatorEventCallTracker<>).MakeGenericType(family), bus)!;
            EventTrackerLocator.TryRegister(tracker, throwIfExists: true);
        }
    };

    public static MediatorEventCallTracker<T>? Resolve<T>() =>
        EventTrackerLocator.Resolve<MediatorEventCallTracker<T>>();
}
