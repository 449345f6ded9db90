/*
 * Asks for confirmation before a level restarts. Restarting goes through an interstitial to
 * ReplayLevel, which ends the running level; cancelling and closing both raise the pause event.
 */
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Asks before the level starts again. A player who declines is back in the pause panel.</summary>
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
        restartButton.AddListenerWithButtonSound(() => ShowInterstitial(ReplayLevel, InterstitialMoment.BeforeRestart));
        cancelButton.AddListenerWithButtonSound(DontReplayLevel);
        closeButton.AddListenerWithMenuNavigationSound(DontReplayLevel);
    }

    private void ReplayLevel()
    {
        var game = GameManager.Get!;
        game.StopAndResetTimer();
        // The level is closed and its timer reset before the panel hides. RestartLevel waits in
        // the callback of HidePanel, so the new level does not begin under a panel that is still
        // open.
        MahjongEventsManager.Get!.OnCloseLevel(this);
        GameAnalytics.SendRestart("restart-popup");
        HidePanel(() => game.RestartLevel());
    }

    private void DontReplayLevel() => HidePanelFor(() => MahjongEventsManager.Get!.OnPauseGame(this));
}
