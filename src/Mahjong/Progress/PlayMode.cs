namespace Mahjong;

public enum PlayMode
{
    /// <summary>The levels of the main journey, one after the other.</summary>
    Classic,

    /// <summary>Levels of the main journey in any order, once all of them are done.</summary>
    Endless,

    /// <summary>The levels of the month.</summary>
    Journey,
}
