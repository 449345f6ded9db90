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
