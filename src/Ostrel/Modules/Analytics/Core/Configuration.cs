namespace Ostrel.AnalyticsSystem;

/// <summary>The groups of events that the studio has switched off; none until that is known.</summary>
public sealed class Configuration
{
    public const string ConfigKey = "analytics_config";

    private readonly IRemoteConfig _remoteConfig;
    private Data _data = new();

    public Configuration(IRemoteConfig remoteConfig)
    {
        _remoteConfig = remoteConfig;
        Read();
        remoteConfig.OnConfigFetched += Read;
    }

    public bool IsGroupIgnored(string groupName) => _data.IgnoreGroups?.Contains(groupName) ?? false;

    private void Read() => ReadAsync().FireAndForget();

    private async Task ReadAsync() =>
        _data = await _remoteConfig.DeserializeAsync<Data>(ConfigKey, "RC") ?? new Data();

    private sealed class Data
    {
        public string[]? IgnoreGroups = [];
    }
}
