namespace Ostrel;

/// <summary>What the player owns: not built yet.</summary>
public sealed class Inventory : Module<Inventory>
{
    public void Initialize(DataCloud dataCloud, ITimeProvider timeProvider, IRemoteConfig remoteConfig) =>
        throw new DisableModuleException();
}
