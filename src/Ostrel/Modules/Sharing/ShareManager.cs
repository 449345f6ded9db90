namespace Ostrel;

/// <summary>Lets players recommend the game: not built yet.</summary>
public sealed class ShareManager : Singleton<ShareManager>
{
    public void Initialize(IRemoteConfig remoteConfig) => throw new DisableModuleException();
}
