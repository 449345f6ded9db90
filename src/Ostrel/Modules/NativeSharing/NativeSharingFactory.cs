/*
 * Picks the sharing implementation by platform, with the one that knows no network as the last
 * resort.
 */
namespace Ostrel;

public static class NativeSharingFactory
{
    public static INativeSharing CreateImplementation() =>
        Native.IsAndroid ? new NativeSharingAndroid()
        : Native.IsIos ? new NativeSharingIos()
        : new NativeSharingEditor();
}
