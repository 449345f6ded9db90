using Engine;

namespace Ostrel;

public static class AppsFlyerInitializer
{
    /// <summary>Start hook. A platform without a configuration has no attribution.</summary>
    public static void Init()
    {
        if (AppDeclinationManager.AppDeclination is { } app)
        {
            new SceneObject(nameof(AppsFlyerInitializer)).Add<AppsFlyerManager>()
                .InitializeSdk(app.AppsFlyerTracker, (app as AppDeclinationIOS)?.AppleId);
        }
    }
}
