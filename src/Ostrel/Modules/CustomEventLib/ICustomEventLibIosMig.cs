namespace Ostrel;

/// <summary>Lets the counters of the earlier iOS app be carried over.</summary>
public interface ICustomEventLibIosMig
{
    /// <param name="trigger">What to count.</param>
    /// <param name="amount">How much to add.</param>
    /// <param name="checkEvents">Whether events may be sent now that the counter has grown.</param>
    void IncreaseEvent(CustomEventTrigger trigger, int amount, bool checkEvents);

    /// <summary>The record itself, not a copy.</summary>
    CustomEventLib.Data GetData();

    void Save();
}
