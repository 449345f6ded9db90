using System.Diagnostics;
using System.Globalization;
using System.Reflection;
using System.Runtime.CompilerServices;
using Engine;

namespace Ostrel;

/// <summary>
/// The whole program logs through this. What is meant for the engine's log is dropped while that log is off;
/// breadcrumbs and handled exceptions reach crash reporting all the same.
/// </summary>
public static class Debug
{
    private static readonly Color Grey = new(0.5f, 0.5f, 0.5f);
    private static readonly Color Magenta = new(1, 0, 1);

    private static readonly AppValue<bool> Breadcrumbs = new();
    private static readonly AppValue<bool> BreadcrumbsWithLogs = new();

    public static bool isDebugBuild => Game.Current.App.IsDebug;

    /// <summary>Whether breadcrumbs reach crash reporting.</summary>
    public static bool BreadcrumbsEnabled
    {
        get => Breadcrumbs.Value;
        set => Breadcrumbs.Value = value;
    }

    /// <summary>Whether messages and errors are breadcrumbs too.</summary>
    public static bool BreadcrumbsOnTopOfLogs
    {
        get => BreadcrumbsWithLogs.Value;
        set => BreadcrumbsWithLogs.Value = value;
    }

    /// <summary>Start hook: the log is on in a debug build and on a debug device. From then on it follows the device's
    /// status alone.</summary>
    /// <param name="createGate">Hands over who knows that status; he logs already while he finds out.</param>
    public static void Initialize(Func<IDebugMenuController> createGate)
    {
        Game.Current.Log.IsOn = isDebugBuild;
        var gate = createGate();
        Game.Current.Log.IsOn |= gate.IsEnabled;
        gate.OnStatusChanged += isEnabled => Game.Current.Log.IsOn = isEnabled;
    }

    public static void Log(object? message) => Log(message, null);

    public static void Log(object? message, object? context)
    {
        Write(LogLevel.Info, message, context);
        AddBreadcrumb(message);
    }

    /// <summary>A coloured line under the name of who writes it; grey when no colour is given.</summary>
    public static void Log(string log, Color? color, string context) =>
        Write(LogLevel.Info, $"[<b>{context}</b>]: <color=#{(color ?? Grey).ToHex()}>{log}</color>");

    public static void LogFormat(string format, params object?[] args) =>
        Write(LogLevel.Info, Format(format, args));

    public static void LogFormat(Component context, string format, params object?[] args) =>
        Write(LogLevel.Info, Format(format, args), context);

    public static void LogWarning(object? message, object? context = null) => Write(LogLevel.Warning, message, context);

    public static void LogWarningFormat(string format, params object?[] args) =>
        Write(LogLevel.Warning, Format(format, args));

    public static void LogWarningFormat(Component context, string format, params object?[] args) =>
        Write(LogLevel.Warning, Format(format, args), context);

    public static void LogError(object? message, object? context = null)
    {
        Write(LogLevel.Error, message, context);
        AddBreadcrumb(message);
    }

    public static void LogErrorFormat(string format, params object?[] args) =>
        Write(LogLevel.Error, Format(format, args));

    public static void LogErrorFormat(Component context, string format, params object?[] args) =>
        Write(LogLevel.Error, Format(format, args), context);

    public static void LogException(Exception exception, object? context = null) =>
        Write(LogLevel.Error, exception.Message, context, exception);

    /// <summary>Reports an error that was dealt with to crash reporting.</summary>
    public static void LogHandledException(HandledException exception)
    {
        Log("Handled exception: " + exception.Message, Magenta, "");
        Crashlytics.LogException(exception);
    }

    public static void LogBreadcrumb(string text)
    {
        if (BreadcrumbsEnabled)
        {
            Crashlytics.Log(text);
        }
    }

    public static void LogBreadcrumb(MethodBase? method) => LogBreadcrumb($"{method?.DeclaringType} {method?.Name}");

    /// <summary>Leaves the name of the calling operation.</summary>
    public static void LogBreadcrumb(object source, [CallerMemberName] string memberName = "") =>
        LogBreadcrumb($"{source.GetType().Name} {memberName}");

    [MethodImpl(MethodImplOptions.NoInlining)]
    public static void LogBreadcrumbFromStack()
    {
        if (BreadcrumbsEnabled)
        {
            LogBreadcrumb(new StackFrame(1).GetMethod());
        }
    }

    /// <summary>One breadcrumb for every call on the stack, this one first.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static void LogBreadcrumbFromStack_Full()
    {
        if (BreadcrumbsEnabled)
        {
            foreach (var frame in new StackTrace().GetFrames())
            {
                LogBreadcrumb(frame.GetMethod());
            }
        }
    }

    public static void Assert(bool condition, object? message)
    {
        if (!condition)
        {
            Write(LogLevel.Error, message);
        }
    }

    private static string Format(string format, object?[] args) =>
        string.Format(CultureInfo.CurrentCulture, format, args);

    private static void AddBreadcrumb(object? message)
    {
        if (BreadcrumbsOnTopOfLogs)
        {
            LogBreadcrumb(message?.ToString() ?? "");
        }
    }

    private static void Write(LogLevel level, object? message, object? context = null, Exception? exception = null) =>
        Game.CurrentOrNone?.Log.Write(new LogMessage(level, message?.ToString() ?? "", exception, context));
}

/// <summary>An error that was caught and dealt with, as crash reporting gets it. Making one logs its text as an
/// error.</summary>
public sealed class HandledException : Exception
{
    public HandledException(Exception? exception, object? context, string? message)
        : base(GetMessageString(exception, context, message)) => Debug.LogError(Message);

    public HandledException(Exception? exception, string? message)
        : this(exception, null, message)
    {
    }

    public static string GetMessageString(Exception? exception, object? context, string? message) =>
        "Handled Exception: " + context?.GetType()
        + (string.IsNullOrEmpty(message) ? "" : "\nMessage: " + message)
        + (exception is null ? "" : "\nInnerException: " + exception);
}
