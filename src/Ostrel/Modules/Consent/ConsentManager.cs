/*
 * Joins the consent to the terms with the consent to targeted ads and passes their changes on as
 * events. BeforeSceneLoad runs Initialize, which reads the terms first, since their state decides
 * how the ads provider starts. Later answers go through the Accept methods or the consent form.
 */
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

    /// <summary>
    /// Null until Initialize has chosen a provider, so CanProceedToGameplay throws before that.
    /// </summary>
    public IWithdrawableConsentProvider Ads { get; private set; } = null!;

    public event Action? OnTermsAccepted;
    public event Action? OnAdsConsentChanged;
    public event Action<bool>? OnFirstAnswer;
    public event Action<bool>? OnLaterAnswer;

    private static Log Log => Game.Current.Log;

    /// <summary>Start hook.</summary>
    public static void BeforeSceneLoad() =>
        Instance.Initialize(() => ShowLoadingScreen(true), () => ShowLoadingScreen(false));

    public void Initialize(Action? showLoadingScreenFunc, Action? hideLoadingScreenFunc)
    {
        _showLoadingScreenFunc = showLoadingScreenFunc;
        _hideLoadingScreenFunc = hideLoadingScreenFunc;
        Terms.Initialize(isTermsFirstLaunch: false, out var isTermsFirstLaunch);
        // The lambda reads OnTermsAccepted when consent is given, so handlers added after
        // Initialize are heard too.
        Terms.OnConsentGiven += () => Log.Guard(OnTermsAccepted);
        Ads = ConsentProviderFactory.CreateConsentProvider();
        // Terms migrated from an earlier version report a first launch yet are already accepted,
        // so the ads provider gets false.
        Ads.Initialize(isTermsFirstLaunch && !AreTermsAccepted, out var isAdsFirstLaunch);
        if (!isAdsFirstLaunch)
        {
            SubscribeForAnalytics();
        }
        // Added after Ads.Initialize, so the yes that the opt-out provider gives itself on a first
        // launch does not raise OnAdsConsentChanged.
        Ads.OnConsentGiven += TellFollowers;
        Ads.OnConsentWithdrawn += TellFollowers;
    }

    public void AcceptTermsAndTargetedAds()
    {
        Ads.GiveConsent();
        AcceptTerms(allowsAds: true);
        SubscribeForAnalytics();
    }

    public void AcceptTermsOnly()
    {
        AcceptTerms(allowsAds: false);
        // Outside Europe this stores a no, even over the opt-out provider's default yes.
        Ads.WithdrawConsent();
        SubscribeForAnalytics();
    }

    public void SubscribeForAnalytics()
    {
        if (IsOptInUser)
        {
            Ads.OnConsentGiven += () => Log.Guard(OnLaterAnswer, true);
            Ads.OnConsentWithdrawn += () => Log.Guard(OnLaterAnswer, false);
        }
    }

    public void ShowConsentForm(Action? onFormDismissed, Action<string>? onFailure)
    {
        _showLoadingScreenFunc?.Invoke();
        // Both callbacks can run for one call, as an answer may still follow a time-out. The error
        // callback is never null, so the European provider shows its own notice even if the caller
        // passes no onFailure.
        Ads.ShowConsentForm(
            () =>
            {
                _hideLoadingScreenFunc?.Invoke();
                TellFollowers();
                onFormDismissed?.Invoke();
            },
            error =>
            {
                _hideLoadingScreenFunc?.Invoke();
                onFailure?.Invoke(error);
            });
    }

    /// <summary>
    /// Goes through the main thread because a form's time-out arrives on another one.
    /// </summary>
    private static void ShowLoadingScreen(bool isShown) => ThreadManager.Instance.RunOnMainThread(
        () => OstrelConfig.Instance?.Prefabs.OstrelLoadingScreen.SetActive(isShown));

    private void TellFollowers() => Log.Guard(OnAdsConsentChanged);

    private void AcceptTerms(bool allowsAds)
    {
        // Must be read before GiveConsent, which stores the key; afterwards no answer would count
        // as the first.
        var isFirstAnswer = !Terms.IsDataInitialized;
        Terms.GiveConsent();
        if (isFirstAnswer)
        {
            Log.Guard(OnFirstAnswer, allowsAds);
        }
    }
}
