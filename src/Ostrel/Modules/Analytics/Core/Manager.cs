using Engine;
using Phone;

namespace Ostrel.AnalyticsSystem;

/// <summary>Tells every provider what players do. A provider that fails keeps no other from hearing it.</summary>
public sealed class Manager : IModuleStatus
{
    private const int WaitMilliseconds = 100;

    private readonly Configuration _configuration;
    private readonly List<IProvider> providers = [];

    /// <summary>Starts the providers and doesn't wait for them.</summary>
    public Manager(
        string userId, AnalyticsConfig config, Configuration configuration, params IReadOnlyList<IProvider> providers)
    {
        Log("Start. UserId " + userId);
        (UserId, Config, _configuration) = (userId, config, configuration);
        foreach (var provider in providers)
        {
            RegisterProvider(provider);
        }
        InitializeProviders().FireAndForget();
    }

    /// <summary>A provider learns of it only when it starts.</summary>
    public string UserId { get; private set; }

    public AnalyticsConfig Config { get; }

    /// <summary>Whether every provider has started or failed to.</summary>
    public bool Inited { get; private set; }

    /// <summary>Those that have failed. They hear everything all the same.</summary>
    public IReadOnlyList<IProvider> NotInitializedProviders { get; private set; } = [];

    public ModuleStatus Status
    {
        get
        {
            if (NotInitializedProviders.Count > 0)
            {
                return ModuleStatus.Error;
            }
            var waiting = providers.Find(provider =>
                provider.Status is ModuleStatus.Initializing or ModuleStatus.WaitingInitialization);
            return waiting?.Status ?? (Inited ? ModuleStatus.Ready : ModuleStatus.WaitingInitialization);
        }
    }

    public static void Log(string text) => Debug.Log(text);

    public void RegisterProvider(IProvider provider)
    {
        if (!providers.Contains(provider))
        {
            providers.Add(provider);
        }
    }

    public IReadOnlyList<IProvider> GetProviders() => providers;

    public void ChangeUserId(string userId) => UserId = userId;

    /// <param name="group">What the event belongs to; the studio can switch a group off.</param>
    /// <param name="eventId">The event's name.</param>
    /// <param name="parameters">Its values, in order.</param>
    public void SendEvent(string group, string eventId, params Parameter[] parameters) =>
        SendEvent(group, eventId, parameters, _ => true);

    /// <summary>Sends an event whose name carries the values, beside one that has them as parameters. Providers for
    /// which such a name is too long do without it.</summary>
    public void SendFlattenedEvent(string group, string eventId)
    {
        if (AnalyticsSystem.Config.SendDuplicatedSingleEvents)
        {
            SendEvent(group, eventId, [], provider => eventId.Length <= provider.LongestEventName);
        }
    }

    public void SetUserProperty(string propertyId, string value)
    {
        Log($"Set Property {propertyId}: {value}");
        var name = propertyId.ToLowerInvariant();
        foreach (var provider in providers)
        {
            try
            {
                provider.SetUserProperty(name, value);
            }
            catch (Exception exception)
            {
                LogFailure("Failed to set user property to provider: ", provider, exception);
            }
        }
    }

    private void SendEvent(string group, string eventId, Parameter[] parameters, Func<IProvider, bool> isFor)
    {
        if (_configuration.IsGroupIgnored(group))
        {
            return;
        }
        var name = eventId.ToLowerInvariant();
        Log("Send Event " + name);
        foreach (var provider in providers.Where(isFor))
        {
            try
            {
                provider.SendEvent(group, name, parameters);
            }
            catch (Exception exception)
            {
                LogFailure("Failed to send event to provider: ", provider, exception);
            }
        }
    }

    private async Task InitializeProviders()
    {
        List<Task> waits = [];
        foreach (var provider in providers)
        {
            try
            {
                provider.Initialize(UserId, Config);
                waits.Add(WaitFor(provider));
            }
            catch (Exception exception)
            {
                LogFailure("Failed to initialize provider: ", provider, exception);
            }
        }
        await Task.WhenAll(waits);
        Log("Initialization is done");
        NotInitializedProviders = providers.Where(provider => provider.Status == ModuleStatus.Error).ToArray();
        Inited = true;
    }

    private static async Task WaitFor(IProvider provider)
    {
        Log($"Wait for {provider.GetType().FullName}");
        await Polling.Until(() => provider.Status != ModuleStatus.Initializing, WaitMilliseconds);
        Log($"Finish waiting for {provider.GetType().FullName} Result {provider.Status}");
    }

    private static void LogFailure(string what, IProvider provider, Exception exception)
    {
        Log(what + provider.GetType().FullName);
        Debug.LogException(exception);
    }
}

/// <summary>Which services are told anything. The switches for their use may change at any time.</summary>
public sealed class AnalyticsConfig
{
    public bool InitializeFacebookProvider { get; set; } = true;

    public bool UseFacebookProvider { get; set; } = true;

    public bool InitializeFirebaseProvider { get; set; } = true;

    public bool UseFirebaseProvider { get; set; } = true;
}

public static class Config
{
    /// <summary>Whether events are sent once more under names that carry their values, for services that count names
    /// alone.</summary>
    public static bool SendDuplicatedSingleEvents => true;

    public const string DataPrefsName = "analytics_data";

    /// <summary>The counters as old versions of the app kept them.</summary>
    public const string DataFileName = "analytics-data.json";

    public static readonly TimeSpan SessionTimeoutDuration = TimeSpan.FromMinutes(30);

    public static string DefaultUserId => Device.Current.Identity.DeviceId;

    public static string DataSavingPath => Path.Combine(Game.Current.App.DataFolder, DataFileName);
}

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
