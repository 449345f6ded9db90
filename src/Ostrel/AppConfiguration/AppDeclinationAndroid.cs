/*
 * Adds the Android settings to the shared configuration and answers its two abstract icon
 * properties from its own fields. The asset path ties the class to its JSON file, through which
 * the configuration manager finds it by type.
 */
using Engine;

namespace Ostrel;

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

    /// <summary>
    /// Holds one icon alone; the default, round and adaptive ones must be read from their fields.
    /// </summary>
    public override IReadOnlyList<GuidPropertyTexture> Icons => [Icon192];
}
