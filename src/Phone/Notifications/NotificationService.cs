using Engine;

namespace Phone;

/// <summary>
/// Keeps what the app wants to tell its player later. What comes due while he is away shows when he comes back to the
/// app or starts it anew, the latest notification alone. What comes due while he plays is not shown.
/// </summary>
public sealed class NotificationService
{
    private const string FileName = "notifications";

    private static readonly AppValue<NotificationService> Running = new(() => new NotificationService());

    private readonly Record record = Device.Current.Storage.Read<Record>(FileName);
    private bool hasChanged;

    private NotificationService()
    {
        TellWhatCameDue();
        Game.Current.Settled += Store;
        Game.Current.Quitting += () =>
        {
            DropWhatCameDue();
            Store();
        };
    }

    public static NotificationService Instance => Running.Value;

    /// <summary>Whether the player lets the app send anything.</summary>
    public bool AreEnabled => Device.Current.Settings.PlatformLevel < PermissionService.FirstLevelThatAsks
        ? Device.Current.Settings.Notifications.AreEnabled
        : PermissionService.Instance.IsGranted(PermissionService.PostNotifications);

    /// <summary>The one whose click has brought the player to the app.</summary>
    public Notification? Opened { get; private set; }

    /// <summary>Those that wait for their time.</summary>
    public IReadOnlyList<Notification> Planned => record.Planned;

    /// <summary>What is about to slide in over the app.</summary>
    internal Notification? Next { get; set; }

    public void RegisterChannel(NotificationChannel channel)
    {
        Note(nameof(RegisterChannel), channel);
        hasChanged |= record.Channels.Add(channel.Id);
    }

    /// <summary>Shows a notification when its time comes, and returns the number that the phone gives it.</summary>
    public int Send(Notification notification, string channelId)
    {
        Note(nameof(Send), notification, channelId);
        if (!record.Channels.Contains(channelId))
        {
            throw new ServiceException($"The app has no channel \"{channelId}\" for notifications");
        }
        record.Planned.Add(notification with { Id = ++record.LastId });
        hasChanged = true;
        return record.LastId;
    }

    public void CancelPlanned()
    {
        Note(nameof(CancelPlanned));
        hasChanged |= record.Planned.Count > 0;
        record.Planned.Clear();
    }

    /// <summary>Takes away what lies among the phone's notifications. What slides in over the app keeps its time: apps
    /// tidy up when they start, and the player would never see it.</summary>
    public void CancelShown() => Note(nameof(CancelShown));

    /// <summary>Slides a notification in over the app.</summary>
    public void Show(Notification notification) => Next = notification;

    internal void Open(Notification notification) => Opened = notification;

    /// <summary>The player is back.</summary>
    internal void TellWhatCameDue()
    {
        var due = TakeDue();
        if (due.Count > 0 && AreEnabled)
        {
            var latest = due.MaxBy(notification => notification.FireTime);
            if (Device.Current.Settings.Notifications.OpensApp)
            {
                Opened = latest;
            }
            else
            {
                Show(latest);
            }
        }
    }

    /// <summary>The player leaves.</summary>
    internal void DropWhatCameDue() => TakeDue();

    private List<Notification> TakeDue()
    {
        var now = Game.Current.Clock.GetUtcNow().ToUnixTimeMilliseconds();
        var due = record.Planned.FindAll(notification => notification.FireTime <= now);
        record.Planned.RemoveAll(notification => notification.FireTime <= now);
        hasChanged |= due.Count > 0;
        return due;
    }

    /// <summary>Apps send dozens at once, and mostly when they are closed.</summary>
    private void Store()
    {
        if (hasChanged)
        {
            hasChanged = false;
            Device.Current.Storage.Write(FileName, record);
        }
    }

    private static void Note(string call, params object?[] arguments) =>
        Device.Current.Calls.Add(nameof(NotificationService), call, arguments);

    private sealed class Record
    {
        public HashSet<string> Channels { get; init; } = [];

        public int LastId { get; set; }

        public List<Notification> Planned { get; init; } = [];
    }
}

/// <summary>Tells what the player lets the app send.</summary>
[JavaName("com.ostrel.HvLocalNotificationsHelper")]
internal static class HvLocalNotificationsHelper
{
    public static bool AreNotificationEnabled() => NotificationService.Instance.AreEnabled;

    /// <summary>Whether the player has said no, and may be asked once more.</summary>
    public static bool ShouldShowRequestPermissionRationale() =>
        PermissionService.Instance.Find(PermissionService.PostNotifications) == PermissionAnswer.Denied;

    public static object[] GetSavedNotificationIntents() => [.. NotificationService.Instance.Planned];
}
