namespace Ostrel;

/// <summary>Which of the studio's games are shown, and in which order.</summary>
public interface ISortingProvider
{
    IEnumerable<GameEntry> Sort(IReadOnlyList<GameEntry> entries);
}

/// <summary>Shows all games in the order in which they come.</summary>
public sealed class AsIsSortingProvider : ISortingProvider
{
    public IEnumerable<GameEntry> Sort(IReadOnlyList<GameEntry> entries) => entries;
}
