namespace Ostrel;

/// <summary>How the publisher hears of the game: not at all, as any game, or in the game's own words.</summary>
public enum BrindleMode
{
    None = 0,
    General = 1,
    Special = 2,
}
