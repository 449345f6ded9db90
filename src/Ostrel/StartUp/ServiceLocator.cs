using Engine;

namespace Ostrel;

/// <summary>Holds the app's implementation of a service, once the library's start has set it.</summary>
public static class ServiceLocator<T> where T : class
{
    private static readonly AppValue<T?> Held = new();

    public static T? Instance
    {
        get => Held.Value;
        set => Held.Value = value;
    }

    public static void SetInstance(T? instance) => Instance = instance;
}
