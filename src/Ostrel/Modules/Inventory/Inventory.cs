namespace Ostrel;

/// <summary>What the player owns: not built yet.</summary>
public sealed class Inventory : Module<Inventory>
{
    public void Initialize(IDataCloud dataCloud, ITimeProvider timeProvider, IRemoteConfig remoteConfig) =>
        throw new DisableModuleException();
}
