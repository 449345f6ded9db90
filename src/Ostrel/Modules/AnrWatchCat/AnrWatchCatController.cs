namespace Ostrel;

/// <summary>Notices a main thread that hangs: not built yet.</summary>
public sealed class AnrWatchCatController : Singleton<AnrWatchCatController>
{
    public void Initialize(IRemoteConfig remoteConfig) => throw new DisableModuleException();
}
