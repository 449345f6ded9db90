namespace Ostrel;

/// <summary>Grants something else in place of an item.</summary>
public interface IInventoryHookHandler
{
    /// <summary>Called once, before anything else.</summary>
    void SetHookConfig(HookConfig config);

    void Apply(IInventory inventory);
}

/// <summary>The name under which the studio asks for a kind of hook.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class InventoryHookHandlerAttribute(string hook) : Attribute
{
    public string Hook => hook;
}
