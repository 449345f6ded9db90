using System.Text.Json;
using System.Text.Json.Serialization;
using Engine;

namespace Phone;

/// <summary>
/// The phone's settings file, "phone/settings.json" in the player's data folder: what kind of phone this is and which
/// outcomes its services play. What the file leaves out keeps the value written here.
/// </summary>
public sealed class PhoneSettings
{
    private static readonly JsonSerializerOptions Options = new()
    {
        PropertyNameCaseInsensitive = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        Converters = { new JsonStringEnumConverter() },
    };

    public Platform Platform { get; set; } = Platform.Android;

    /// <summary>Holds from the next start on.</summary>
    public DisplaySettings Display { get; set; } = new();

    /// <summary>The level of the Android platform.</summary>
    public int PlatformLevel { get; set; } = 34;

    public string Model { get; set; } = "Simulated phone";

    /// <summary>Two upper-case letters.</summary>
    public string Country { get; set; } = "US";

    /// <summary>Whether the phone has a network at all.</summary>
    public bool IsOnline { get; set; } = true;

    /// <summary>Where the app asks for the time, such as "http://localhost:8080"; by default nothing answers
    /// there.</summary>
    public string TimeServer { get; set; } = "https://time.invalid";

    public VibratorState Vibrator { get; set; } = VibratorState.Works;

    /// <summary>Whether vibrations differ in strength.</summary>
    public bool HasAmplitudeControl { get; set; } = true;

    /// <summary>Pixels of the display that a keyboard on it covers. Whoever has a real one needs none.</summary>
    public int KeyboardHeight { get; set; }

    public VideoSupply RewardedVideos { get; set; } = VideoSupply.Ready;

    /// <summary>Whether there are advertisements between levels.</summary>
    public bool ShowsInterstitials { get; set; }

    /// <summary>The app's remote configuration: a text by its key, most of them JSON.</summary>
    public Dictionary<string, string> RemoteValues { get; set; } = [];

    /// <summary>The ids of the other apps on the phone.</summary>
    public List<string> InstalledApps { get; set; } = [];

    public ReviewOutcome Review { get; set; } = ReviewOutcome.Finished;

    /// <summary>Reads the settings in the player's data folder. A file that cannot be read is left aside.</summary>
    /// <param name="log">Hears what is wrong with the file.</param>
    public static PhoneSettings Read(string dataFolder, Log? log = null)
    {
        var path = Path.Combine(dataFolder, Device.FolderName, "settings.json");
        try
        {
            return File.Exists(path)
                ? JsonSerializer.Deserialize<PhoneSettings>(File.ReadAllBytes(path), Options) ?? new PhoneSettings()
                : new PhoneSettings();
        }
        catch (Exception exception) when (exception is JsonException or IOException or UnauthorizedAccessException)
        {
            log?.Error($"The phone's settings in {path} are left aside: {exception.Message}");
            return new PhoneSettings();
        }
    }
}
