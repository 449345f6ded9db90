/*
 * Supplies the storage key and the migration; AConsentProvider does the rest, and an old "terms"
 * record counts as accepted.
 */
namespace Ostrel;

/// <summary>The terms of service.</summary>
public sealed class TermsConsentProvider : AConsentProvider
{
    public const string DataKey = "consent3_terms";

    protected override string DataPrefsKey => DataKey;

    protected override bool MigrateData(out bool wasGiven) => V2TermsMigrator.MigrateData(out wasGiven);
}
