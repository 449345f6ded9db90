/*
 * Shows the state of the consents and changes it through ConsentManager, so a button here raises
 * the same events as the player's own answer.
 */
using Ostrel.DebugSystem;

namespace Ostrel;

/// <summary>What the player has allowed, and the ways to change it.</summary>
public sealed class ConsentDebugMenu : DebugMenuPage
{
    private static IConsentManager Consent => ConsentManager.Instance;

    public override string PageTitle => "Consent";

    protected override void AddRows()
    {
        AddText("Terms Accepted", () => $"{Consent.AreTermsAccepted}");
        AddButton("Accept Terms And Targeted Ads", () => Consent.AcceptTermsAndTargetedAds());
        AddButton("Accept Terms", () => Consent.AcceptTermsOnly());
        AddText("Targeted Ads Enabled", () => $"{Consent.Ads.IsConsentGiven}");
        AddButton("Enable Targeted Ads", () => Consent.Ads.GiveConsent());
        // Decided once, when the rows are built. European players get the form because their
        // provider's WithdrawConsent does nothing.
        if (Consent.IsOptInUser)
        {
            AddButton("Show Consent Form", () => Consent.ShowConsentForm());
        }
        else
        {
            AddButton("Disable Targeted Ads", () => Consent.Ads.WithdrawConsent());
        }
        AddText("Country Code", () => Native.CountryCode);
        // True for European players, not for the countries in OptInCountries: "DE" shows True,
        // "BR" False.
        AddText("Is in OptIn country", () => $"{Consent.IsOptInUser}");
        AddText("Current provider", () => Consent.Ads.GetType().Name);
    }
}
