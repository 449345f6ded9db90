using Engine;

namespace Ostrel;

/// <summary>A component that is found or made when it is first asked for, and then outlives the scenes.</summary>
public abstract class PersistentSingletonComponent<T> : Component where T : PersistentSingletonComponent<T>, new()
{
    private static readonly AppValue<T?> Stored = new();

    /// <summary>The instance; none only while the app quits.</summary>
    public static T Instance
    {
        get
        {
            if (!UnsafeInstance.IsAlive() && !Game.IsQuitting)
            {
                var instance = Game.Scenes.Find<T>() ?? new SceneObject(typeof(T).ToString()).Add<T>();
                Stored.Value = instance;
                instance.Object.KeepAcrossScenes();
                instance.OnAwake();
            }
            return UnsafeInstance!;
        }
    }

    /// <summary>The instance as far as there is one; reading it neither finds nor makes any.</summary>
    public static T? UnsafeInstance => Stored.Value;

    public static void Create() => _ = Instance;

    protected override void OnCreated()
    {
        if (UnsafeInstance.IsAlive() && UnsafeInstance != this)
        {
            Object.Destroy();
        }
    }

    /// <summary>Runs once, when this has become the instance.</summary>
    protected virtual void OnAwake() { }

    protected virtual void OnDestruction() { }

    protected override void OnDestroyed()
    {
        if (UnsafeInstance != this)
        {
            return;
        }
        try
        {
            OnDestruction();
        }
        finally
        {
            Stored.Value = null;
        }
    }
}
