namespace Pellar;

/// <summary>Makes the records that every session needs, in the words of one schema.</summary>
public interface IBrindleBusinessLayerDelegate
{
    void ReportInitEvent();

    void ReportClientInitEvent();

    /// <summary>A match was played for so long without a break. The schemas of this library have no record for
    /// it.</summary>
    void ReportMatchEvent(Guid matchId, long durationInSeconds, double durationInSecondsWithDecimals)
    {
    }

    /// <summary>The app was in the foreground for so long.</summary>
    void ReportSessionEvent(long durationInSeconds);
}
