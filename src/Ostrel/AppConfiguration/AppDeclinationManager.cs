using Engine;

namespace Ostrel;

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
