namespace Ostrel;

/// <summary>The way out for events that are sent once.</summary>
public interface ICustomEventLibFrameworks
{
    /// <summary>Events wait until then.</summary>
    bool AreFrameworksReady { get; }

    bool SendEvent(string name);
}
