using Engine;

namespace Ostrel;

/// <summary>A component of which one is the instance, until that is destroyed.</summary>
public abstract class SoleComponent<T> : Component where T : SoleComponent<T>
{
    private protected static readonly AppValue<T?> Registered = new();

    /// <summary>Runs once, when this has become the instance.</summary>
    protected virtual void OnAwake() { }

    /// <summary>Runs when the instance is destroyed, which it still is meanwhile.</summary>
    protected virtual void OnDestruction() { }

    protected override void OnDestroyed()
    {
        if (Registered.Value != this)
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
