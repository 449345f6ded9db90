/*
 * Puts each report into one queue and runs the queue from its front, so nothing overtakes an
 * earlier report. Send empties it at once when the analytics are ready; otherwise a routine does
 * so as soon as they are.
 */
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Hands over what the game reports, in order: until the analytics are ready, all of it waits here.</summary>
public static class AnalyticEvents
{
    private static readonly AppValue<Queue<Action>> Waiting = new(() => new Queue<Action>());

    public static void Send(Action report)
    {
        var waiting = Waiting.Value;
        waiting.Enqueue(report);
        if (Analytics.IsReady)
        {
            SendAll(waiting);
        }
        else if (waiting.Count == 1)
        {
            // Only the report that finds the queue empty starts a routine; later ones are sent by
            // the same routine.
            Game.Current.Routines.Start(owner: null, SendWhenReady(waiting));
        }
    }

    private static IEnumerator<Wait?> SendWhenReady(Queue<Action> waiting)
    {
        yield return Wait.Until(() => Analytics.IsReady);
        SendAll(waiting);
    }

    private static void SendAll(Queue<Action> waiting)
    {
        while (waiting.TryDequeue(out var report))
        {
            // A report that throws is logged and dropped, and those behind it still go out.
            try
            {
                report();
            }
            catch (Exception exception)
            {
                Debug.LogException(exception);
            }
        }
    }
}
