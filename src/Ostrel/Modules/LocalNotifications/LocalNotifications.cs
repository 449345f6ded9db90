using Engine;

namespace Ostrel;

/// <summary>
/// Calls players back who stay away: reminders on every other day for eleven weeks, at the hour at which they usually
/// play, and those of the game. All of them are planned anew when the player leaves.
/// </summary>
public sealed partial class LocalNotifications : PersistentSingletonComponent<LocalNotifications>, IModuleStatus
{
    public const string DataSaveId = "local_notifications_data";

    private const int MaxNotificationsToSchedule = 64;
    private const int HoursPerDay = 24;

    /// <summary>An hour counts as the usual one when the player was here more often than this.</summary>
    private const int MostChanceVisits = 5;

    /// <summary>The days from today on which reminders come.</summary>
    private static readonly int[] DaysRange = [.. Enumerable.Range(0, 39).Select(slot => 2 * slot + 1)];

    /// <summary>The hours for players who have no usual one.</summary>
    private static readonly int[] HoursRange = [13, 19, 20];

    private readonly List<LocalNotificationData> _customNotifications = [];

    private string _title = "";
    private string _localizedTitle = "";
    private LocalizedNotificationDefinition[] _definitions = [];
    private int? _preferredHour;
    private ILocalNotificationsPlatform? _platform;
    private bool _notificationsWereScheduled;

    /// <summary>Reminders of the game have ids from here on.</summary>
    public static int CustomNotificationStartId => DaysRange.Length;

    public ModuleStatus Status { get; private set; }

    /// <summary>Whether the game itself chooses the moment to ask for the permission; unknown before the
    /// start.</summary>
    public bool? IsHandledManually { get; private set; }

    public PermissionStatus PermissionStatus =>
        Ask(platform => platform.PermissionStatus, "Couldn't get the notification permission status");

    public bool HasPermission => PermissionStatus == PermissionStatus.Allowed;

    public bool WasAppOpenedByNotification => LastReceivedNotification is not null;

    /// <summary>The reminder from which the player has opened the app, if he has.</summary>
    public LocalNotificationData? LastReceivedNotification => Ask(
        platform => platform.GetLastReceivedNotification(), "Couldn't get the notification that opened the app");

    public Data SavedData { get => field ??= NotificationDataMigrator.LoadData(); private set; }

    private static DateTime Now => Game.Clock.GetLocalNow().DateTime;

    /// <param name="isHandledManually">Whether the game itself chooses the moment to ask for the permission.</param>
    /// <param name="title">The title of all reminders, or its key.</param>
    /// <param name="notifications">What the reminders say, in turn.</param>
    public void Initialize(bool isHandledManually, string title, LocalizedNotificationDefinition[] notifications)
    {
        if (string.IsNullOrEmpty(title))
        {
            throw new ArgumentException("Title can't be null or empty!");
        }
        Status = ModuleStatus.Initializing;
        _title = title;
        _definitions = notifications
            ?? throw new ArgumentNullException(nameof(notifications), "Notifications definitions can't be null");
        _platform = Native.IsAndroid ? new AndroidLocalNotificationsPlatform() : new MockLocalNotificationsPlatform();
        IsHandledManually = isHandledManually;
        Tell(platform => platform.Initialize(isHandledManually), "Notifications platform failed to initialize");
        RequestPermissionAsync().FireAndForget();
        RemoveDeliveredNotifications();
        CheckIfAppWasOpenedByNotification();
        UpdateTitle();
        LocalizationController.OnLocalizationUpdateEvent += UpdateTitle;
        Status = ModuleStatus.Ready;
        Debug.LogBreadcrumb("Ln init");
    }

    /// <summary>Adds a reminder of the game's own. It is planned with the others when the player leaves.</summary>
    public void ScheduleNotification(
        int requestId, string text, TimeSpan inTime, string? smallIcon = null, string? largeIcon = null)
    {
        _customNotifications.Add(
            new LocalNotificationData(requestId, _localizedTitle, text, Now + inTime, smallIcon, largeIcon));
        _notificationsWereScheduled = false;
    }

    /// <summary>Forgets the game's reminders. Those on the phone stay until all are planned anew.</summary>
    public void ClearCustomScheduledNotifications() => _customNotifications.Clear();

    /// <summary>A round has ended: a good moment to ask for the permission, when the game chooses it.</summary>
    public void TriggerEvent() => _platform?.TriggerEvent();

    /// <summary>Plans all reminders, once after each change of the game's.</summary>
    public void ScheduleNotifications()
    {
        if (!HasPermission || _notificationsWereScheduled)
        {
            return;
        }
        UpdatePreferredHour();
        UpdateTargetMessageId();
        ClearAndScheduleNotifications();
        _notificationsWereScheduled = true;
    }

    public void ClearScheduledNotifications()
    {
        Tell(platform => platform.UnscheduleAll(), "Couldn't clear scheduled notifications");
        SavedData.ScheduledNotifications.Clear();
        SaveData();
        _notificationsWereScheduled = false;
    }

    /// <summary>Forgets when the player was here and what he was told.</summary>
    public void ClearData()
    {
        SavedData = new Data();
        ClearScheduledNotifications();
    }

    public void SendTestNotification(float inSeconds)
    {
        // A player who leaves now has the reminders planned, and all that was planned before is gone then.
        ScheduleNotifications();
        var test = new LocalNotificationData(0, _localizedTitle, "Test notification", Now.AddSeconds(inSeconds));
        Tell(platform => platform.ScheduleNotification(test), "Couldn't send a test notification");
    }

    public void RemoveDeliveredNotifications() =>
        Tell(platform => platform.RemoveDeliveredNotifications(), "Couldn't remove delivered notifications");

    /// <summary>Those on the phone that are still to come, the earliest first.</summary>
    public List<LocalNotificationData> GetScheduledNotifications() =>
        Ask(platform => platform.GetFutureScheduledNotifications(), "Couldn't get scheduled notifications") ?? [];

    protected override void OnFocus(bool hasFocus)
    {
        if (!hasFocus && Status == ModuleStatus.Ready)
        {
            CheckIfAppWasOpenedByNotification();
            ScheduleNotifications();
        }
    }

    private void UpdateTitle() => _localizedTitle = LocalizationController.Get(_title);

    private async Task RequestPermissionAsync()
    {
        Debug.Log("Request notification permission");
        try
        {
            if (_platform!.PermissionStatus != PermissionStatus.NotRequested)
            {
                return;
            }
            var isGiven = await _platform.RequestNotificationPermissionAsync();
            Debug.Log($"Requested notification permission finished, given: {isGiven}");
            if (isGiven)
            {
                Analytics.NotificationPermissionAllowed();
            }
            else
            {
                Analytics.NotificationPermissionDenied();
            }
        }
        catch (OperationCanceledException)
        {
            // The player has dismissed the question. That says nothing.
        }
        catch (Exception exception)
        {
            Report(exception, "Notification permission request failed");
        }
    }

    /// <summary>Counts the opening, anew each time the player leaves.</summary>
    private void CheckIfAppWasOpenedByNotification()
    {
        if (!WasAppOpenedByNotification)
        {
            return;
        }
        RemoveDeliveredNotifications();
        var count = ++SavedData.CountOfOpenAppByNotification;
        Debug.LogBreadcrumb($"App has been opened by notification. Total count is {count}");
        SaveData();
        Analytics.AppOpenedByNotification(count);
    }

    /// <summary>The hour that has led the others for the longest wins a tie.</summary>
    private void UpdatePreferredHour()
    {
        var counter = SavedData.AppOpenedHourCounter;
        counter[Now.Hour] = counter.GetValueOrDefault(Now.Hour) + 1;
        var (hour, visits) = counter.Where(entry => entry.Key is >= 0 and < HoursPerDay).MaxBy(entry => entry.Value);
        if (visits > MostChanceVisits)
        {
            _preferredHour = hour;
        }
    }

    /// <summary>Goes on behind the last message that has come.</summary>
    private void UpdateTargetMessageId()
    {
        var data = SavedData;
        foreach (var notification in data.ScheduledNotifications.TakeWhile(HasCome))
        {
            data.TargetMessageId = notification.MessageId;
        }
        SaveData();
    }

    private static bool HasCome(Notification notification)
    {
        // Below the kind of the date its moment stands, whatever the time zone.
        const long moment = (1L << 62) - 1;
        return (notification.FireTime & moment) < Game.Clock.GetUtcNow().Ticks;
    }

    private void ClearAndScheduleNotifications()
    {
        ClearScheduledNotifications();
        var notifications = _customNotifications.Concat(GetNotificationListFromAppDeclination())
            .OrderBy(notification => notification.ScheduledTime).ToList();
        if (notifications.Count > MaxNotificationsToSchedule)
        {
            Debug.LogWarningFormat(
                "Max notification count was exceeded, amount of notifications: {0}", notifications.Count);
            notifications.RemoveRange(MaxNotificationsToSchedule, notifications.Count - MaxNotificationsToSchedule);
        }
        var scheduled = 0;
        try
        {
            foreach (var notification in notifications)
            {
                Schedule(notification);
                scheduled++;
            }
        }
        catch (Exception exception)
        {
            var count = notifications.Count;
            Report(exception, $"Failed to schedule, {scheduled} out of {count} notifications were scheduled");
        }
        Debug.LogBreadcrumb($"Scheduled notifications: {scheduled}");
        SaveData();
    }

    private void Schedule(LocalNotificationData notification)
    {
        if (notification.Id < CustomNotificationStartId)
        {
            SavedData.ScheduledNotifications.Add(new Notification
            {
                MessageId = notification.Id,
                FireTime = notification.FireTime.LocalDateTime.ToBinary(),
            });
        }
        _platform!.ScheduleNotification(notification);
    }

    private IEnumerable<LocalNotificationData> GetNotificationListFromAppDeclination()
    {
        if (_definitions.Length == 0)
        {
            yield break;
        }
        const int minutesPerHour = 60;
        var message = SavedData.TargetMessageId;
        for (var slot = 0; slot < DaysRange.Length; slot++)
        {
            message = (uint)(message + 1) < _definitions.Length ? message + 1 : 0;
            var definition = _definitions[message];
            var hour = _preferredHour ?? HoursRange[Game.Random.Next(HoursRange.Length)];
            var time = Now.Date.AddDays(DaysRange[slot]).AddHours(hour).AddMinutes(Game.Random.Next(minutesPerHour));
            yield return new LocalNotificationData(
                slot, _localizedTitle, definition.Message, time, definition.IconId, definition.LargeIconId);
        }
    }

    private void SaveData()
    {
        DataCache.SaveData(DataSaveId, SavedData, storeId: true);
        Game.Preferences.FlushSoon();
    }

    private T? Ask<T>(Func<ILocalNotificationsPlatform, T> question, string failure)
    {
        try
        {
            return _platform is null ? default : question(_platform);
        }
        catch (Exception exception)
        {
            Report(exception, failure);
            return default;
        }
    }

    private void Tell(Action<ILocalNotificationsPlatform> order, string failure) => Ask(
        platform =>
        {
            order(platform);
            return true;
        },
        failure);

    private void Report(Exception exception, string message) =>
        Debug.LogHandledException(new HandledException(exception, this, message));
}
