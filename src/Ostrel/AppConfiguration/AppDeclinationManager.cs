using Engine;

namespace Ostrel;

/// <summary>Hands out the app's configuration. A platform without a file has none.</summary>
public static class AppDeclinationManager
{
    public static AppDeclinationIOS? IOS => Read<AppDeclinationIOS>("AppDeclinations/iOS.json");

    public static AppDeclinationAndroid? Android => Read<AppDeclinationAndroid>("AppDeclinations/Android.json");

    /// <summary>The configuration of the platform on which the app runs.</summary>
    public static AppDeclination? AppDeclination => Native.IsIos ? IOS : Native.IsAndroid ? Android : null;

    private static T? Read<T>(string path) where T : class =>
        Game.Current.Assets.Exists(path) ? Game.Current.Assets.Get<T>(path) : null;
}
