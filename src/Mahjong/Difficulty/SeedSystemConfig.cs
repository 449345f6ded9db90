namespace Mahjong;

/// <summary>The remote switch of the <see cref="SeedSystem"/>.</summary>
public sealed class SeedSystemConfig
{
    /// <summary>Deals the seeds that were chosen for the levels; else every deal is random.</summary>
    public bool Enabled;
}
