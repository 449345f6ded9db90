/*
 * Chooses the sharing platform: the editor comes first, then iOS, otherwise Android.
 */
namespace Ostrel;

public static class SharePlatformFactory
{
    public static ISharePlatform Create() =>
        Native.IsEditor ? new EditorSharePlatform()
        : Native.IsIos ? new IosSharePlatform()
        : new AndroidSharePlatform();
}
