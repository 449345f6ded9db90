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
