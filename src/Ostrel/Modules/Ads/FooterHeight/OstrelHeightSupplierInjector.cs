namespace Ostrel;

public static class OstrelHeightSupplierInjector
{
    private const int MillisecondsBetweenLooks = 100;

    /// <summary>Start hook: screens leave room for the footer once the app's configuration is there.</summary>
    public static void BeforeSceneLoad() => InjectAsync().FireAndForget();

    private static async Task InjectAsync()
    {
        await Polling.Until(() => AppDeclinationManager.AppDeclination is not null, MillisecondsBetweenLooks);
        var startsWithout = AppDeclinationManager.AppDeclination!.Ads.StartWithZeroHeightFooter;
        BannerHeightProvider.InjectSupplier(
            new BannerHeightSupplier(startsWithout ? 0 : (int)Native.AdDefaultHeightInPx));
    }
}
