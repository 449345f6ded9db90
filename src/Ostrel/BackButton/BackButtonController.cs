using Engine;

namespace Ostrel;

/// <summary>Hands the phone's back key to all subscribers of the event, then to the topmost listener alone.</summary>
public sealed class BackButtonController : PersistentSingletonComponent<BackButtonController>
{
    private static readonly AppValue<Subscribers> Pressed = new(() => new Subscribers());

    private readonly List<IBackButtonListener> listeners = [];

    public static event Action? OnBackButtonPressedEvent
    {
        add => Pressed.Value.Actions += value;
        remove => Pressed.Value.Actions -= value;
    }

    /// <summary>Makes this listener the topmost one.</summary>
    public void Register(IBackButtonListener listener)
    {
        listeners.Remove(listener);
        listeners.Add(listener);
    }

    public void Unregister(IBackButtonListener listener) => listeners.Remove(listener);

    protected override void OnAwake() => Game.Input.Keyboard.BackPressed += Tell;

    protected override void OnDestruction() => Game.Input.Keyboard.BackPressed -= Tell;

    private void Tell()
    {
        Game.Log.Guard(Pressed.Value.Actions, "A listener of the back key failed");
        listeners.RemoveAll(listener => listener is Component { IsDestroyed: true });
        if (listeners.Count > 0)
        {
            listeners[^1].OnBackButtonPressed();
        }
    }

    private sealed class Subscribers
    {
        public Action? Actions;
    }
}

/// <summary>Something that the phone's back key closes.</summary>
public interface IBackButtonListener
{
    void OnBackButtonPressed();
}
