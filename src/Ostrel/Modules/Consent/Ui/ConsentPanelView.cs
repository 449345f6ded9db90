using Engine;

namespace Ostrel;

/// <summary>The screen on which a new player accepts the terms, as the player's country wants it.</summary>
public sealed class ConsentPanelView : Component
{
    public AConsentViewComponent _optInCountryConsentView = null!;
    public AConsentViewComponent _optOutCountryConsentView = null!;

    /// <summary>Raised once the player has chosen.</summary>
    public event Action? OnContinueLoading;

    protected override void OnCreated()
    {
        _optInCountryConsentView.OnContinueLoading += InvokeOnContinueLoading;
        _optOutCountryConsentView.OnContinueLoading += InvokeOnContinueLoading;
    }

    protected override void OnStarted()
    {
        var isOptIn = ConsentUtilities.IsOptInUser;
        _optInCountryConsentView.Object.SetActive(isOptIn);
        _optOutCountryConsentView.Object.SetActive(!isOptIn);
    }

    private void InvokeOnContinueLoading()
    {
        Object.SetActive(false);
        _optInCountryConsentView.OnContinueLoading -= InvokeOnContinueLoading;
        _optOutCountryConsentView.OnContinueLoading -= InvokeOnContinueLoading;
        Game.Log.Guard(OnContinueLoading);
    }
}
