using Engine;

namespace Ostrel;

/// <summary>Refers to a file of the project by its identifier. Only build tools can follow it.</summary>
public class GuidProperty
{
    public string Guid = "";

    public string GetPath() => "";

    public object? GetObject() => null;
}

public class GuidPropertyTexture : GuidProperty
{
    public Picture? GetTexture() => null;
}
