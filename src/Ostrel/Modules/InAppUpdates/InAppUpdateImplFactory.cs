/*
 * Picks the platform that handles updates: Android's own, a mock in the editor, or elsewhere one
 * without updates.
 */
using Engine;

namespace Ostrel;

public static class InAppUpdateImplFactory
{
    /// <param name="component">Runs the platform's routines.</param>
    public static IPlatform CreateImplementation(Component component) =>
        Native.IsAndroid ? new AndroidPlatform(component)
        : Native.IsEditor ? new MockPlatform(component)
        : new UnsupportedPlatform();
}
