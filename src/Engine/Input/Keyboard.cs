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
}

/// <summary>Tells what is typed.</summary>
public sealed class Keyboard
{
    /// <summary>The phone's back key, which is Escape.</summary>
    public event Action? BackPressed;

    /// <summary>Every key that writes nothing, Escape included; held keys repeat.</summary>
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
