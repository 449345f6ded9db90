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

[AssetPath("AppDeclinations/Android.json")]
public sealed class AppDeclinationAndroid : AppDeclination
{
    public bool GoogleDriveEnabled;
    public string RSAPublicKey = "";
    public string GpgsGameId = "";
    public bool ExternalStorageEnabled;
    public bool UseEngineSplashScreen;
    public GuidPropertyTexture SplashScreen = new();
    public bool RenderOutsideSafeArea;
    public GuidPropertyTexture NotificationLargeIcon = new();
    public GuidPropertyTexture NotificationIcon = new();
    public GuidPropertyTexture IconDefault = new();
    public GuidPropertyTexture IconAdaptiveBackground432 = new();
    public GuidPropertyTexture IconAdaptiveForeground432 = new();
    public GuidPropertyTexture IconRound192 = new();
    public GuidPropertyTexture Icon192 = new();
    public bool OptimizeAdInitialization = true;
    public bool OptimizeAdLoading = true;

    public override GuidPropertyTexture DefaultIcon => IconDefault;

    public override IReadOnlyList<GuidPropertyTexture> Icons => [Icon192];
}

[AssetPath("AppDeclinations/iOS.json")]
public sealed class AppDeclinationIOS : AppDeclination
{
    public string AppleId = "";
    public string AmazonContentUrl = "";
    public bool iCloudEnabled;
    public bool UseStoryboardForLaunchScreen;
    public GuidProperty LaunchImageContentsFile = new();
    public GuidPropertyTexture SplashScreen_640x960 = new();
    public GuidPropertyTexture SplashScreen_640x1136 = new();
    public GuidPropertyTexture SplashScreen_1024x768 = new();
    public GuidPropertyTexture SplashScreen_2048x1536 = new();
    public GuidPropertyTexture Iphone1X = new();
    public GuidPropertyTexture Iphone2x = new();
    public GuidPropertyTexture Iphone3x = new();
    public GuidPropertyTexture Ipad1x = new();
    public GuidPropertyTexture Ipad2x = new();
    public GuidPropertyTexture IconDefault = new();
    public GuidPropertyTexture Icon180 = new();
    public GuidPropertyTexture Icon167 = new();
    public GuidPropertyTexture Icon152 = new();
    public GuidPropertyTexture Icon144 = new();
    public GuidPropertyTexture Icon120 = new();
    public GuidPropertyTexture Icon114 = new();
    public GuidPropertyTexture Icon76 = new();
    public GuidPropertyTexture Icon72 = new();
    public GuidPropertyTexture Icon57 = new();
    public AlternateIosAppIcon[] AlternativeAppIcons = [];

    public override GuidPropertyTexture DefaultIcon => IconDefault;

    public override IReadOnlyList<GuidPropertyTexture> Icons =>
        [Icon180, Icon167, Icon152, Icon144, Icon120, Icon114, Icon76, Icon72, Icon57];
}

/// <summary>Hands out the app's configuration. A platform without a file has none.</summary>
public static class AppDeclinationManager
{
    public static AppDeclinationIOS? IOS => Read<AppDeclinationIOS>();

    public static AppDeclinationAndroid? Android => Read<AppDeclinationAndroid>();

    /// <summary>The configuration of the platform on which the app runs.</summary>
    public static AppDeclination? AppDeclination => Native.IsIos ? IOS : Native.IsAndroid ? Android : null;

    private static T? Read<T>() where T : class =>
        Game.Current.Assets.Exists<T>() ? Game.Current.Assets.Get<T>() : null;
}

public enum BrindleEnvironment
{
    Production = 0,
    Staging = 1,
}

/// <summary>How the publisher hears of the game: not at all, as any game, or in the game's own words.</summary>
public enum BrindleMode
{
    None = 0,
    General = 1,
    Special = 2,
}

/// <summary>The games that other games may embed; none so far.</summary>
public sealed class GameProviders;
