namespace Ostrel;

/// <summary>Which of the studio's games are shown, and in which order.</summary>
public interface ISortingProvider
{
    IEnumerable<GameEntry> Sort(IReadOnlyList<GameEntry> entries);
}
