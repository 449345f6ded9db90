using Engine;

namespace Mahjong;

/// <summary>The events that the board itself needs: input for the whole game, and matches that leave the bar.</summary>
public class BaseEventsManager : Component
{
    private static readonly AppValue<BaseEventsManager?> _instance = new();

    public readonly SimpleEvent onEnableInput = new();
    public readonly SimpleEvent onDisableInput = new();
    public readonly SimpleEvent onPopFromStack = new();

    public static BaseEventsManager? Get => SceneSingleton.Find(_instance);

    public void OnEnableInput(Component invoker) => onEnableInput.Invoke(invoker);

    public void OnDisableInput(Component invoker) => onDisableInput.Invoke(invoker);

    public void OnPopFromStack(Component invoker) => onPopFromStack.Invoke(invoker);
}
