namespace Ostrel;

public static class HvFooterAdHeightInitializer
{
    /// <summary>Start hook: from now on the advertisements themselves say how high the footer is.</summary>
    public static void Initialize()
    {
        if (Native.IsAndroid)
        {
            Native.InjectSupplier(new AndroidFooterAdHeightSupplier());
        }
    }
}
