namespace Ostrel;

/// <summary>The games that the app brings along.</summary>
public sealed class LocalAssetResourceProvider(OstrelConfig? config) : IResourceProvider
{
    public IReadOnlyList<GameEntry> Entries { get; } = config?.CrossPromo.InUse.FindEntries() ?? [];
}
