using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Offers a player who has lost to go on with the same board for a video, or to start the level
/// again.</summary>
public sealed class ReviveAndGameOverPanel : PanelWithReward
{
    private const string OriginForAnalytics = "revive-popup";
    private const string ShownInfoPopupDataCacheKey = "info-rewarded-revive";

    public Button reviveButton = null!;
    public Button restartButton = null!;
    public Image reviveTimerImage = null!;

    /// <summary>What the player holds to look at the board. It comes and goes with the panel.</summary>
    public CanvasGroup peekControl = null!;

    /// <summary>Frames the board while the player looks at it.</summary>
    public SceneObject vignetteGradient = null!;

    /// <summary>Keeps taps off that were meant for the board.</summary>
    public TapGuard tapGuard = null!;

    private LevelProgressData _currentLevelProgressData = null!;
    private Tween? _peekControlFade;

    protected override string InfoPopupKey => ShownInfoPopupDataCacheKey;

    public void EnablePanel(bool success, LevelProgressData levelData)
    {
        if (success)
        {
            return;
        }
        GameManager.Get!.SendAnalyticEvent(() => Analytics.ShowScreen(AppScreen.Revive));
        AudioManager.Get!.LevelLost();
        _currentLevelProgressData = levelData;
        reviveTimerImage.FillAmount = 1;
        tapGuard.Begin();
        ShowPanel();
    }

    public override void ShowPanel(float duration = -1, bool showBackground = true, Action? callback = null)
    {
        base.ShowPanel(duration, showBackground, callback);
        FadePeekControl(1, duration);
    }

    public override void HidePanel(Action? callback = null, float duration = -1)
    {
        base.HidePanel(callback, duration);
        FadePeekControl(0, duration);
    }

    /// <summary>Clears the view of the board until <see cref="OnMouseUpUI"/>.</summary>
    public void OnMouseDownUI()
    {
        if (isPanelOpen && !IsClosing)
        {
            vignetteGradient.SetActive(true);
            background.Enabled = false;
            container.SetActive(false);
        }
    }

    public void OnMouseUpUI()
    {
        if (vignetteGradient.IsActive)
        {
            container.SetActive(true);
            background.Enabled = true;
            vignetteGradient.SetActive(false);
        }
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        reviveButton.AddListenerWithButtonSound(ShowRewardedVideo);
        restartButton.AddListenerWithButtonSound(() => HidePanel(ReplayLevel));
    }

    private void FadePeekControl(float alpha, float duration)
    {
        _peekControlFade?.Kill();
        _peekControlFade = peekControl.FadeTo(alpha, SlideSeconds(duration)).InRealTime(unscaledTime);
    }

    private void ShowRewardedVideo() => ShowVideo(
        PlayVideo, "ma_reward_revive_subtitle",
        "You will revive after\ntapping on the button and\nwatching a video");

    private void PlayVideo() => MahjongRewardedManager.Get!.ShowRewardedVideo(
        onRewardUser: EarnRevive, onAdCancelled: null, OriginForAnalytics, [Constants.REVIVE_KEY]);

    /// <summary>From now on the level is lost no more: a player who leaves the game here finds it revived.</summary>
    private void EarnRevive()
    {
        if (!isPanelOpen || IsClosing)
        {
            // The news of the reward came late, and the player has started the level again.
            return;
        }
        var data = DataManager.Get!;
        data.IsOnReviveGameOverPanel(false);
        data.Save();
        Game.Preferences.Flush();
        HidePanel(Revive);
    }

    private void Revive()
    {
        GameManager.Get!.OnContinueTimer();
        MahjongEventsManager.Get!.OnRevive(this);
    }

    private void ReplayLevel()
    {
        MahjongEventsManager.Get!.OnCloseLevel(this);
        GameAnalytics.SendRestart(OriginForAnalytics, _currentLevelProgressData);
        GameManager.Get!.RestartLevel(fromRevivePanel: true);
    }
}
