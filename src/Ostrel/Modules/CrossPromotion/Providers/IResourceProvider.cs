namespace Ostrel;

/// <summary>Where the studio's games come from.</summary>
public interface IResourceProvider
{
    IReadOnlyList<GameEntry> Entries { get; }
}
