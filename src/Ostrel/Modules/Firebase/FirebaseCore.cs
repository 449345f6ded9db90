/*
 * Offers one completion source as a flag and as an awaitable task, completes it at the start and
 * then brings up remote config.
 */
using Engine;

namespace Ostrel;

/// <summary>Starts the studio's back end, for which everything online waits.</summary>
public sealed class FirebaseCore
{
    private static readonly AppValue<FirebaseCore> Running = new(() => new FirebaseCore());

    private readonly TaskCompletionSource ready = new();

    public static FirebaseCore Instance => Running.Value;

    public bool IsReady => ready.Task.IsCompleted;

    public bool CanProceedToGameplay => IsReady;

    public Task WhenReady => ready.Task;

    /// <summary>Start hook.</summary>
    public static void Initialize() => Instance.InitializeAsync().FireAndForget();

    private async Task InitializeAsync()
    {
        await Task.Yield();
        // Releases the waiters before remote config is loaded, so they do not depend on it. A
        // second call would throw: this method may run once per instance.
        ready.SetResult();
        await RemoteConfig.Instance.InitializeAsync();
        await RemoteConfig.Instance.BringOnlineAsync();
    }
}
