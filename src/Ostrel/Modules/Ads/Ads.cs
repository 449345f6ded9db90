namespace Ostrel;

/// <summary>The advertisements: not built yet.</summary>
public sealed class Ads : PersistentSingletonComponent<Ads>
{
    public AdsStats Stats { get; } = new();

    public void Initialize(
        AppDeclination appDeclination, IRemoteConfig remoteConfig, VipStatus? vipStatus, Inventory? inventory,
        CustomEventLib? customEvents, AttManager attManager, OstrelConfig? config, IMediator<ICoreEvent> mediator,
        string applicationVersion) => throw new DisableModuleException();
}
