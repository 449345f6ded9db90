namespace Phone;

public sealed class RatingSettings
{
    public ReviewOutcome Review { get; set; } = ReviewOutcome.Finished;
}

/// <summary>How the store's own review ends.</summary>
public enum ReviewOutcome
{
    Finished,
    Error,
    NoStore,
}
