using System.Text.Json.Serialization;
using Engine;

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

/// <summary>A reminder as the phone gets it.</summary>
/// <param name="Id">Those of the library lie below <see cref="LocalNotifications.CustomNotificationStartId"/>.</param>
/// <param name="Title">Its first line.</param>
/// <param name="Body">What it says.</param>
/// <param name="ScheduledTime">By the clock on the player's wall.</param>
/// <param name="SmallIcon">The usual one when this is left out.</param>
/// <param name="LargeIcon">The usual one when this is left out.</param>
public sealed record LocalNotificationData(
    int Id, string Title, string Body, DateTime ScheduledTime, string? SmallIcon = null, string? LargeIcon = null)
{
    /// <summary>The moment of <see cref="ScheduledTime"/>. In the hour that the clock skips in spring it comes an hour
    /// later.</summary>
    public DateTimeOffset FireTime =>
        new(ScheduledTime, Game.Current.Clock.LocalTimeZone.GetUtcOffset(ScheduledTime));
}
