/*
 * Gives callers the consent form as an IConsentBridge, with UmpConsent behind it.
 */
using Engine;

namespace Ostrel;

public static class ConsentBridge
{
    private static readonly AppValue<IConsentBridge> Implementation = new(() => new UmpConsent());

    public static IConsentBridge Instance => Implementation.Value;
}
