namespace Phone;

public sealed class AppSettings
{
    /// <summary>The ids of the other apps on the phone.</summary>
    public List<string> InstalledApps { get; set; } = [];
}
