namespace Ostrel;

/// <summary>Reads what earlier versions stored about targeted ads, each law under a key of its own.</summary>
public static class V2TargetedAdsMigrator
{
    /// <summary>Stored only once the player had said yes.</summary>
    public const string OldKey = "gdpr";

    public const string OldCcpaKey = "ccpa";
    public const string OldDefaultKey = "DefaultConsentProvider";

    public static bool MigrateData(out bool wereAdsTargeted)
    {
        var hasCcpa = MigrateRecord(OldCcpaKey, out var wasCcpaEnabled);
        var hasDefault = MigrateRecord(OldDefaultKey, out var wasConsentGiven);
        if (hasCcpa || hasDefault)
        {
            wereAdsTargeted = wasCcpaEnabled || wasConsentGiven;
            return true;
        }
        wereAdsTargeted = DataCache.HasData(OldKey);
        if (wereAdsTargeted)
        {
            DataCache.RemoveData(OldKey);
        }
        return wereAdsTargeted;
    }

    /// <summary>A record that cannot be read stays where it is and counts as none.</summary>
    private static bool MigrateRecord(string key, out bool wasGiven)
    {
        wasGiven = false;
        if (!DataCache.HasData(key))
        {
            return false;
        }
        try
        {
            wasGiven = DataCache.LoadData<ConsentData>(key)?.ConsentGiven ?? false;
        }
        catch (Exception exception)
        {
            Debug.LogWarning($"The earlier consent \"{key}\" cannot be read: {exception.Message}");
            return false;
        }
        DataCache.RemoveData(key);
        return true;
    }

    private sealed class ConsentData
    {
        public bool ConsentGiven = false;
    }
}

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
