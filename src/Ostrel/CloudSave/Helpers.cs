namespace Ostrel.CloudSave;

/// <summary>What the cloud save asks of the platform.</summary>
public static class Helpers
{
    public static bool IsNetworkAvailable => Native.IsNetworkAvailable;

    public static bool IsRunOnIos => Native.IsIos;

    public static bool IsRunOnAndroid => Native.IsAndroid;
}
