/*
 * Maps the country code to a new, not yet initialized provider for the ads consent.
 */
namespace Ostrel;

/// <summary>Chooses by the player's country who keeps the consent to targeted ads.</summary>
public static class ConsentProviderFactory
{
    public static IWithdrawableConsentProvider CreateConsentProvider()
    {
        // "DE" gets the phone's form and "BR" the opt-in; "US" or an unknown code falls through to
        // the opt-out.
        IWithdrawableConsentProvider? provider = ConsentUtilities.IsEuropeanUser ? new UmpConsentProvider()
            : ConsentUtilities.IsOptInUser ? new OptInWithRequestConsentProvider()
            : null;
        Debug.Log(provider is null
            ? "Using default consent provider"
            : "Creating consent provider: " + provider.GetType().Name);
        return provider ?? new OptOutWithRequestConsentProvider();
    }
}
