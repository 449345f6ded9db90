namespace Ostrel.DebugSystem;

/// <summary>Where the page's tab stands. Pages without an order follow the others, by the names of their
/// classes.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class DebugPageOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
