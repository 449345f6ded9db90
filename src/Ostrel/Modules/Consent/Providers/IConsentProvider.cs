namespace Ostrel;

/// <summary>Keeps one consent of the player.</summary>
public interface IConsentProvider
{
    /// <summary>May be raised on any thread.</summary>
    event Action? OnConsentGiven;

    bool IsConsentGiven { get; }

    /// <summary>Whether an answer of this or an earlier launch is stored.</summary>
    bool IsDataInitialized { get; }

    /// <summary>Whether the player need not be asked any more in this launch.</summary>
    bool IsConsentAnswered { get; }

    /// <param name="isTermsFirstLaunch">Whether the player has yet to accept the terms.</param>
    /// <param name="isProviderFirstLaunch">Whether no answer was stored.</param>
    void Initialize(bool isTermsFirstLaunch, out bool isProviderFirstLaunch);

    void GiveConsent();

    /// <summary>Lets the player choose anew, where there is a form for that.</summary>
    void ShowConsentForm(Action? onFormDismissed, Action<string>? onFailure);
}

public interface IWithdrawableConsentProvider : IConsentProvider
{
    event Action? OnConsentWithdrawn;

    ConsentType ConsentType { get; }

    void WithdrawConsent();
}

/// <summary>How a player changes the answer about ads later.</summary>
public enum ConsentType
{
    None,

    /// <summary>In the phone's consent form.</summary>
    Ump,

    /// <summary>With a switch of the app.</summary>
    TargetedAds,
}
