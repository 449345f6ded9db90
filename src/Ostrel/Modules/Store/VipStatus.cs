/*
 * Never starts: Initialize throws ArgumentException when the inventory or the market is missing,
 * naming the inventory if both are, and DisableModuleException otherwise.
 */
namespace Ostrel;

/// <summary>What subscribers get: not built yet.</summary>
public sealed class VipStatus : PersistentSingletonComponent<VipStatus>
{
    public void Initialize(IRemoteConfig remoteConfig, IMarket? market, Inventory? inventory, IOnlineTime onlineTime)
    {
        if (inventory is null || market is null)
        {
            throw new ArgumentException($"[VIPStatus] {(inventory is null ? "inventory" : "market")} is null");
        }
        throw new DisableModuleException();
    }
}
