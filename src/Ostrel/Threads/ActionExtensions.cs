/*
 * Each overload wraps its arguments in a call for one listener, and Raise queues the guarded call
 * of them all.
 */
using System.Runtime.CompilerServices;
using Engine;

namespace Ostrel;

/// <summary>Raises events on the main thread, from any thread: hands them to the <see cref="ThreadManager"/>.</summary>
public static class ActionExtensions
{
    /// <summary>
    /// The compiler fills in name with the caller's expression: OnUpdate.InvokeOnMainThread() gives
    /// "OnUpdate".
    /// </summary>
    public static void InvokeOnMainThread(
        this Action? action, [CallerArgumentExpression(nameof(action))] string name = "") =>
        Raise(action, static listener => listener(), name);

    public static void InvokeOnMainThread<T>(
        this Action<T>? action, T value, [CallerArgumentExpression(nameof(action))] string name = "") =>
        Raise(action, listener => listener(value), name);

    public static void InvokeOnMainThread<T1, T2>(
        this Action<T1, T2>? action, T1 value1, T2 value2,
        [CallerArgumentExpression(nameof(action))] string name = "") =>
        Raise(action, listener => listener(value1, value2), name);

    /// <summary>
    /// Delegates are immutable, so whoever subscribes after this call is not reached. Without
    /// listeners null is handed over, and nothing runs.
    /// </summary>
    private static void Raise<T>(T? listeners, Action<T> call, string name) where T : Delegate =>
        ThreadManager.Instance.RunOnMainThread(
            listeners is null ? null : () => Game.Current.Log.Guard(listeners, call, name: name));
}
