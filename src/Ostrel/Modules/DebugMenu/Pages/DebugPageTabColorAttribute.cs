using Engine;

namespace Ostrel.DebugSystem;

/// <summary>Marks the page's tab with a colour.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class DebugPageTabColorAttribute(byte red, byte green, byte blue) : Attribute
{
    public Color Color { get; } = new(red / 255f, green / 255f, blue / 255f);
}
