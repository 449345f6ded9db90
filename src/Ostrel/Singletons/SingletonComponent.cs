using Engine;

namespace Ostrel;

/// <summary>A component that exists once: the first one created is the instance, later ones destroy their
/// object.</summary>
public abstract class SingletonComponent<T> : Component where T : SingletonComponent<T>
{
    private static readonly AppValue<T?> Registered = new();

    /// <summary>The instance, if there is one now. Reading it creates nothing.</summary>
    public static T? Instance => Registered.Value;

    public bool DontDestroyOnSceneLoad { get; set; }

    protected override void OnCreated()
    {
        if (Instance is not null)
        {
            Object.Destroy();
            return;
        }
        Registered.Value = (T)this;
        if (DontDestroyOnSceneLoad)
        {
            Object.KeepAcrossScenes();
        }
        OnAwake();
    }

    protected virtual void OnAwake() { }

    protected virtual void OnDestruction() { }

    protected override void OnDestroyed()
    {
        if (Instance != this)
        {
            return;
        }
        try
        {
            OnDestruction();
        }
        finally
        {
            Registered.Value = null;
        }
    }
}
