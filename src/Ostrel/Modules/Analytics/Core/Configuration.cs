namespace Ostrel.AnalyticsSystem;

/// <summary>The groups of events that the studio has switched off; none until that is known.</summary>
public sealed class Configuration
{
    public const string ConfigKey = "analytics_config";

    private Data _data = new();

    public Configuration(IRemoteConfig remoteConfig) => remoteConfig.Follow<Data>(
        ConfigKey, "RC", data => _data = data, onMissing: () => _data = new Data());

    public bool IsGroupIgnored(string groupName) => _data.IgnoreGroups?.Contains(groupName) ?? false;

    private sealed class Data
    {
        public string[]? IgnoreGroups = [];
    }
}
