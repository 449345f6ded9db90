namespace Mahjong;

/// <summary>The address of a level: its theme's journey id and its index in that theme.</summary>
public readonly record struct LevelInformation(string JourneyId, int LevelIndexInJourney)
{
    /// <summary>Names no level.</summary>
    public static readonly LevelInformation None = new("", -1);

    public bool NamesLevel => LevelIndexInJourney != -1 && !string.IsNullOrEmpty(JourneyId);

    public override string ToString() => $"({JourneyId}, {LevelIndexInJourney})";
}
