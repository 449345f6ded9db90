namespace Ostrel;

/// <summary>The consent form that European law asks for, as the phone offers it. Answers arrive on the main
/// thread.</summary>
public interface IConsentBridge
{
    /// <summary>Asks whether the player has to be asked.</summary>
    void RequestConsentInfoUpdate(Action? onSuccess, Action<string>? onFailure);

    /// <summary>Shows the form to a player who wants to choose anew.</summary>
    void ShowPrivacyOptionsForm(Action? onSuccess, Action<string>? onFailure);

    /// <summary>Shows the form to a player who has yet to answer; succeeds at once for anyone else.</summary>
    void LoadAndShowConsentFormIfRequired(Action? onSuccess, Action<string>? onFailure);

    bool ArePrivacyOptionsRequired();

    /// <summary>Whether the player's answer allows ads that use personal data.</summary>
    bool CanRequestAds();

    /// <summary>Forgets the player's answer.</summary>
    void Reset();

    void SetTestDevice(bool isTestDevice);

    bool IsTestDeviceEnabled();

    ConsentStatus GetConsentStatus();
}

public enum ConsentStatus
{
    Unknown,
    NotRequired,
    RequiredButNotObtained,
    Obtained,
}
