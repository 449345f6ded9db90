using Phone;

namespace Ostrel;

/// <summary>Tells the bidder what the player has allowed, in the form that the law of the United States asks
/// for.</summary>
public static class AmazonConsentSetter
{
    public const string UsPrivacyKey = "us_privacy";

    /// <summary>Version 1, the player was told, and has not opted out.</summary>
    public const string UsPrivacyOptInValue = "1YNN";

    public const string UsPrivacyOptOutValue = "1YYN";

    public static void FillConsent(AmazonAdRequest request)
    {
        if (ConsentUtilities.IsAmericanUser)
        {
            request.PutCustomTarget(
                UsPrivacyKey,
                ConsentManager.Instance.Ads.IsConsentGiven ? UsPrivacyOptInValue : UsPrivacyOptOutValue);
        }
    }
}
