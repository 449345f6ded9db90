namespace Ostrel;

/// <summary>Lets developers move the counters.</summary>
public interface ICustomEventLibDebug
{
    void IncreaseEventDebug(CustomEventTrigger trigger, int amount, bool check);
}
