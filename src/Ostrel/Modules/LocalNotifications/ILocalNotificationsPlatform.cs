namespace Ostrel;

/// <summary>Sends reminders on one kind of phone.</summary>
public interface ILocalNotificationsPlatform
{
    PermissionStatus PermissionStatus { get; }

    /// <param name="isHandledManually">Whether the game itself chooses the moment to ask for the permission.</param>
    void Initialize(bool isHandledManually);

    /// <summary>The reminder from which the player has opened the app, if he has.</summary>
    LocalNotificationData? GetLastReceivedNotification();

    /// <summary>Asks the player at a good moment. The task is cancelled when he dismisses the question.</summary>
    Task<bool> RequestNotificationPermissionAsync();

    void ScheduleNotification(LocalNotificationData notification);

    /// <summary>Those still to come, the earliest first.</summary>
    List<LocalNotificationData> GetFutureScheduledNotifications();

    void UnscheduleAll();

    void RemoveDeliveredNotifications();

    /// <summary>A round has ended: a good moment, when the game chooses it.</summary>
    void TriggerEvent();
}

/// <summary>Whether the player lets the app send him reminders.</summary>
public enum PermissionStatus
{
    NotRequested = 0,
    Allowed = 1,
    Denied = 2,
}

/// <summary>Only remembers the reminders, where there is no phone to send them.</summary>
public sealed class MockLocalNotificationsPlatform : ILocalNotificationsPlatform
{
    private readonly List<LocalNotificationData> _notifications = [];

    public PermissionStatus PermissionStatus => PermissionStatus.Allowed;

    public void Initialize(bool isHandledManually) { }

    public LocalNotificationData? GetLastReceivedNotification() => null;

    public Task<bool> RequestNotificationPermissionAsync() => Task.FromResult(true);

    public void ScheduleNotification(LocalNotificationData notification) => _notifications.Add(notification);

    public List<LocalNotificationData> GetFutureScheduledNotifications() => [.. _notifications];

    public void UnscheduleAll() => _notifications.Clear();

    public void RemoveDeliveredNotifications() { }

    public void TriggerEvent() { }
}
