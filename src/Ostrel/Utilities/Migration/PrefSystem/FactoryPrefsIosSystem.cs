namespace Ostrel;

public static class FactoryPrefsIosSystem
{
    /// <summary>Only iOS devices can have values of the old app.</summary>
    public static IiOSNativeSystemPreferences? CreatePrefsSystemForThisPlatform() =>
        Native.IsIos ? new NativeiOSPrefsSystem() : null;
}
