namespace Ostrel;

/// <summary>Dates as whole seconds since 1970.</summary>
public static class TimeHelper
{
    public static DateTime ToDateTime(long unixSeconds) => DateTime.UnixEpoch.AddSeconds(unixSeconds);

    /// <summary>A date that does not say so is local. Parts of a second are cut off.</summary>
    public static long ToUnixTime(DateTime date) =>
        (date.ToUniversalTime() - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond;
}
