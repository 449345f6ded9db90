/*
 * Offers a rewarded video in exchange for one undo, hint or shuffle, or for the extra slot. A
 * request fills the shared texts and icons, stores an Offer in _offer and opens the panel;
 * ShowRewarded later reads that field, so a request has to come before the video. The extra slot
 * can skip the panel, depending on a flag kept in the preferences. After a reward the grant comes
 * first, then the panel hides, and only then is the player told.
 */
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>Offers one more of a power-up that has run out, or the extra slot, for a video. Each offer fills the same
/// panel.</summary>
public sealed class PowerUpsPanel : PanelWithBackground, IDataPersistable
{
    private const string ExtraSlotPopupDataCacheKey = "extra-slot-popup";
    private const string PowerUpsOriginForAnalytics = "need-more-popup";

    /// <summary>
    /// Empty until the template fills it. OfferOneMore looks its icon up by key, so a kind without
    /// an entry throws before the offer is stored or the panel opens.
    /// </summary>
    public IReadOnlyDictionary<RewardType, SceneObject> powerUpIcons = new Dictionary<RewardType, SceneObject>();
    public SceneObject extraSlotIcon = null!;
    public Button closeButton = null!;
    public Button showAdButton = null!;
    public Toggle dontShowAgainToggle = null!;

    /// <summary>The toggle with its words.</summary>
    public SceneObject dontShowAgainArea = null!;
    public ALocalizedTextBase titleText = null!;
    public ALocalizedTextBase messageText = null!;

    private Offer _offer = null!;
    private bool _dontShowExtraSlotPopup;

    /// <summary>What a video brings.</summary>
    /// <param name="PowerUp">What the reports call it.</param>
    /// <param name="Grant">Gives it for good.</param>
    /// <param name="Tell">Lets the player see it.</param>
    private sealed record Offer(string PowerUp, Action Grant, Action Tell);

    public static string UndoTitleKey => "ma_power_ups_panel_undo_title";
    public static string UndoTitleFallback => "Need another Undo?";
    public static string HintTitleKey => "ma_power_ups_panel_hint_title";
    public static string HintTitleFallback => "Need another Hint?";
    public static string ShuffleTitleKey => "ma_power_ups_panel_shuffle_title";
    public static string ShuffleTitleFallback => "Need another Shuffle?";
    public static string ExtraSlotTitleKey => "ma_power_ups_panel_extra_slot_title";
    public static string ExtraSlotTitleFallback => "Need an Extra Space?";
    public static string PowerUpMessageKey => "ma_power_ups_panel_power_up_subtitle";
    /// <summary>
    /// The 1 in this text is the amount that OfferOneMore grants, so the two have to change
    /// together.
    /// </summary>
    public static string PowerUpMessageFallback => "Watch a video to get 1 more!";
    public static string ExtraSlotMessageKey => "ma_power_ups_panel_extra_slot_subtitle";
    public static string ExtraSlotMessageFallback => "Watch a video to unlock it!";

    private static MahjongEventsManager Events => MahjongEventsManager.Get!;
    private static PlayerData Player => DataManager.Get!.GetPlayerData();
    /// <summary>
    /// Null when there is no ads instance. The callers use a null-conditional call, so hiding and
    /// showing the footer then does nothing.
    /// </summary>
    private static FooterAd? Footer => Ads.UnsafeInstance?.Footer;

    public void ExtraUndoRequested() => OfferOneMore(RewardType.Undo, UndoTitleKey, UndoTitleFallback);

    public void ExtraHintRequested() => OfferOneMore(RewardType.Hint, HintTitleKey, HintTitleFallback);

    public void ExtraShuffleRequested() => OfferOneMore(RewardType.Shuffle, ShuffleTitleKey, ShuffleTitleFallback);

    /// <summary>Goes straight to the video once the player has asked not to see the offer again.</summary>
    public void ExtraSlotRequested()
    {
        Fill(
            ExtraSlotTitleKey, ExtraSlotTitleFallback, ExtraSlotMessageKey, ExtraSlotMessageFallback, extraSlotIcon);
        // The grant is bound to the data manager found at this moment, while the event manager is
        // looked up when the reward is told. The offer must be stored before the check below,
        // because ShowRewarded reads it on the direct path too.
        _offer = new Offer(
            Constants.EXTRASPACE_KEY, DataManager.Get!.GrantExtraSlot,
            () => Events.OnExtraSlotStateChanged(true, this));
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
        Game.Preferences.FlushSoon();
    }

    /// <summary>
    /// Save writes 1 or 0, and any value other than 0 counts as a wish to skip the panel.
    /// </summary>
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
        showAdButton.AddListenerWithButtonSound(ShowRewarded);
        // The choice is stored as soon as the box changes, so it holds even if the player then
        // closes the panel without a video.
        dontShowAgainToggle.Changed += isOn =>
        {
            _dontShowExtraSlotPopup = isOn;
            Save();
        };
    }

    private void OfferOneMore(RewardType powerUp, string titleKey, string titleFallback)
    {
        Fill(titleKey, titleFallback, PowerUpMessageKey, PowerUpMessageFallback, powerUpIcons[powerUp]);
        _offer = new Offer(
            powerUp.Key(), () => Player.Grant([new(powerUp, 1)]), () => DataManager.Get!.TellOfPowerUp(powerUp));
        EnablePanel();
    }

    private void Fill(
        string titleKey, string titleFallback, string messageKey, string messageFallback, SceneObject shownIcon)
    {
        titleText.SetLocalizationKey(titleKey, titleFallback);
        messageText.SetLocalizationKey(messageKey, messageFallback);
        // The extra slot's picture is not in the dictionary and is appended, so that one pass
        // switches on the wanted icon and switches off what the previous offer showed.
        foreach (var icon in powerUpIcons.Values.Append(extraSlotIcon))
        {
            icon.SetActive(icon == shownIcon);
        }
        // Only the extra slot can be skipped in future, so the other offers hide the box with its
        // words.
        dontShowAgainArea.SetActive(shownIcon == extraSlotIcon);
    }

    private void EnablePanel()
    {
        Footer?.Hide();
        ShowPanel(callback: ShowMrecAd);
    }

    private void ShowRewarded()
    {
        // The callback keeps this offer rather than the field, so a later request that replaces
        // _offer cannot change what this video pays out.
        var offer = _offer;
        MahjongRewardedManager.Get!.ShowRewardedVideo(
            onRewardUser: () =>
            {
                // Granting does not wait for the panel to hide. Telling does, so that the player
                // sees the gain once the panel is out of the way.
                offer.Grant();
                DisablePanel(offer.Tell);
            },
            onAdCancelled: null, PowerUpsOriginForAnalytics, [offer.PowerUp]);
        Events.ResetComboTimer(this);
    }

    /// <summary>
    /// The footer returns before the callback runs, both after the panel has hidden. The close
    /// button passes no callback and just brings the footer back.
    /// </summary>
    private void DisablePanel(Action? callback = null) => HidePanel(() =>
    {
        Footer?.Show();
        callback?.Invoke();
    });
}
