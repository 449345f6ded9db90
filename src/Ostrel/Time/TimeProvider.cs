using Engine;

namespace Ostrel;

/// <summary>Tells the time, trusted when it can be, and how dates are stored as one number.</summary>
public interface ITimeProvider
{
    /// <summary>The online time when there is one, otherwise the device's.</summary>
    DateTime Now { get; }

    DateTime? NowOnline { get; }

    DateTime NowLocal { get; }

    DateTime FromLong(long value) => DateTime.FromBinary(value);

    long ToLong(DateTime date) => date.ToBinary();
}

public sealed class TimeProvider(IOnlineTime onlineTime) : ITimeProvider
{
    public DateTime Now => NowOnline ?? NowLocal;

    public DateTime? NowOnline => onlineTime.IsAvailable ? onlineTime.NowUtc : null;

    /// <summary>The device's time, in UTC.</summary>
    public DateTime NowLocal => Game.Current.Clock.GetUtcNow().UtcDateTime;
}

/// <summary>A clock that developers set by hand.</summary>
public sealed class TimeProviderMock : ITimeProvider
{
    public DateTime Now => NowLocal;

    public DateTime? NowOnline => NowLocal;

    public DateTime NowLocal { get; set; } = Game.Current.Clock.GetLocalNow().LocalDateTime;
}

/// <summary>Dates as whole seconds since 1970.</summary>
public static class TimeHelper
{
    public static DateTime ToDateTime(long unixSeconds) => DateTime.UnixEpoch.AddSeconds(unixSeconds);

    /// <summary>A date that does not say so is local. Parts of a second are cut off.</summary>
    public static long ToUnixTime(DateTime date) =>
        (date.ToUniversalTime() - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond;
}
