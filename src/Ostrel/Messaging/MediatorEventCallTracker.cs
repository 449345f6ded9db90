using System.Text;

namespace Ostrel;

/// <summary>Tells developers which messages of a bus have been raised. A bus without a history shows none.</summary>
public sealed class MediatorEventCallTracker<TService>(Mediator<TService> mediator)
{
    private readonly StringBuilder text = new();

    /// <summary>How often each type of message that has subscribers was raised.</summary>
    public OrderedDictionary<Type, int> GetUpdatedData()
    {
        var counts = new OrderedDictionary<Type, int>(
            mediator.Subscribers.Keys.Select(type => KeyValuePair.Create(type, 0)));
        foreach (var (type, messages) in mediator.GetCompleteHistory().Where(entry => counts.ContainsKey(entry.Type)))
        {
            counts[type] = messages.Count;
        }
        return counts;
    }

    public string GetAllMethods()
    {
        text.Clear();
        foreach (var (type, count) in GetUpdatedData())
        {
            var color = count > 0 ? "green" : "red";
            var name = type.Name.Replace("Brindle", "");
            text.Append($"<color={color}>Event: {name} - Called: {count} time(s)</color>\n");
        }
        return text.ToString();
    }

    public override string ToString() => GetAllMethods();
}
