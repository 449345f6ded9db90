using Engine;

namespace Ostrel;

/// <summary>Starts the studio's back end, for which everything online waits. There is nothing to start yet, so it is
/// ready one frame after the start.</summary>
public sealed class FirebaseCore
{
    private static readonly AppValue<FirebaseCore> Running = new(() => new FirebaseCore());

    private readonly TaskCompletionSource ready = new();

    public static FirebaseCore Instance => Running.Value;

    public bool IsReady => ready.Task.IsCompleted;

    public bool CanProceedToGameplay => IsReady;

    public Task WhenReady => ready.Task;

    /// <summary>Start hook.</summary>
    public static void Initialize() => Game.Current.Post(Instance.ready.SetResult);
}
