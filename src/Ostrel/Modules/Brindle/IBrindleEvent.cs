namespace Ostrel;

/// <summary>Marks the messages for the publisher's statistics.</summary>
public interface IBrindleEvent;
