using System.Text.Json.Serialization;
using Engine;

namespace Ostrel;

/// <summary>
/// How the library is set up for this game on one platform. It holds the keys of services, so it is a class without a
/// text form of its own: never log it or show it as a whole.
/// </summary>
public abstract class AppDeclination
{
    public string AppName = "";
    public string CompanyName = "";
    public string GameShortCode = "";

    /// <summary>Categories of the support desk.</summary>
    public List<long> faqIDs = [];

    /// <summary>The game's id in the platform's store.</summary>
    public string BundleId = "";

    public string UserAgreementLink = "";
    public string PrivacyAndPolicyLink = "";
    public bool LocalizationOnlyEnglish;
    public string[] LocalizationFolders = [];
    public bool LocalizationUseFallbackLang = true;
    public Language LocalizationFallbackLang = Language.English;

    public bool IsGameHandlingAppRatingManually;

    /// <summary>Builds the in-game rating view. Code sets it; a data file cannot hold it.</summary>
    [JsonIgnore]
    public Func<AppRatingView>? AppRatingPopup;

    public bool IsGameHandlingNotificationsManually;
    public int RoundsPlayedBeforePermissionRequest = 7;
    public LocalizationString NotificationTitle = new();
    public NotificationTextures[] LargeNotificationsIcons = [];
    public NotificationTextures[] NotificationsIcons = [];
    public LocalizationString[] NotificationMessages = [];
    public LocalizedNotificationDefinition[] NotificationDefinitions = [];

    public string AppsFlyerTracker = "";
    public string FacebookAppId = "";
    public string FacebookDispayName = "";
    public string FacebookClientToken = "";
    public GuidProperty FireBaseConfigFile = new();
    public GuidProperty RemoteConfigDefaults = new();

    public AdsData Ads = new();
    public bool DelayAppMeasurementInit;
    public string ShareUrl = "";
    public bool SharingEnabled;
    public Picture? ShareImage;
    public bool VipEnabled;
    public bool MiniGamesEnabled;
    public string[] Scenes = [];
    public GameProviders? GameProviders;

    /// <summary>Whether modules that can wait start after the game may begin.</summary>
    public bool EnableAsynchronousInitialization;

    public bool ResetAudioSettingsAfterFullScreenAds;
    public bool CloudSyncEnabled;
    public bool IAPEnabled;
    public bool ShowStatusBar;
    public bool LeaderboardsEnabled;
    public string LeaderboardId = "";
    public string DevLeaderboardId = "";

    public BrindleMode BrindleMode;
    public BrindleEnvironment BrindleEnvironment;
    public string BrindleProdApiKey = "";
    public string BrindleProdHMacKey = "";
    public string BrindleStagingApiKey = "";
    public string BrindleStagingHMacKey = "";

    /// <summary>The publisher hears of the game at a host below it, which the API key names.</summary>
    public string BrindleAnalyticsDomain = "";

    /// <summary>The publisher hears there how its library fares.</summary>
    public string BrindleMetricsHost = "";

    public abstract GuidPropertyTexture DefaultIcon { get; }

    public abstract IReadOnlyList<GuidPropertyTexture> Icons { get; }
}
