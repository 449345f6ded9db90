using Engine;

namespace Ostrel;

/// <summary>Ads that suit the player, outside Europe.</summary>
public abstract class ATargetedAdsConsentProvider : AConsentProvider, IWithdrawableConsentProvider
{
    public const string DataKey = "targeted_ads";

    public event Action? OnConsentWithdrawn;

    public ConsentType ConsentType => ConsentType.TargetedAds;

    protected override string DataPrefsKey => DataKey;

    public void WithdrawConsent()
    {
        IsConsentGiven = false;
        Debug.Log(GetType().Name + ": Consent Withdrawn");
        IsConsentAnswered = true;
        Save();
        Game.Current.Log.Guard(OnConsentWithdrawn);
    }

    protected override bool MigrateData(out bool wasGiven) => V2TargetedAdsMigrator.MigrateData(out wasGiven);
}

/// <summary>Only stores the answer.</summary>
public sealed class ConcreteWithdrawableConsentProvider : ATargetedAdsConsentProvider;

/// <summary>Also lets the phone show its own consent form, should the law ask for one.</summary>
public abstract class ATargetedAdsWithRequestConsentProvider : ATargetedAdsConsentProvider
{
    protected override void OnAfterInitialization(bool isFirstLaunch)
    {
        try
        {
            ConsentBridge.Instance.LoadAndShowConsentFormIfRequired(null, null);
        }
        catch (Exception exception)
        {
            Debug.LogException(exception);
        }
    }
}

/// <summary>The player has to say yes.</summary>
public sealed class OptInWithRequestConsentProvider : ATargetedAdsWithRequestConsentProvider;

/// <summary>The player has said yes until he says no.</summary>
public sealed class OptOutWithRequestConsentProvider : ATargetedAdsWithRequestConsentProvider
{
    protected override void OnAfterInitialization(bool isFirstLaunch)
    {
        base.OnAfterInitialization(isFirstLaunch);
        if (isFirstLaunch)
        {
            GiveConsent();
        }
    }
}
