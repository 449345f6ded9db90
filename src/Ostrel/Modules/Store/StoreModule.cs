namespace Ostrel;

/// <summary>The game's shop: not built yet.</summary>
public interface IStore;

public sealed class StoreModule : Module<StoreModule>, IStore
{
    public void Initialize(Inventory inventory, IRemoteConfig remoteConfig, bool nativeMarketEnabled) =>
        throw new DisableModuleException();
}
