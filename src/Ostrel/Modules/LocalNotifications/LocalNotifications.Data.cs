using System.Text.Json.Serialization;

namespace Ostrel;

public sealed partial class LocalNotifications
{
    /// <summary>What is kept between the starts.</summary>
    public sealed class Data
    {
        internal const int NoMessage = -1;

        /// <summary>How often the player was here in each hour of the day, the first one first.</summary>
        [JsonRequired]
        public OrderedDictionary<int, int> AppOpenedHourCounter = [];

        /// <summary>The library's own reminders as planned last, the earliest first.</summary>
        [JsonRequired]
        public List<Notification> ScheduledNotifications = [];

        /// <summary>The <see cref="Notification.MessageId"/> of the last one that has come.</summary>
        public int TargetMessageId = NoMessage;

        public int CountOfOpenAppByNotification;
    }

    public struct Notification
    {
        /// <summary>The number of its day among those on which reminders come.</summary>
        public int MessageId;

        /// <summary>A date as <see cref="DateTime.ToBinary"/> writes it.</summary>
        public long FireTime;
    }
}
