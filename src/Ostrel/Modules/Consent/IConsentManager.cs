namespace Ostrel;

/// <summary>Knows whether the player has accepted the terms and whether ads may use the player's data.</summary>
public interface IConsentManager
{
    /// <summary>Whether the player is European and answers in the consent form. The countries whose players choose on
    /// the first screen are <see cref="ConsentUtilities.IsOptInUser"/>.</summary>
    bool IsOptInUser { get; }

    bool AreTermsAccepted { get; }

    /// <summary>Whether the question about ads has its answer for this launch, a yes or a no.</summary>
    bool CanProceedToGameplay { get; }

    TermsConsentProvider Terms { get; }

    /// <summary>Whether ads may be chosen for the player; there from the start of the app on.</summary>
    IWithdrawableConsentProvider Ads { get; }

    event Action? OnTermsAccepted;

    /// <summary>Modules that follow the consent to targeted ads read it anew: the player has said yes or no, or has
    /// closed the consent form, which keeps the answer to itself. Any thread may raise it.</summary>
    event Action? OnAdsConsentChanged;

    /// <summary>The player's first answer about targeted ads. It comes after <see cref="OnTermsAccepted"/>: until then
    /// the analytics drop what they hear.</summary>
    event Action<bool>? OnFirstAnswer;

    /// <summary>Any later answer of a European player, once <see cref="SubscribeForAnalytics"/> was called.</summary>
    event Action<bool>? OnLaterAnswer;

    /// <summary>Reads earlier answers, and asks the phone's consent form for news.</summary>
    /// <param name="showLoadingScreenFunc">Covers the app while the form is on its way.</param>
    /// <param name="hideLoadingScreenFunc">Uncovers it, from any thread.</param>
    void Initialize(Action? showLoadingScreenFunc, Action? hideLoadingScreenFunc);

    void AcceptTermsAndTargetedAds();

    void AcceptTermsOnly();

    /// <summary>Raises <see cref="OnLaterAnswer"/> from now on; twice for each answer if it is called twice.</summary>
    void SubscribeForAnalytics();

    /// <summary>Lets a European player choose anew in the consent form.</summary>
    void ShowConsentForm(Action? onFormDismissed = null, Action<string>? onFailure = null);
}
