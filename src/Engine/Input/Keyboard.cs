namespace Engine;

public enum Key
{
    Escape,
    Enter,
    Tab,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,

    // What a letter does together with the system's key for shortcuts.
    SelectAll,
    Copy,
    Cut,
    Paste,

    /// <summary>The one letter that is also a key: testers open their menu with it.</summary>
    D,
}

/// <summary>Tells what is typed.</summary>
public sealed class Keyboard
{
    /// <summary>Each takes one press of the back key before any window hears of it, the last one first: a list that is open,
    /// a field in which the player types.</summary>
    internal List<Action> Closers { get; } = [];

    /// <summary>Whether the key that is being told was pressed together with Shift.</summary>
    public bool IsShiftHeld { get; private set; }

    /// <summary>The phone's back key, which is Escape.</summary>
    public event Action? BackPressed;

    /// <summary>Every key of <see cref="Key"/>; those that are held repeat, but for Escape and D.</summary>
    public event Action<Key>? KeyPressed;

    /// <summary>Letters, as the keyboard's layout makes them.</summary>
    public event Action<string>? Typed;

    internal void Press(Key key, bool withShift, Log log)
    {
        IsShiftHeld = withShift;
        if (key == Key.Escape)
        {
            if (Closers.LastOrDefault() is { } close)
            {
                Closers.Remove(close);
                Raise(close, log, static close => close());
                return;
            }
            Raise(BackPressed, log, static subscriber => subscriber());
        }
        Raise(KeyPressed, log, subscriber => subscriber(key));
    }

    internal void Type(string text, Log log) => Raise(Typed, log, subscriber => subscriber(text));

    private static void Raise<T>(T? subscribers, Log log, Action<T> call) where T : Delegate
    {
        foreach (var subscriber in Delegate.EnumerateInvocationList(subscribers))
        {
            try
            {
                call(subscriber);
            }
            catch (Exception exception)
            {
                log.Error("The answer to a key failed", exception, subscriber.Target);
            }
        }
    }
}
