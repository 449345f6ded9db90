namespace Ostrel.Messaging;

/// <summary>Services by their type, one of each.</summary>
public sealed class ServiceLocator<TService> where TService : class
{
    private readonly OrderedDictionary<Type, TService> registeredServices = [];

    /// <summary>Hears of every service when it is registered.</summary>
    public event Action<TService>? OnServiceRegistered;

    /// <summary>False, or an error when asked for, when there is one of this type already.</summary>
    public bool TryRegister(TService instance, bool throwIfExists)
    {
        ArgumentNullException.ThrowIfNull(instance);
        if (TryGetService(instance.GetType()) is null)
        {
            RegisterOrReplace(instance);
            return true;
        }
        return throwIfExists
            ? throw new InvalidOperationException(
                $"Service of type {instance.GetType().Name} has already been registered.")
            : false;
    }

    public void RegisterOrReplace(TService instance)
    {
        ArgumentNullException.ThrowIfNull(instance);
        registeredServices[instance.GetType()] = instance;
        OnServiceRegistered?.Invoke(instance);
    }

    /// <summary>The service of exactly this type, or else the earliest that derives from it or implements it.</summary>
    public T? Resolve<T>() where T : class => TryGetService(typeof(T)) as T;

    private TService? TryGetService(Type type) => registeredServices.TryGetValue(type, out var exact)
        ? exact
        : registeredServices.FirstOrDefault(entry => entry.Key.IsAssignableTo(type)).Value;
}
