namespace Ostrel;

/// <summary>A reminder: its text, and the icons by their ids.</summary>
public sealed class LocalizedNotificationDefinition
{
    public LocalizationString Message = new();
    public string LargeIconId = "";
    public string IconId = "";
}
