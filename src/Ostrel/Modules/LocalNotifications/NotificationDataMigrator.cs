/*
 * Loads the saved reminder data and moves a record from the old id to the new one. While an old
 * record exists it wins over the new one; LoadOldData reads it, and LoadData converts, saves and
 * then removes it, so later loads take the short path.
 */
using System.Text.Json;

namespace Ostrel;

/// <summary>Reads what is kept of the reminders, also as an earlier version of the game has left it.</summary>
internal static class NotificationDataMigrator
{
    /// <summary>Spelt as players have it on their phones.</summary>
    private const string OldDataId = "local_notofications";

    public static LocalNotifications.Data LoadData()
    {
        if (!DataCache.HasData(OldDataId))
        {
            return DataCache.LoadDataOrNone<LocalNotifications.Data>(LocalNotifications.DataSaveId) ?? new();
        }
        // Without a readable record the data starts empty, with NoMessage as the target.
        var old = LoadOldData() ?? new PartialData();
        var data = new LocalNotifications.Data
        {
            AppOpenedHourCounter = old.AppOpenedHourCounter ?? [],
            ScheduledNotifications =
            [
                .. from notification in (old as OldData)?.scheduledNotifications ?? []
                   select new LocalNotifications.Notification
                   {
                       MessageId = notification.messageId,
                       FireTime = notification.time.ToBinary(),
                   },
            ],
            TargetMessageId = old.targetMessageId,
            CountOfOpenAppByNotification = old.countOfOpenAppByNotification,
        };
        // Saved before the old record is removed: if the app stops in between, the next start
        // converts it again and nothing is lost.
        DataCache.SaveData(LocalNotifications.DataSaveId, data, storeId: true);
        DataCache.RemoveData(OldDataId);
        return data;
    }

    /// <summary>The whole record, or what is left of it when its list is damaged.</summary>
    private static PartialData? LoadOldData()
    {
        try
        {
            return DataCache.LoadData<OldData>(OldDataId);
        }
        catch (Exception exception) when (exception is JsonException or FormatException)
        {
            Debug.LogBreadcrumb("LN data fixed when deserializing");
        }
        // PartialData has no list, so the damaged part is skipped while the hour counts and the
        // two numbers can still be read.
        var partial = DataCache.LoadDataOrNone<PartialData>(OldDataId);
        if (partial is null)
        {
            Debug.LogBreadcrumb("LN data fixed when fix after deserializing");
        }
        return partial;
    }

    /// <summary>
    /// The property names are the keys in the stored JSON, so renaming one would lose its value.
    /// </summary>
    private class PartialData
    {
        public OrderedDictionary<int, int>? AppOpenedHourCounter { get; set; }
        public int targetMessageId { get; set; } = LocalNotifications.Data.NoMessage;
        public int countOfOpenAppByNotification { get; set; }
    }

    private sealed class OldData : PartialData
    {
        public List<NotificationRef>? scheduledNotifications { get; set; }
    }

    private struct NotificationRef
    {
        public int messageId { get; set; }
        public DateTime time { get; set; }
    }
}
