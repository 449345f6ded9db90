using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Asks before the level starts again. Whoever declines is back in the pause panel.</summary>
public sealed class RestartPanel : PanelWithBackground
{
    /// <summary>The tutorial step from which on advertisements come between two levels.</summary>
    private const int FirstStepWithAds = 16;

    public GradientImage gradientBackground = null!;
    public Button restartButton = null!;
    public Button cancelButton = null!;
    public Button closeButton = null!;
    public UiRect mrecPlaceholder = null!;

    private string _currentJourneyId = "";

    private static MrecAd? Mrec => Ads.Instance?.Mrec;

    public void EnablePanel()
    {
        GameManager.Get!.SendAnalyticEvent(() => Analytics.ShowScreen(AppScreen.Restart));
        ShowPanel(callback: () => Mrec?.Show(mrecPlaceholder, isCanvasOverlay: true));
    }

    public void SetTheme(BaseJourneyTheme theme)
    {
        if (theme.journeyId != _currentJourneyId)
        {
            _currentJourneyId = theme.journeyId;
            gradientBackground.Keys = theme.GetThemeAssets().backgroundGradient;
        }
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        restartButton.Clicked += ShowInterstitial;
        cancelButton.Clicked += DontReplayLevel;
        closeButton.AddListenerWithMenuNavigationSound(DontReplayLevel);
    }

    private void ShowInterstitial()
    {
        Mrec?.Hide();
        var mediator = InterstitialMediator.Instance;
        if (mediator is { WillShowInterstitial: true }
            && DataManager.Get!.GetTutorialData().IsStepCompleted(FirstStepWithAds))
        {
            mediator.ShowInterstitial(() => Replay(true), InterstitialShowEvent.NewGame, ignoreBooster: false);
        }
        else
        {
            Replay(false);
        }

        void Replay(bool showInterstitial)
        {
            HidePanel();
            ReplayLevel(showInterstitial);
        }
    }

    /// <param name="showInterstitial">Whether an advertisement was considered; the roll for the booster offer was then
    /// made with it and stands.</param>
    private void ReplayLevel(bool showInterstitial)
    {
        var game = GameManager.Get!;
        game.StopAndResetTimer();
        MahjongEventsManager.Get!.OnCloseLevel(this);
        var level = game.GetCurrentLevel().LevelInformation;
        GameAnalytics.SendRestart("restart-popup");
        HidePanel(() => game.OpenLevel(
            level, comingFromPrevious: true, isRestart: true, skipBoosterChecks: showInterstitial));
    }

    private void DontReplayLevel()
    {
        Mrec?.Hide();
        HidePanel(() => MahjongEventsManager.Get!.OnPauseGame(this));
    }
}
