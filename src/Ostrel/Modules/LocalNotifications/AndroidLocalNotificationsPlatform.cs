/*
 * Carries reminders to Android's notification service and gets the player's permission for them.
 * Initialize comes first: it registers the channel when no question is needed, or else loads the
 * count of calm moments and the time of the last question. RequestNotificationPermissionAsync
 * hands out a task; TryShowNotificationRequest, reached through the event queue or through
 * TriggerEvent depending on the mode, decides whether to ask, and OnResponseGiven ends the task.
 * Reminders leave as Unix milliseconds and are read back through HvLocalNotificationsHelper as
 * local times.
 */
using Engine;
using Phone;

namespace Ostrel;

/// <summary>Sends reminders on Android. From Android 13 on the player is asked first: once he has played some rounds,
/// in a calm moment, and once a day at most.</summary>
public sealed class AndroidLocalNotificationsPlatform : ILocalNotificationsPlatform
{
    /// <summary>
    /// Android ties the player's own settings to this id, so another id would make a new channel
    /// without them.
    /// </summary>
    private const string ChannelId = "game_channel0";
    private const string ChannelDescription = "Game notification";
    /// <summary>
    /// Holds DateTime ticks of the local clock, not Unix time.
    /// </summary>
    private const string LastRequestDateTimeKey = "notifications_last_requested";
    private const string EndRoundEventsKey = "notifications_endround_events";
    private const string DefaultIconId = "app_notification_icon_small";
    private const string DefaultLargeIconId = "app_notification_icon_large";

    private int _triggerEventsReceived;
    private DateTime _lastRequestDateTime;
    /// <summary>
    /// Stays 0 when Initialize finds that no question is needed.
    /// </summary>
    private int _roundsToWait;
    private bool _isHandledManually;
    private TaskCompletionSource<bool>? _requestPermissionTcs;

    public PermissionStatus PermissionStatus => AndroidLocalNotificationUtils.PermissionStatus;

    private static AppDeclination App => AppDeclinationManager.AppDeclination!;
    private static DateTime Now => Game.Current.Clock.GetLocalNow().DateTime;

    public void Initialize(bool isHandledManually)
    {
        _isHandledManually = isHandledManually;
        AndroidLocalNotificationUtils.ClearSavedStatus();
        if (AndroidLocalNotificationUtils.IsBelowAndroid13 || PermissionStatus == PermissionStatus.Allowed)
        {
            RegisterChannel();
            return;
        }
        _triggerEventsReceived = DataCache.GetInt(EndRoundEventsKey);
        // The DateTime constructor throws on ticks outside this range. The default, a day in the
        // year 1, never equals today and so doesn't hold back the question.
        _lastRequestDateTime = DataCache.GetLong(LastRequestDateTimeKey) is var ticks
            && ticks >= 0 && ticks <= DateTime.MaxValue.Ticks ? new DateTime(ticks) : default;
        _roundsToWait = App.RoundsPlayedBeforePermissionRequest;
    }

    /// <summary>
    /// ScheduledTime is only DateTime.MinValue here. Don't read FireTime from this record: in a
    /// zone east of UTC its moment would lie before the year 1, and the constructor throws.
    /// </summary>
    public LocalNotificationData? GetLastReceivedNotification() =>
        NotificationService.Instance.Opened is { } opened
            ? new LocalNotificationData(
                opened.Id, opened.Title, opened.Body, DateTime.MinValue, opened.SmallIcon, opened.LargeIcon)
            : null;

    /// <summary>
    /// The task ends only in OnResponseGiven. With manual handling nothing is queued, so it stays
    /// open until a TriggerEvent leads to the question and the player answers.
    /// </summary>
    public Task<bool> RequestNotificationPermissionAsync()
    {
        _requestPermissionTcs = new TaskCompletionSource<bool>();
        if (!_isHandledManually)
        {
            EventManager.Instance.EnqueueDistraction(TryShowNotificationRequest, 0);
        }
        return _requestPermissionTcs.Task;
    }

    public void ScheduleNotification(LocalNotificationData notification) => NotificationService.Instance.Send(
        new Notification
        {
            FireTime = notification.FireTime.ToUnixTimeMilliseconds(),
            Title = notification.Title,
            Body = notification.Body,
            SmallIcon = ChooseIcon(notification.SmallIcon, DefaultIconId, App.NotificationsIcons),
            LargeIcon = ChooseIcon(notification.LargeIcon, DefaultLargeIconId, App.LargeNotificationsIcons),
        },
        ChannelId);

    /// <summary>
    /// The icons aren't read back and stay null. A reminder due exactly now is already left out.
    /// </summary>
    public List<LocalNotificationData> GetFutureScheduledNotifications() =>
        HvLocalNotificationsHelper.GetSavedNotificationIntents()
            .Select(intent => new LocalNotificationData(
                intent.Get<int>("Id"), intent.Get<string>("Title"), intent.Get<string>("Body"),
                ToLocalTime(intent.Get<long>("FireTime"))))
            .Where(notification => notification.ScheduledTime > Now)
            .OrderBy(notification => notification.ScheduledTime)
            .ToList();

    public void UnscheduleAll() => NotificationService.Instance.CancelPlanned();

    public void RemoveDeliveredNotifications() => NotificationService.Instance.CancelShown();

    public void TriggerEvent()
    {
        if (_isHandledManually)
        {
            TryShowNotificationRequest();
        }
        else
        {
            Debug.LogError("Notifications popup set to be handled automatically, but event triggered manually.");
        }
    }

    /// <summary>
    /// Turns the stored moment back into the time on the wall, to be compared with Now: 3,600,000
    /// ms is 01:00 UTC on 1 January 1970, and 03:00 in a zone two hours ahead.
    /// </summary>
    private static DateTime ToLocalTime(long fireTime) => TimeZoneInfo.ConvertTime(
        DateTimeOffset.FromUnixTimeMilliseconds(fireTime), Game.Current.Clock.LocalTimeZone).DateTime;

    /// <summary>
    /// A name counts only if the app's settings list it; with a null list or an unknown name the
    /// usual icon is taken.
    /// </summary>
    private static string ChooseIcon(string? name, string usual, NotificationTextures[]? icons) =>
        !string.IsNullOrEmpty(name) && icons?.Any(icon => icon.Id == name) == true ? name : usual;

    private static void RegisterChannel() => NotificationService.Instance.RegisterChannel(new NotificationChannel(
        ChannelId, "Default Channel", ChannelDescription, ChannelImportance.Default, LockScreenVisibility.Private));

    /// <summary>Counts a calm moment, and returns whether the player was asked.</summary>
    private bool TryShowNotificationRequest()
    {
        // Counted before the comparison: with 3 rounds to wait and nothing saved, the first two
        // calls save 1 and 2, and the third goes on. That third count isn't saved, so after a
        // restart the next call gets past this check at once.
        _triggerEventsReceived++;
        if (_triggerEventsReceived < _roundsToWait)
        {
            DataCache.SaveInt(EndRoundEventsKey, _triggerEventsReceived);
            Game.Current.Preferences.FlushSoon();
            return false;
        }
        // A last time that lies in the future doesn't count: the clock was set back.
        if (Now.Date == _lastRequestDateTime.Date)
        {
            return false;
        }
        // Takes the queued entry back before asking, so that the queue doesn't bring up the
        // question again.
        if (!_isHandledManually)
        {
            EventManager.Instance.DequeueDistraction(TryShowNotificationRequest);
        }
        AndroidLocalNotificationUtils.RequestPermission(OnResponseGiven);
        _lastRequestDateTime = Now;
        DataCache.SaveLong(LastRequestDateTimeKey, _lastRequestDateTime.Ticks);
        Game.Current.Preferences.FlushSoon();
        return true;
    }

    /// <summary>
    /// A dismissal cancels the task, which the awaiting code can tell from a refusal. The Try calls
    /// ignore an answer to a task that has already ended, as when the player is asked again on a
    /// later day.
    /// </summary>
    private void OnResponseGiven(AndroidLocalNotificationUtils.ResponseType response)
    {
        switch (response)
        {
            case AndroidLocalNotificationUtils.ResponseType.SwipedAway:
                _requestPermissionTcs?.TrySetCanceled();
                break;
            case AndroidLocalNotificationUtils.ResponseType.Denied:
                _requestPermissionTcs?.TrySetResult(false);
                break;
            case AndroidLocalNotificationUtils.ResponseType.Accepted:
                // Comes before the result, because ending the task can run the awaiting code at
                // once, and that code may count on the channel.
                RegisterChannel();
                _requestPermissionTcs?.TrySetResult(true);
                break;
        }
    }
}

/// <summary>Asks an Android phone about the messages that the app leaves there for later.</summary>
public static class HvLocalNotificationsHelper
{
    private static readonly AppValue<JavaClass> _helperClass =
        new(() => new JavaClass("com.ostrel.HvLocalNotificationsHelper"));

    /// <summary>
    /// The string must match the method in the Java class, whose spelling differs from the
    /// property's.
    /// </summary>
    public static bool AreNotificationsEnabled => _helperClass.Value.CallStatic<bool>("AreNotificationEnabled");

    /// <summary>Whether the player should first read what they are for.</summary>
    public static bool ShouldShowRequestPermissionRationale =>
        _helperClass.Value.CallStatic<bool>("ShouldShowRequestPermissionRationale");

    /// <summary>The messages that wait for their time.</summary>
    public static JavaObject[] GetSavedNotificationIntents() =>
        _helperClass.Value.CallStatic<JavaObject[]>("GetSavedNotificationIntents");
}
