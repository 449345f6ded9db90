namespace Ostrel;

/// <summary>Shows the studio's other games: not built yet.</summary>
public sealed class CrossPromo : Module<CrossPromo>
{
    public sealed class Builder
    {
        public Builder SetResourceProvider(LocalAssetResourceProvider provider) => this;

        public Builder SetSortingProvider(RemoteConfigSortingProvider provider) => this;

        public CrossPromo Initialize() => throw new DisableModuleException();
    }
}

/// <summary>Where the games come from.</summary>
public sealed record LocalAssetResourceProvider(OstrelConfig? Config);

/// <summary>In which order the games come.</summary>
public sealed record RemoteConfigSortingProvider(IRemoteConfig RemoteConfig);

/// <summary>The studio's other games on one platform; none so far.</summary>
public sealed class CrossPromoAssetDatabase;
