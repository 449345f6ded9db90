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

    /// <summary>The one letter that is also a key: testers open their menu with it.</summary>
    D,
}

/// <summary>Tells what is typed.</summary>
public sealed class Keyboard
{
    /// <summary>The phone's back key, which is Escape.</summary>
    public event Action? BackPressed;

    /// <summary>Every key of <see cref="Key"/>; those that are held repeat, but for Escape and D.</summary>
    public event Action<Key>? KeyPressed;

    /// <summary>Letters, as the keyboard's layout makes them.</summary>
    public event Action<string>? Typed;

    internal void Press(Key key, Log log)
    {
        if (key == Key.Escape)
        {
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
