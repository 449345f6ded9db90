using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Offers whoever has lost to go on with the same board for a video, or to start the level again.</summary>
public sealed class ReviveAndGameOverPanel : PanelWithBackground, IDataPersistable
{
    private const string OriginForAnalytics = "revive-popup";
    private const string ShownInfoPopupDataCacheKey = "info-rewarded-revive";

    public Button reviveButton = null!;
    public Button restartButton = null!;
    public Image reviveTimerImage = null!;

    /// <summary>Shown to whoever asks for a video for the first time.</summary>
    public Sprite adIcon = null!;

    /// <summary>What the player holds to look at the board. It comes and goes with the panel.</summary>
    public CanvasGroup peekControl = null!;

    /// <summary>Frames the board while the player looks at it.</summary>
    public SceneObject vignetteGradient = null!;

    private LevelProgressData _currentLevelProgressData = null!;
    private Tween? _peekControlFade;

    /// <summary>Whether the player knows already what the video brings.</summary>
    private bool _dontShowInfoPopupForRewarded;

    public void EnablePanel(bool success, LevelProgressData levelData)
    {
        if (success)
        {
            return;
        }
        GameManager.Get!.SendAnalyticEvent(() => Analytics.ShowScreen(AppScreen.Revive));
        _currentLevelProgressData = levelData;
        reviveTimerImage.FillAmount = 1;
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

    public void Save()
    {
        Game.Preferences.SetInt(ShownInfoPopupDataCacheKey, _dontShowInfoPopupForRewarded ? 1 : 0);
        Game.Preferences.Flush();
    }

    public void Load() => _dontShowInfoPopupForRewarded = Game.Preferences.GetInt(ShownInfoPopupDataCacheKey) != 0;

    protected override void OnCreated()
    {
        base.OnCreated();
        Load();
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        reviveButton.Clicked += ShowRewardedVideo;
        restartButton.Clicked += () => HidePanel(ReplayLevel);
    }

    private void FadePeekControl(float alpha, float duration)
    {
        _peekControlFade?.Kill();
        _peekControlFade = peekControl.FadeTo(alpha, SlideSeconds(duration)).InRealTime(unscaledTime);
    }

    private void ShowRewardedVideo()
    {
        if (_dontShowInfoPopupForRewarded)
        {
            PlayVideo();
            return;
        }
        _dontShowInfoPopupForRewarded = true;
        Save();
        MahjongEventsManager.Get!.ShowGenericMessagePopup(
            GenericModals.ShowRewardedInfo(
                PlayVideo,
                "ma_reward_revive_subtitle",
                "You will revive after\ntapping on the button and\nwatching a video",
                adIcon,
                "ma_generic_modal_ok_button"),
            this);
    }

    private void PlayVideo() => MahjongRewardedManager.Get!.ShowRewardedVideo(
        onRewardUser: () => HidePanel(Revive), onAdCancelled: null, OriginForAnalytics, [Constants.REVIVE_KEY]);

    private void Revive()
    {
        DataManager.Get!.IsOnReviveGameOverPanel(false);
        GameManager.Get!.OnContinueTimer();
        MahjongEventsManager.Get!.OnRevive(this);
    }

    private void ReplayLevel()
    {
        GameAnalytics.SendRestart(OriginForAnalytics, _currentLevelProgressData);
        GameManager.Get!.OpenLevel(
            _currentLevelProgressData.LevelInformation, comingFromPrevious: true, isRestart: true,
            fromRevivePanel: true);
    }
}
