using Engine;

namespace Ostrel;

/// <summary>The way from any thread to the main thread. What is handed over runs there in that order, a few a
/// frame.</summary>
public interface IThreadManager
{
    /// <summary>Starts a routine that lives as long as the app.</summary>
    void RunOnMainThread(IEnumerator<Wait?>? routine);

    /// <summary>Stops a routine that was started here.</summary>
    void StopRunningOnMainThread(IEnumerator<Wait?>? routine);

    void RunOnMainThread(Action? action);
}
