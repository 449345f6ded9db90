using System.Text;
using Engine;

namespace Ostrel;

/// <summary>Popups that wait for a calm moment, the most important first. One shows at a time; those that decline
/// stay.</summary>
public sealed class UserDistractionsHandler
{
    private sealed record Distraction(uint Priority, Func<bool> Action);

    private readonly SortedSet<Distraction> distractions =
        new(Comparer<Distraction>.Create((one, other) => other.Priority.CompareTo(one.Priority)));

    /// <summary>No two share a priority: a later one that asks for a taken one moves up, and so comes first.</summary>
    public void EnqueueDistraction(Func<bool> action, uint priority)
    {
        while (!distractions.Add(new Distraction(priority, action)))
        {
            priority = unchecked(priority + 1);
        }
    }

    public void DequeueDistraction(Func<bool> action) =>
        distractions.RemoveWhere(distraction => distraction.Action == action);

    public void DistractUser()
    {
        foreach (var distraction in distractions.ToArray())
        {
            var isShown = false;
            Game.Current.Log.Guard(() => isShown = distraction.Action(), "A popup failed to show");
            if (isShown)
            {
                distractions.RemoveWhere(queued => queued == distraction);
                return;
            }
        }
    }

    public string LogOfDistractions(StringBuilder text)
    {
        text.Clear();
        foreach (var distraction in distractions)
        {
            text.Append($"Priority: {distraction.Priority} Name: {distraction.Action.Method.Name}\n");
        }
        return text.ToString();
    }
}
