namespace Ostrel;

/// <summary>Offers a newer version of the app: not built yet.</summary>
public sealed class InAppUpdateController : Module<InAppUpdateController>
{
    public void Initialize(IRemoteConfig remoteConfig) => throw new DisableModuleException();
}
