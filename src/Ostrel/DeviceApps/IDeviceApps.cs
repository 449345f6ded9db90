namespace Ostrel;

/// <summary>What <see cref="DeviceApps"/> asks of a platform.</summary>
public interface IDeviceApps
{
    bool IsInstalled(string bundleId);

    void OpenInNativeStore(string? bundleId);

    /// <summary>Returns whether the app came up.</summary>
    bool Run(string? bundleId);

    string TestAppId { get; }
}
