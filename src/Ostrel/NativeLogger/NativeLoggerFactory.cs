/*
 * Chooses the logger by platform: Android first, then iOS, and the silent dummy for the rest.
 */
namespace Ostrel;

public static class NativeLoggerFactory
{
    public static INativeLogger CreateImplementation() =>
        Native.IsAndroid ? new NativeLoggerAndroid() : Native.IsIos ? new NativeLoggerIos() : new NativeLoggerDummy();
}
