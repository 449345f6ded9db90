namespace Phone;

public sealed class AttributionSettings
{
    public AttributionOutcome Answer { get; set; } = AttributionOutcome.Organic;

    /// <summary>The campaign that brought the player, when one did.</summary>
    public string Campaign { get; set; } = "spring-UACATpuzzle.video";
}

/// <summary>What the attribution service finds out after its start.</summary>
public enum AttributionOutcome
{
    /// <summary>The player came by himself.</summary>
    Organic,

    Campaign,

    /// <summary>A campaign, but the app has stopped waiting by then.</summary>
    Late,

    Error,
    BrokenJson,
    Silent,
}
