namespace Ostrel;

/// <summary>Whether and where the publisher hears of the game, from the next launch on.</summary>
public sealed class BrindleData
{
    public const string RemoteConfigKey = "BrindleData";

    public bool ShouldInitialize = true;

    /// <summary>The production server, not the one for trials.</summary>
    public bool IsProd = true;
}
