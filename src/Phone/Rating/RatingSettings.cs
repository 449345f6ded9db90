namespace Phone;

public sealed class RatingSettings
{
    public ReviewOutcome Review { get; set; } = ReviewOutcome.Finished;
}
