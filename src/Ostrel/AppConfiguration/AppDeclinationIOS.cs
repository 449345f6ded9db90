/*
 * Adds the iOS settings to the shared configuration: store and cloud options, launch pictures and
 * icons. The asset path ties the class to its JSON file, which the configuration manager reads by
 * type. Texture fields start as empty references, not null.
 */
using Engine;

namespace Ostrel;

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

    /// <summary>
    /// Runs from the largest number to the smallest, 180 down to 57. The default icon, the launch
    /// pictures and the alternative icons are not among them, so a new size field must be added
    /// here by hand to be listed.
    /// </summary>
    public override IReadOnlyList<GuidPropertyTexture> Icons =>
        [Icon180, Icon167, Icon152, Icon144, Icon120, Icon114, Icon76, Icon72, Icon57];
}
