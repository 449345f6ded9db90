namespace Phone;

/// <summary>How the store's own review ends.</summary>
public enum ReviewOutcome
{
    Finished,
    Error,
    NoStore,
}
