namespace Ostrel;

/// <summary>Grants something else in place of an item.</summary>
public interface IInventoryHookHandler
{
    /// <summary>Called once, before anything else.</summary>
    void SetHookConfig(HookConfig config);

    void Apply(IInventory inventory);
}
