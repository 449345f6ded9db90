namespace Ostrel;

/// <summary>The choice of app icons that iOS offers; in this build there is none.</summary>
public static class AlternateIosAppIconManager
{
    public static bool SupportsAlternateIcons => false;
    public static string AppIconName => "";
    public static string AlternateIconName => "";

    public static void SetAlternateIconName(string iconName) { }

    public static void ResetToDefaultIcon() { }
}
