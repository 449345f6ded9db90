using Engine;

namespace Ostrel;

/// <summary>A component that exists once: the first one created is the instance, later ones destroy their
/// object.</summary>
public abstract class SingletonComponent<T> : SoleComponent<T> where T : SingletonComponent<T>
{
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
}
