/*
 * Gives the platform level from the current settings, read at each access.
 */
namespace Phone;

[JavaName("android.os.Build$VERSION")]
internal static class BuildVersion
{
    public static int SDK_INT => Device.Current.Settings.PlatformLevel;
}
