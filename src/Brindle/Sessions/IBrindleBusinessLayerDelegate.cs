namespace Pellar;

/// <summary>Makes the records that every session needs, in the words of one schema.</summary>
public interface IBrindleBusinessLayerDelegate
{
    void ReportInitEvent();

    void ReportClientInitEvent();

    /// <summary>The app was in the foreground for so long.</summary>
    void ReportSessionEvent(long durationInSeconds);
}
