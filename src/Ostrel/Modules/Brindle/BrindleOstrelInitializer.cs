namespace Ostrel;

/// <summary>Ties the publisher's statistics to the library. Nothing is sent yet.</summary>
public static class BrindleOstrelInitializer
{
    /// <summary>Start hook: makes the bus of the publisher's messages. It comes after the debug device is known, so
    /// that developers see the calls.</summary>
    public static void RegisterMediator() =>
        MediatorLocator.TryRegister<IBrindleEvent>(throwIfExists: true, trackHistory: true);
}
