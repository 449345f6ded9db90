using Engine;

namespace Ostrel.Messaging;

/// <summary>Services by their type, one of each.</summary>
public interface IServiceLocator<TService> where TService : class
{
    /// <summary>The service of exactly this type, or else the earliest that derives from it or implements it.</summary>
    T? Resolve<T>() where T : class;

    /// <summary>False, or an error when asked for, when there is one of this type already.</summary>
    bool TryRegister(TService instance, bool throwIfExists);

    /// <summary>Hears of every service when it is registered.</summary>
    event Action<TService>? OnServiceRegistered;
}

public sealed class ServiceLocator<TService> : IServiceLocator<TService> where TService : class
{
    private readonly OrderedDictionary<Type, TService> registeredServices = [];

    /// <summary>All services under their own types, in the order in which these came.</summary>
    public IReadOnlyDictionary<Type, TService> RegisteredServices => registeredServices;

    public event Action<TService>? OnServiceRegistered;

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
        Game.Current.Log.Guard(OnServiceRegistered, instance);
    }

    public T? Resolve<T>() where T : class => TryGetService(typeof(T)) as T;

    private TService? TryGetService(Type type) => registeredServices.TryGetValue(type, out var exact)
        ? exact
        : registeredServices.FirstOrDefault(entry => entry.Key.IsAssignableTo(type)).Value;
}
