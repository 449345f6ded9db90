namespace Phone;

public sealed class AppSettings
{
    /// <summary>The ids of the other apps on the phone.</summary>
    public List<string> InstalledApps { get; set; } =
        ["com.facebook.orca", "com.whatsapp", "example.tilehearth.mothlamp", "example.tilehearth.owlhour"];
}
