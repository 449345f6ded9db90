/*
 * Follows the remote values and, on an update, builds a name such as rcid_0 from the variant. The
 * Firebase user property is set each time, while the attribution service and the Manager hear of a
 * variant only when it differs from the last one, which the preferences keep across launches.
 */
using Engine;
using Phone;

namespace Ostrel.AnalyticsSystem;

/// <summary>Reports which variant of the remote values this player has, so that variants can be compared.</summary>
public sealed class RemoteConfigVariation : Component
{
    private const string RemoteConfigKey = "variation_id";
    private const string EventKey = "rcid";
    private const string EventValueDefault = "0";
    private const string DataKey = "remote_config_variant";
    private const string VariationUserProperty = "rcid";

    private Manager _manager = null!;
    private IRemoteConfig _remoteConfig = null!;
    private string? _lastVariant;

    public void Initialize(IRemoteConfig remoteConfig, Manager manager)
    {
        (_remoteConfig, _manager) = (remoteConfig, manager);
        var stored = Game.Preferences;
        // Null means that no variant has been stored yet, so even the default 0 counts as a change
        // the first time.
        _lastVariant = stored.Has(DataKey) ? stored.GetText(DataKey) : null;
        remoteConfig.Follow(Update);
    }

    private void Update() => UpdateAsync().FireAndForget();

    private async Task UpdateAsync()
    {
        await _remoteConfig.IsReadyAsync(RemoteConfig.AwaitReadyTime);
        var variant = _remoteConfig.GetString(RemoteConfigKey) is { Length: > 0 } text ? text : EventValueDefault;
        var name = $"{EventKey}_{variant}";
        _ = FirebaseAnalytics.Instance.SetUserPropertyAsync(VariationUserProperty, name).FireAndForget();
        if (variant == _lastVariant)
        {
            return;
        }
        // Remembered before anything is sent, so a later update with the same variant stops at the
        // comparison above.
        _lastVariant = variant;
        Game.Preferences.SetText(DataKey, variant);
        Services.Tell(() => AttributionService.Instance.SendEvent(name, new Dictionary<string, string>()));
        _manager.SendEvent(PlaytimeTracker.GroupAutoTracker, name);
    }
}
