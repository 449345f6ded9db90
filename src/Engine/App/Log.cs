namespace Engine;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}

/// <summary>One line of the log; the context is the object it speaks of, if any.</summary>
public readonly record struct LogMessage(LogLevel Level, string Text, Exception? Exception, object? Context);

/// <summary>The app's log: callable from any thread, heard by whoever subscribes.</summary>
public sealed class Log
{
    [ThreadStatic]
    private static bool isTelling;

    /// <summary>Hears every message on the thread that wrote it. What a listener writes itself meanwhile is told to
    /// nobody.</summary>
    public event Action<LogMessage>? Written;

    public bool IsOn { get; set; } = true;

    public void Info(string text, object? context = null) => Write(new LogMessage(LogLevel.Info, text, null, context));

    public void Warning(string text, object? context = null) =>
        Write(new LogMessage(LogLevel.Warning, text, null, context));

    public void Error(string text, Exception? exception = null, object? context = null) =>
        Write(new LogMessage(LogLevel.Error, text, exception, context));

    public void Write(LogMessage message)
    {
        if (IsOn)
        {
            WriteAlways(message);
        }
    }

    /// <summary>Writes even while the log is off.</summary>
    public void WriteAlways(LogMessage message)
    {
        if (isTelling)
        {
            return;
        }
        isTelling = true;
        foreach (var listener in Delegate.EnumerateInvocationList(Written))
        {
            try
            {
                listener(message);
            }
            catch (Exception exception)
            {
                Console.Error.WriteLine($"A listener of the log failed: {exception}");
            }
        }
        isTelling = false;
    }

    /// <summary>Calls every listener. One that fails is logged and keeps no other from running.</summary>
    public void Guard(Action? listeners, string failure, object? context = null) =>
        Guard(listeners, static listener => listener(), failure, context);

    /// <inheritdoc cref="Guard(Action?, string, object?)"/>
    public void Guard<T>(Action<T>? listeners, T what, string failure) =>
        Guard(listeners, listener => listener(what), failure, context: null);

    private void Guard<T>(T? listeners, Action<T> call, string failure, object? context) where T : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                call(listener);
            }
            catch (Exception exception)
            {
                Error(failure, exception, context);
            }
        }
    }
}
