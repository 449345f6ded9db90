using Engine;

namespace Phone;

/// <summary>Tells by what the studio's services know this installation: the same at every launch.</summary>
public sealed class InstallationService
{
    private static readonly AppValue<InstallationService> Running = new(() => new InstallationService());

    private int requests;

    public static InstallationService Instance => Running.Value;

    /// <summary>Proves to a service that it speaks with this installation.</summary>
    public Task<string> GetTokenAsync(bool forceRefresh) =>
        Ask(nameof(GetTokenAsync), identity => identity.InstallationToken, forceRefresh);

    public Task<string> GetIdAsync() => Ask(nameof(GetIdAsync), identity => identity.InstallationId);

    private Task<string> Ask(string call, Func<PhoneIdentity, string> what, params object?[] arguments)
    {
        var phone = Device.Current;
        phone.Calls.Add(nameof(InstallationService), call, arguments);
        var isFailure = requests++ < phone.Settings.Installations.Failures;
        return phone.Thread.Answer(() =>
            isFailure || !phone.Settings.Network.IsOnline ? throw new ServiceException("The installation is not known")
            : phone.Settings.Installations.AreAnswersEmpty ? ""
            : what(phone.Identity));
    }
}
