using Engine;

namespace Ostrel;

/// <summary>A service of the library: one object that lives as long as the app.</summary>
public abstract class Module<T> : Component, IModuleStatus, IModuleStatusSetter where T : Module<T>, new()
{
    private static readonly AppValue<T?> Created = new();

    /// <summary>The module, once <see cref="CreateInstance"/> has made it.</summary>
    public static T? Instance => Created.Value;

    public virtual ModuleStatus Status { get; protected set; }

    public bool Ready => Status is ModuleStatus.Ready or ModuleStatus.Warning;

    public bool InitializationFinished => Status > ModuleStatus.Initializing;

    public bool CanStartInitializeProcess => Status == ModuleStatus.WaitingInitialization;

    public virtual bool UseInternalStatus => false;

    public static T CreateInstance()
    {
        if (Instance is { } existing)
        {
            return existing;
        }
        var carrier = new SceneObject("Ostrel - " + typeof(T).Name);
        carrier.KeepAcrossScenes();
        var made = carrier.Add<T>();
        Created.Value = made;
        made.OnInstanceCreated();
        return made;
    }

    public virtual void SetStatusFromOutside(ModuleStatus status)
    {
        if (UseInternalStatus)
        {
            throw new Exception($"Cannot do SetStatusFromOutside. Module {typeof(T).Name} uses UseInternal Status");
        }
        Status = status;
    }

    protected virtual void OnInstanceCreated() { }
}

/// <summary>Thrown by a module's start step to say that the configuration switches the module off.</summary>
public sealed class DisableModuleException : Exception;

public sealed class InitializeModuleException(string message) : Exception(message);

public sealed class ModuleNotInitializedException(object module) : Exception($"{module.GetType()}: isn't initialized!");
