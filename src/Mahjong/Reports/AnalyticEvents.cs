using Engine;
using Ostrel;

namespace Mahjong;

public static class AnalyticEvents
{
    /// <summary>Runs the action as soon as analytics are ready, if the sender still lives then.</summary>
    public static void Send(Component sender, Action action)
    {
        if (Analytics.IsReady)
        {
            action();
        }
        else
        {
            sender.StartRoutine(SendWhenReady(action));
        }
    }

    private static IEnumerator<Wait?> SendWhenReady(Action action)
    {
        yield return Wait.Until(() => Analytics.IsReady);
        action();
    }
}
