using Engine;

namespace Mahjong;

/// <summary>Forwards a channel's event to a response, exactly while this component runs.</summary>
public sealed class MahjongGameEventListener<T> : Component, IGameEventListener<T>
{
    public MahjongGameEvent<T>? GameEvent { get; set; }
    public Action<T>? EngineEventResponse { get; set; }

    /// <summary>Whose response it is; once this component is destroyed there is no response.</summary>
    public Component? Owner { get; set; }

    public string Name => Object.Name;

    public void RaiseEvent(T item)
    {
        if (Owner is { IsDestroyed: true })
        {
            Destroy();
        }
        // An earlier response to the same raise may have switched this one off.
        if (IsRunning)
        {
            EngineEventResponse?.Invoke(item);
        }
    }

    protected override void OnEnabled() => GameEvent?.RegisterListener(this);

    protected override void OnDisabled() => GameEvent?.UnRegisterListener(this);
}
