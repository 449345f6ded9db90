namespace Ostrel;

public static class OstrelHeightSupplierInjector
{
    /// <summary>Start hook: screens leave room for the footer, on a platform that has advertisements.</summary>
    public static void BeforeSceneLoad()
    {
        if (AppDeclinationManager.AppDeclination is { } app)
        {
            BannerHeightProvider.InjectSupplier(
                new BannerHeightSupplier(app.Ads.StartWithZeroHeightFooter ? 0 : (int)Native.AdDefaultHeightInPx));
        }
    }
}
