using System.Runtime.CompilerServices;
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>The colour in which the log shows an event's name.</summary>
public enum LogColor
{
    White,
    Red,
    Green,
    Yellow,
    Cyan,
    Magenta,
}

/// <summary>
/// A channel for one event of the game. The sender knows none of those who hear it. They hear it before the
/// raise returns; an error in one of them is logged, and reaches neither the others nor the sender.
/// </summary>
public class MahjongGameEvent<T>([CallerMemberName] string name = "")
{
    // Replaced on every change, never changed itself, so that a raise can walk it while responses come and go.
    private IGameEventListener<T>[] _listeners = [];

    public bool logListener = true;
    public LogColor logColor = LogColor.White;

    public string Name => name;

    public void Invoke(T item, Component invoker)
    {
        var listeners = _listeners;
        foreach (var listener in listeners)
        {
            Game.Current.Log.Guard(listener.RaiseEvent, item, name: name);
        }
        if (logListener)
        {
            var names = listeners.Select(listener => $"{listener.Name}, ".Color("white"));
            Debug.Log(listeners.Length == 0
                ? DescribeUnheard(invoker).Color("red").Bold()
                : DescribeHeard(invoker, string.Concat(names)));
        }
    }

    /// <summary>Calls the response on every raise while its owner's object is active. The owner is the component whose
    /// method the response is, unless another one is named.</summary>
    public MahjongGameEventListener<T> Listen(Action<T> response, Component? owner = null)
    {
        var answering = OwnerOf(response, owner);
        return answering.Object.Add<MahjongGameEventListener<T>>(listener =>
        {
            listener.GameEvent = this;
            listener.EngineEventResponse = response;
            listener.Owner = answering;
        });
    }

    public void RegisterListener(IGameEventListener<T> listener)
    {
        if (!_listeners.Contains(listener))
        {
            _listeners = [.. _listeners, listener];
        }
    }

    public void UnRegisterListener(IGameEventListener<T> listener) =>
        _listeners = [.. _listeners.Where(held => held != listener)];

    protected static Component OwnerOf(Delegate response, Component? owner) =>
        owner ?? response.Target as Component
        ?? throw new ArgumentException("A response that is no component's method needs an owner", nameof(owner));

    protected virtual string DescribeHeard(Component invoker, string listeners) =>
        $"{invoker.GetType().Name} invoked {name.Color(logColor.ToString().ToLowerInvariant()).Bold()} event\n"
        + $"Listeners: {listeners}";

    protected virtual string DescribeUnheard(Component invoker) =>
        $"{invoker.GetType().Name} invoked {name} event, but there are no listeners";
}
