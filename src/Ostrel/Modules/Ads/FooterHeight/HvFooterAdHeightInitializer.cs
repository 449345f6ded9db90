namespace Ostrel;

public static class HvFooterAdHeightInitializer
{
    /// <summary>Start hook: from now on the advertisements themselves say how high the footer is.</summary>
    public static void Initialize()
    {
        if (!Native.IsEditor)
        {
            Native.InjectSupplier(
                Native.IsIos ? new IosFooterAdHeightSupplier() : new AndroidFooterAdHeightSupplier());
        }
    }
}
