using Engine;

namespace Ostrel;

/// <summary>Holds the remote values back until the studio's server can choose them by the campaign that brought the
/// player.</summary>
public interface IAppsflyerRemoteConfigMediator
{
    /// <summary>Whether the values are being fetched.</summary>
    bool CanProceedToGameplay { get; }

    /// <summary>Sets the values that hold meanwhile; does not wait for the others.</summary>
    Task InitializeRemoteConfigAsync(IRemoteConfig remoteConfig, IFirebaseAnalytics analytics, IEventManager eventManager);
}

/// <summary>Tells the campaign's category to the analytics once in the life of an installation, and fetches the remote
/// values after that. A first launch waits a few seconds for the category; when it comes later, the next launch sets
/// it. All of this happens on the main thread.</summary>
public sealed class AppsflyerRemoteConfigMediator : IAppsflyerRemoteConfigMediator
{
    /// <summary>Stored once the category has been set.</summary>
    public const string SetupPrefsKey = "appsflyer-rc-setup";

    /// <summary>Holds a category that has come too late.</summary>
    public const string CampaignPrefsKey = "appsflyer-rc-campaign";

    public const string FirebasePropertyKey = "ua_cat";

    /// <summary>Milliseconds.</summary>
    public const int Timeout = 7000;

    private IRemoteConfig _remoteConfig = null!;
    private IFirebaseAnalytics _analytics = null!;
    private IEventManager _eventManager = null!;

    public bool CanProceedToGameplay { get; private set; }

    private static Preferences Stored => Game.Current.Preferences;

    public async Task InitializeRemoteConfigAsync(
        IRemoteConfig remoteConfig, IFirebaseAnalytics analytics, IEventManager eventManager)
    {
        (_remoteConfig, _analytics, _eventManager) = (remoteConfig, analytics, eventManager);
        await _remoteConfig.InitializeAsync();
        if (Stored.Has(SetupPrefsKey))
        {
            BringOnline();
        }
        else if (Stored.Has(CampaignPrefsKey))
        {
            await SetPropertyAndBringOnline(Stored.GetText(CampaignPrefsKey));
        }
        else
        {
            _eventManager.OnConversionDataReceived += HandleConversionData;
            if (AttManager.Instance.IsAttAnswered)
            {
                StartTimeout();
            }
            else
            {
                AttManager.Instance.OnAttStatusChanged += _ => StartTimeout();
            }
        }
    }

    private void StartTimeout()
    {
        WaitAndBringOnline().FireAndForget();

        async Task WaitAndBringOnline()
        {
            await Game.Current.Delay(Timeout / 1000.0);
            BringOnline();
        }
    }

    private void HandleConversionData(AppsFlyerConversionData data)
    {
        _eventManager.OnConversionDataReceived -= HandleConversionData;
        if (CanProceedToGameplay)
        {
            Stored.SetText(CampaignPrefsKey, data.ExtractedCampaign);
        }
        else
        {
            SetPropertyAndBringOnline(data.ExtractedCampaign).FireAndForget();
        }
    }

    private async Task SetPropertyAndBringOnline(string category)
    {
        if (await _analytics.SetUserPropertyAsync(FirebasePropertyKey, category))
        {
            Stored.SetInt(SetupPrefsKey, 1);
            Stored.Delete(CampaignPrefsKey);
        }
        BringOnline();
    }

    /// <summary>The time-out and the category may both come here: the first one counts.</summary>
    private void BringOnline()
    {
        if (!CanProceedToGameplay)
        {
            CanProceedToGameplay = true;
            _remoteConfig.BringOnlineAsync().FireAndForget();
        }
    }
}
