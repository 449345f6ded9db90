using Engine;

namespace Ostrel;

public sealed class ConsentManager : IConsentManager
{
    private static readonly AppValue<IConsentManager> Running = new(() => new ConsentManager());

    private Action? _showLoadingScreenFunc;
    private Action? _hideLoadingScreenFunc;

    private ConsentManager()
    {
    }

    public static IConsentManager Instance => Running.Value;

    public bool IsOptInUser => ConsentUtilities.IsEuropeanUser;

    public bool AreTermsAccepted => Terms.IsConsentGiven;

    public bool CanProceedToGameplay => Ads.IsConsentAnswered;

    public TermsConsentProvider Terms { get; } = new();

    public IWithdrawableConsentProvider Ads { get; private set; } = null!;

    public event Action? OnTermsAccepted;

    /// <summary>Start hook.</summary>
    public static void BeforeSceneLoad() =>
        Instance.Initialize(() => ShowLoadingScreen(true), () => ShowLoadingScreen(false));

    public void Initialize(Action? showLoadingScreenFunc, Action? hideLoadingScreenFunc)
    {
        _showLoadingScreenFunc = showLoadingScreenFunc;
        _hideLoadingScreenFunc = hideLoadingScreenFunc;
        Terms.Initialize(isTermsFirstLaunch: false, out var isTermsFirstLaunch);
        Terms.OnConsentGiven += () => Game.Current.Log.Guard(OnTermsAccepted);
        Ads = ConsentProviderFactory.CreateConsentProvider();
        Ads.Initialize(isTermsFirstLaunch, out var isAdsFirstLaunch);
        if (!isAdsFirstLaunch)
        {
            SubscribeForAnalytics();
        }
    }

    public void AcceptTermsAndTargetedAds()
    {
        ReportFirstAnswer(true);
        Ads.GiveConsent();
        Terms.GiveConsent();
        SubscribeForAnalytics();
    }

    public void AcceptTermsOnly()
    {
        ReportFirstAnswer(false);
        Terms.GiveConsent();
        Ads.WithdrawConsent();
        SubscribeForAnalytics();
    }

    public void SubscribeForAnalytics()
    {
        if (IsOptInUser)
        {
            Ads.OnConsentGiven += () => Analytics.SendConsentSettingsAnalytic(true);
            Ads.OnConsentWithdrawn += () => Analytics.SendConsentSettingsAnalytic(false);
        }
    }

    public void ShowConsentForm(Action? onFormDismissed, Action<string>? onFailure)
    {
        _showLoadingScreenFunc?.Invoke();
        Ads.ShowConsentForm(
            () =>
            {
                _hideLoadingScreenFunc?.Invoke();
                onFormDismissed?.Invoke();
            },
            error =>
            {
                _hideLoadingScreenFunc?.Invoke();
                onFailure?.Invoke(error);
            });
    }

    private static void ShowLoadingScreen(bool isShown) => ThreadManager.Instance.RunOnMainThread(
        () => OstrelConfig.Instance?.Prefabs.OstrelLoadingScreen.SetActive(isShown));

    private void ReportFirstAnswer(bool isConsentGiven)
    {
        if (!Terms.IsDataInitialized)
        {
            Analytics.SendConsentAnalytic(isConsentGiven);
        }
    }
}
