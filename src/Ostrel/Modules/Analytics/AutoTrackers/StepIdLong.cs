using System.Globalization;

namespace Ostrel.AnalyticsSystem;

/// <summary>Events that are sent when a count reaches certain numbers.</summary>
/// <param name="category">Their group.</param>
/// <param name="id">Their name, with "{0}" for the number.</param>
/// <param name="possibleValues">The numbers.</param>
public sealed class StepIdLong(string category, string id, params long[] possibleValues)
{
    /// <summary>The event's name; none when nothing is sent at this number.</summary>
    public string? Get(long value) =>
        possibleValues.Contains(value) ? string.Format(CultureInfo.InvariantCulture, id, value) : null;

    public bool TrySend(Manager manager, long value)
    {
        if (Get(value) is not { } eventId)
        {
            return false;
        }
        manager.SendFlattenedEvent(category, eventId);
        return true;
    }
}
