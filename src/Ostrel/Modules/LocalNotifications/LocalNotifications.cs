using Phone;

namespace Ostrel;

/// <summary>Reminds players while the game is closed. The module is not built yet: it stays off, and reminders end in
/// the phone's call log.</summary>
public sealed class LocalNotifications : PersistentSingletonComponent<LocalNotifications>, IModuleStatus
{
    public ModuleStatus Status { get; set; }

    public void Initialize(bool isHandledManually, string title, LocalizedNotificationDefinition[] definitions)
    {
        Status = ModuleStatus.Disabled;
        throw new DisableModuleException();
    }

    /// <summary>Adds a reminder of the game's own.</summary>
    public void ScheduleNotification(int requestId, string text, TimeSpan inTime) =>
        Device.Current.Calls.Add(nameof(LocalNotifications), nameof(ScheduleNotification), requestId, text, inTime);
}
