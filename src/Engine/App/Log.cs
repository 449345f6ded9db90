using System.Runtime.CompilerServices;

namespace Engine;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}

/// <summary>One line of the log; the context is the object it speaks of, if any.</summary>
public readonly record struct LogMessage(LogLevel Level, string Text, Exception? Exception, object? Context);

/// <summary>The app's log: callable from any thread, heard by all subscribers.</summary>
public sealed class Log
{
    [ThreadStatic]
    private static bool isTelling;

    /// <summary>Hears every message on the thread that wrote it. What a listener writes itself meanwhile is told to
    /// nobody.</summary>
    public event Action<LogMessage>? Written;

    /// <summary>Hears the errors that no listener is told of because the log is off.</summary>
    public event Action<LogMessage>? ErrorDropped;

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
        else if (message.Level == LogLevel.Error)
        {
            Tell(ErrorDropped, message);
        }
    }

    /// <summary>Writes even while the log is off.</summary>
    public void WriteAlways(LogMessage message) => Tell(Written, message);

    /// <summary>Raises an event: calls every listener. One that fails is logged and keeps no other from hearing of it,
    /// nor the caller from going on.</summary>
    /// <param name="listeners">The event, or any callback.</param>
    /// <param name="failure">What the log says of a failure, when the event's name is not enough.</param>
    /// <param name="context">What the failure has to do with.</param>
    /// <param name="name">Filled in by the compiler.</param>
    public void Guard(
        Action? listeners, string? failure = null, object? context = null,
        [CallerArgumentExpression(nameof(listeners))] string name = "") =>
        Guard(listeners, static listener => listener(), failure, context, name);

    /// <inheritdoc cref="Guard(Action?, string?, object?, string)"/>
    /// <param name="what">What the event tells.</param>
    public void Guard<T>(
        Action<T>? listeners, T what, string? failure = null,
        [CallerArgumentExpression(nameof(listeners))] string name = "") =>
        Guard(listeners, listener => listener(what), failure, context: null, name);

    /// <inheritdoc cref="Guard(Action?, string?, object?, string)"/>
    /// <param name="call">Calls one listener, with all that the event tells.</param>
    public void Guard<T>(
        T? listeners, Action<T> call, string? failure = null, object? context = null,
        [CallerArgumentExpression(nameof(listeners))] string name = "") where T : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                call(listener);
            }
            catch (Exception exception)
            {
                Error(failure ?? $"A listener of {name} failed", exception, context);
            }
        }
    }

    private static void Tell(Action<LogMessage>? listeners, LogMessage message)
    {
        if (isTelling)
        {
            return;
        }
        isTelling = true;
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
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
}
