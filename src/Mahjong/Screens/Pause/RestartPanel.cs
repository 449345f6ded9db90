using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Asks before the level starts again. Whoever declines is back in the pause panel.</summary>
public sealed class RestartPanel : PanelWithBackground
{
    public Button restartButton = null!;
    public Button cancelButton = null!;
    public Button closeButton = null!;

    public void EnablePanel()
    {
        GameManager.Get!.SendAnalyticEvent(() => Analytics.ShowScreen(AppScreen.Restart));
        ShowPanel(callback: ShowMrecAd);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        restartButton.AddListenerWithButtonSound(ShowInterstitial);
        cancelButton.AddListenerWithButtonSound(DontReplayLevel);
        closeButton.AddListenerWithMenuNavigationSound(DontReplayLevel);
    }

    private void ShowInterstitial()
    {
        var willShow = InterstitialMediator.Instance is { WillShowInterstitial: true }
            && DataManager.Get!.GetTutorialData().KnowsBasics();
        ShowInterstitial(
            () =>
            {
                HidePanel();
                ReplayLevel(willShow);
            },
            InterstitialShowEvent.NewGame, isDue: willShow);
    }

    /// <param name="showInterstitial">Whether an advertisement was considered; the roll for the booster offer was then
    /// made with it and stands.</param>
    private void ReplayLevel(bool showInterstitial)
    {
        var game = GameManager.Get!;
        game.StopAndResetTimer();
        MahjongEventsManager.Get!.OnCloseLevel(this);
        GameAnalytics.SendRestart("restart-popup");
        HidePanel(() => game.RestartLevel(skipBoosterChecks: showInterstitial));
    }

    private void DontReplayLevel() => HidePanelFor(() => MahjongEventsManager.Get!.OnPauseGame(this));
}
