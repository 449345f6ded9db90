using Engine;

namespace Ostrel;

/// <summary>A consent that the app stores itself.</summary>
public abstract class AConsentProvider : IConsentProvider
{
    public event Action? OnConsentGiven;

    public bool IsConsentGiven { get; protected set; }

    public bool IsConsentAnswered { get; protected set; }

    public bool IsDataInitialized => DataCache.HasData(DataPrefsKey);

    protected abstract string DataPrefsKey { get; }

    public void Initialize(bool isTermsFirstLaunch, out bool isProviderFirstLaunch)
    {
        isProviderFirstLaunch = !IsDataInitialized;
        if (isProviderFirstLaunch && MigrateData(out var wasGiven))
        {
            IsConsentGiven = wasGiven;
            IsConsentAnswered = true;
            Save();
            Debug.Log($"{GetType().Name} data migrated. Old value: {wasGiven}");
            return;
        }
        IsConsentGiven = DataCache.GetInt(DataPrefsKey) == 1;
        IsConsentAnswered = !isTermsFirstLaunch || !isProviderFirstLaunch;
        OnAfterInitialization(isProviderFirstLaunch);
    }

    public void GiveConsent()
    {
        if (IsConsentGiven)
        {
            return;
        }
        IsConsentGiven = true;
        Debug.Log(GetType().Name + ": Consent Given");
        Save();
        IsConsentAnswered = true;
        Game.Current.Log.Guard(OnConsentGiven);
    }

    public void ShowConsentForm(Action? onFormDismissed, Action<string>? onFailure) { }

    /// <summary>Takes over what earlier versions of the app have stored; false when there is nothing.</summary>
    protected abstract bool MigrateData(out bool wasGiven);

    protected virtual void OnAfterInitialization(bool isFirstLaunch) { }

    /// <summary>Reaches the disk at once: a consent that was withdrawn must not come back after a crash.</summary>
    protected void Save()
    {
        DataCache.SaveInt(DataPrefsKey, IsConsentGiven ? 1 : 0);
        DataCache.Storage.Save();
    }
}

/// <summary>The terms of service.</summary>
public sealed class TermsConsentProvider : AConsentProvider
{
    public const string DataKey = "consent3_terms";

    protected override string DataPrefsKey => DataKey;

    protected override bool MigrateData(out bool wasGiven) => V2TermsMigrator.MigrateData(out wasGiven);
}
