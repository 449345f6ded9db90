namespace Ostrel;

/// <summary>The name under which the studio asks for a kind of hook.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class InventoryHookHandlerAttribute(string hook) : Attribute
{
    public string Hook => hook;
}
