using Engine;
using Phone;

namespace Ostrel;

public sealed class RemoteConfig : IRemoteConfig
{
    private static readonly AppValue<RemoteConfig> Running = new(() => new RemoteConfig());

    public event Action? OnConfigFetched;

    public static IRemoteConfig Instance => Running.Value;

    public Task BringOnlineAsync()
    {
        ThreadManager.Instance.RunOnMainThread(OnConfigFetched);
        return Task.CompletedTask;
    }

    public string GetString(string key) => Device.Current.Settings.RemoteConfig.RemoteValues.GetValueOrDefault(key, "");
}
