/*
 * Turns session milestones into queued records of the general schema.
 */
namespace Pellar.BrindleEvents.General;

/// <param name="getLevelIndex">Tells how many games have ended.</param>
public sealed class BrindleBusinessLayerDelegate(Func<float> getLevelIndex) : IBrindleBusinessLayerDelegate
{
    public void ReportInitEvent() => new Init().Queue();

    public void ReportClientInitEvent() => new ClientInit().Queue();

    /// <summary>
    /// The level is read anew for each report, and the cast cuts off the fraction: 7.9 becomes 7.
    /// </summary>
    public void ReportSessionEvent(long durationInSeconds) =>
        new Session { LevelIndex = (int)getLevelIndex(), SessionLength = durationInSeconds }.Queue();
}
