namespace Phone;

public sealed class NotificationSettings
{
    /// <summary>The plain switch with which phones below level 33 let an app send notifications. Newer phones ask the
    /// player.</summary>
    public bool AreEnabled { get; set; } = true;

    /// <summary>Whether the app was started by a click on the latest notification, if one has come due.</summary>
    public bool OpensApp { get; set; }
}
