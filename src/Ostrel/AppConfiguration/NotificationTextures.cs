using Engine;

namespace Ostrel;

/// <summary>An icon that notifications name by its id.</summary>
public sealed class NotificationTextures : GuidPropertyTexture
{
    public string Id = "";
}

/// <summary>A reminder: its text, and the icons by their ids.</summary>
public sealed class LocalizedNotificationDefinition
{
    public LocalizationString Message = new();
    public string LargeIconId = "";
    public string IconId = "";
}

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
