namespace Ostrel;

public static class ActionExtensions
{
    /// <summary>Hands the action to the <see cref="ThreadManager"/>; callable from any thread.</summary>
    public static void InvokeOnMainThread(this Action? action) => ThreadManager.Instance.RunOnMainThread(action);

    public static void InvokeOnMainThread<T>(this Action<T>? action, T value) =>
        ThreadManager.Instance.RunOnMainThread(action is null ? null : () => action(value));

    public static void InvokeOnMainThread<T1, T2>(this Action<T1, T2>? action, T1 value1, T2 value2) =>
        ThreadManager.Instance.RunOnMainThread(action is null ? null : () => action(value1, value2));
}
