namespace Ostrel;

/// <summary>Earlier versions stored something only once the terms were accepted.</summary>
public static class V2TermsMigrator
{
    public const string OldKey = "terms";

    public static bool MigrateData(out bool wereTermsAccepted)
    {
        wereTermsAccepted = DataCache.HasData(OldKey);
        if (wereTermsAccepted)
        {
            DataCache.RemoveData(OldKey);
        }
        return wereTermsAccepted;
    }
}
