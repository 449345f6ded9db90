namespace Phone;

/// <summary>By what services tell this phone from others. It is drawn at random once and then kept: nothing of it comes
/// from the computer.</summary>
public sealed class PhoneIdentity
{
    public string DeviceId { get; init; } = Draw();

    public string InstallationId { get; init; } = Draw();

    public string InstallationToken { get; init; } = Draw();

    private static string Draw() => Guid.NewGuid().ToString("N");
}
