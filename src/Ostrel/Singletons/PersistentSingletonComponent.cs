using Engine;

namespace Ostrel;

/// <summary>A component that is found or made when it is first asked for, and then outlives the scenes.</summary>
public abstract class PersistentSingletonComponent<T> : SoleComponent<T>
    where T : PersistentSingletonComponent<T>, new()
{
    /// <summary>The instance; none only while the app quits.</summary>
    public static T Instance
    {
        get
        {
            if (!UnsafeInstance.IsAlive() && !Game.IsQuitting)
            {
                var instance = Game.Scenes.Find<T>() ?? new SceneObject(typeof(T).ToString()).Add<T>();
                Registered.Value = instance;
                instance.Object.KeepAcrossScenes();
                instance.OnAwake();
            }
            return UnsafeInstance!;
        }
    }

    /// <summary>The instance as far as there is one; reading it neither finds nor makes any.</summary>
    public static T? UnsafeInstance => Registered.Value;

    public static void Create() => _ = Instance;

    protected override void OnCreated()
    {
        if (UnsafeInstance.IsAlive() && UnsafeInstance != this)
        {
            Object.Destroy();
        }
    }
}
