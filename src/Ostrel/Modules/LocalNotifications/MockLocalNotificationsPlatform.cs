/*
 * Stands in for a phone by keeping reminders in a list, with permission granted from the start so
 * that planning goes ahead.
 */
namespace Ostrel;

/// <summary>Only remembers the reminders, where there is no phone to send them.</summary>
public sealed class MockLocalNotificationsPlatform : ILocalNotificationsPlatform
{
    private readonly List<LocalNotificationData> _notifications = [];

    public PermissionStatus PermissionStatus => PermissionStatus.Allowed;

    public void Initialize(bool isHandledManually) { }

    public LocalNotificationData? GetLastReceivedNotification() => null;

    public Task<bool> RequestNotificationPermissionAsync() => Task.FromResult(true);

    public void ScheduleNotification(LocalNotificationData notification) => _notifications.Add(notification);

    /// <summary>
    /// Hands out a copy, so callers can't change the stored list. Entries keep the order of adding,
    /// and past ones stay in.
    /// </summary>
    public List<LocalNotificationData> GetFutureScheduledNotifications() => [.. _notifications];

    public void UnscheduleAll() => _notifications.Clear();

    public void RemoveDeliveredNotifications() { }

    public void TriggerEvent() { }
}
