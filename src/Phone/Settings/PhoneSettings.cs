namespace Phone;

/// <summary>
/// What "phone/settings.json" in the player's data folder can set: what kind of phone this is, and one section for each
/// service, with the outcomes that it can play. What the file leaves out keeps the value written in the code.
/// </summary>
public sealed class PhoneSettings
{
    public Platform Platform { get; set; } = Platform.Android;

    /// <summary>The level of the Android platform.</summary>
    public int PlatformLevel { get; set; } = 34;

    public string Model { get; set; } = "Simulated phone";

    /// <summary>The name of the system with its version.</summary>
    public string OsVersion { get; set; } = "Simulated system 14";

    public string Processor { get; set; } = "Simulated processor";
    public int ProcessorCores { get; set; } = 8;
    public long MemoryMegabytes { get; set; } = 6144;

    /// <summary>The version of the engine that the app brings along; those since 2019 begin with their year.</summary>
    public string EngineVersion { get; set; } = "Hearth";

    /// <summary>Two upper-case letters.</summary>
    public string Country { get; set; } = "US";

    /// <summary>Calls that fail, such as "SetCustomKey". The service or Java class may stand before the call, as in
    /// "MaxSdk.Initialize".</summary>
    public IReadOnlyList<string> FailingCalls { get; set; } = [];

    public AdSettings Ads { get; } = new();
    public AppSettings Apps { get; } = new();
    public AttributionSettings Attribution { get; } = new();
    public ClockSettings Clock { get; } = new();
    public ConsentSettings Consent { get; } = new();

    /// <summary>Holds from the next start on.</summary>
    public DisplaySettings Display { get; } = new();

    public FacebookSettings Facebook { get; } = new();
    public FirebaseSettings Firebase { get; } = new();
    public InstallationSettings Installations { get; } = new();
    public LeaderboardSettings Leaderboards { get; } = new();
    public NetworkSettings Network { get; } = new();
    public NotificationSettings Notifications { get; } = new();
    public OnlineServicesSettings OnlineServices { get; } = new();
    public PermissionSettings Permissions { get; } = new();
    public PublisherSettings Publisher { get; } = new();
    public PurchasingSettings Purchasing { get; } = new();
    public RatingSettings Rating { get; } = new();
    public RemoteConfigSettings RemoteConfig { get; } = new();
    public SavedGamesSettings SavedGames { get; } = new();
    public SharingSettings Sharing { get; } = new();
    public SupportSettings Support { get; } = new();
    public UpdateSettings Updates { get; } = new();
    public VibrationSettings Vibration { get; } = new();
    public WatchdogSettings Watchdog { get; } = new();
    public WindowSettings Window { get; } = new();

    /// <summary>Reads the settings in the player's data folder, for callers that need them before the phone is
    /// on.</summary>
    public static PhoneSettings Read(string dataFolder) =>
        new SettingsReader(PathIn(dataFolder), log: null).ReadIfChanged() ?? new PhoneSettings();

    internal static string PathIn(string dataFolder) => Path.Combine(dataFolder, Device.FolderName, "settings.json");
}
