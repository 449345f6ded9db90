using Engine;

namespace Ostrel;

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
