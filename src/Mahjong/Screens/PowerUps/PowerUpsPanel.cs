using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Offers one more of a power-up that has run out, or the extra slot, for a video. Each offer fills the same
/// panel.</summary>
public sealed class PowerUpsPanel : PanelWithBackground, IDataPersistable
{
    private const string ExtraSlotPopupDataCacheKey = "extra-slot-popup";
    private const string PowerUpsOriginForAnalytics = "need-more-popup";

    public SceneObject undoIcon = null!;
    public SceneObject hintIcon = null!;
    public SceneObject shuffleIcon = null!;
    public SceneObject extraSlotIcon = null!;
    public Button closeButton = null!;
    public Button showAdButton = null!;
    public Toggle dontShowAgainToggle = null!;

    /// <summary>The toggle with its words.</summary>
    public SceneObject dontShowAgainArea = null!;
    public ALocalizedTextBase titleText = null!;
    public ALocalizedTextBase messageText = null!;

    private string _powerUpToGive = "";
    private Action _onRewardUser = null!;
    private bool _dontShowExtraSlotPopup;

    public static string UndoTitleKey => "ma_power_ups_panel_undo_title";
    public static string UndoTitleFallback => "Need another Undo?";
    public static string HintTitleKey => "ma_power_ups_panel_hint_title";
    public static string HintTitleFallback => "Need another Hint?";
    public static string ShuffleTitleKey => "ma_power_ups_panel_shuffle_title";
    public static string ShuffleTitleFallback => "Need another Shuffle?";
    public static string ExtraSlotTitleKey => "ma_power_ups_panel_extra_slot_title";
    public static string ExtraSlotTitleFallback => "Need an Extra Space?";
    public static string PowerUpMessageKey => "ma_power_ups_panel_power_up_subtitle";
    public static string PowerUpMessageFallback => "Watch a video to get 1 more!";
    public static string ExtraSlotMessageKey => "ma_power_ups_panel_extra_slot_subtitle";
    public static string ExtraSlotMessageFallback => "Watch a video to unlock it!";

    private static MahjongEventsManager Events => MahjongEventsManager.Get!;
    private static PlayerData Player => DataManager.Get!.GetPlayerData();
    private static FooterAd? Footer => Ads.Instance?.Footer;

    public void ExtraUndoRequested() => OfferOneMore(
        Constants.UNDO_KEY, UndoTitleKey, UndoTitleFallback, undoIcon, () =>
        {
            Player.OnEarnUndo(1);
            Player.Save();
            Events.OnUndoChanged(Player.GetUndoCount(), this);
        });

    public void ExtraHintRequested() => OfferOneMore(
        Constants.HINT_KEY, HintTitleKey, HintTitleFallback, hintIcon, () =>
        {
            Player.OnEarnHint(1);
            Player.Save();
            Events.OnHintChanged(Player.GetHintCount(), this);
        });

    public void ExtraShuffleRequested() => OfferOneMore(
        Constants.SHUFFLE_KEY, ShuffleTitleKey, ShuffleTitleFallback, shuffleIcon, () =>
        {
            Player.OnEarnShuffle(1);
            Player.Save();
            Events.OnShuffleChanged(Player.GetShuffleCount(), this);
        });

    /// <summary>Goes straight to the video once the player has asked not to see the offer again.</summary>
    public void ExtraSlotRequested()
    {
        Fill(
            ExtraSlotTitleKey, ExtraSlotTitleFallback, ExtraSlotMessageKey, ExtraSlotMessageFallback, extraSlotIcon);
        _powerUpToGive = Constants.EXTRASPACE_KEY;
        _onRewardUser = () =>
        {
            Player.SetExtraSlotState(true);
            Player.Save();
            Events.OnExtraSlotStateChanged(true, this);
        };
        if (_dontShowExtraSlotPopup)
        {
            ShowRewarded();
            return;
        }
        _dontShowExtraSlotPopup = dontShowAgainToggle.IsOn;
        Save();
        EnablePanel();
    }

    public void Save()
    {
        Debug.Log($"Save preferences for toggle: {_dontShowExtraSlotPopup}");
        Game.Preferences.SetInt(ExtraSlotPopupDataCacheKey, _dontShowExtraSlotPopup ? 1 : 0);
        Game.Preferences.Flush();
    }

    public void Load() => _dontShowExtraSlotPopup = Game.Preferences.GetInt(ExtraSlotPopupDataCacheKey) != 0;

    protected override void OnCreated()
    {
        base.OnCreated();
        Load();
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        closeButton.AddListenerWithMenuNavigationSound(() => DisablePanel());
        showAdButton.Clicked += ShowRewarded;
        dontShowAgainToggle.Changed += isOn =>
        {
            _dontShowExtraSlotPopup = isOn;
            Save();
        };
    }

    private void OfferOneMore(string powerUp, string titleKey, string titleFallback, SceneObject icon, Action reward)
    {
        Fill(titleKey, titleFallback, PowerUpMessageKey, PowerUpMessageFallback, icon);
        _powerUpToGive = powerUp;
        _onRewardUser = reward;
        EnablePanel();
    }

    private void Fill(
        string titleKey, string titleFallback, string messageKey, string messageFallback, SceneObject shownIcon)
    {
        titleText.SetLocalizationKey(titleKey, titleFallback);
        messageText.SetLocalizationKey(messageKey, messageFallback);
        foreach (var icon in new[] { undoIcon, hintIcon, shuffleIcon, extraSlotIcon })
        {
            icon.SetActive(icon == shownIcon);
        }
        dontShowAgainArea.SetActive(shownIcon == extraSlotIcon);
    }

    private void EnablePanel()
    {
        Footer?.Hide();
        ShowPanel(callback: ShowMrecAd);
    }

    private void ShowRewarded()
    {
        MahjongRewardedManager.Get!.ShowRewardedVideo(
            onRewardUser: () => DisablePanel(_onRewardUser), onAdCancelled: null, PowerUpsOriginForAnalytics,
            [_powerUpToGive]);
        Events.ResetComboTimer(this);
    }

    private void DisablePanel(Action? callback = null) => HidePanel(() =>
    {
        Footer?.Show();
        callback?.Invoke();
    });
}
