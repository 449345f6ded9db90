using Engine;

namespace Ostrel.DebugSystem;

/// <summary>A row of a debug page, for pages that change or remove it later.</summary>
public abstract class Control : Component
{
    /// <summary>How the name of a row looks whose value changes by itself.</summary>
    private protected static string Slant(string name) => name.Length > 0 ? $"<i>{name}</i>" : "";
}
