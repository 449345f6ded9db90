/*
 * Queues the session records of the special schema; unlike its general counterpart, it reports no
 * level with a session.
 */
namespace Pellar.BrindleEvents.Special;

public sealed class BrindleBusinessLayerDelegate : IBrindleBusinessLayerDelegate
{
    public void ReportInitEvent() => new Init().Queue();

    public void ReportClientInitEvent() => new ClientInit().Queue();

    public void ReportSessionEvent(long durationInSeconds) => new Session { SessionLength = durationInSeconds }.Queue();
}
