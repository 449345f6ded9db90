namespace Ostrel;

/// <summary>An icon that notifications name by its id.</summary>
public sealed class NotificationTextures : GuidPropertyTexture
{
    public string Id = "";
}
