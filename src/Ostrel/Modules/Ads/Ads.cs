namespace Ostrel;

/// <summary>The advertisements: there are none yet.</summary>
public sealed class Ads : PersistentSingletonComponent<Ads>, IModuleStatus
{
    public AdsStats Stats { get; } = new();

    public ModuleStatus Status { get; private set; }
}
