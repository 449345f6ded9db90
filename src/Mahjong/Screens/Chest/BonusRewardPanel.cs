using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>Shows a chest with power-ups. The player claims it with a video or declines it; a chest that has been earned
/// already opens by itself. The screen that offers it hears of every step.</summary>
public sealed class BonusRewardPanel : PanelWithReward
{
    private const string OriginForAnalytics = "chest-popup";
    private const string ShownInfoPopupDataCacheKey = "info-rewarded-chest";

    /// <summary>How dark the game behind gets while a chest opens.</summary>
    private const float OpeningShade = 0.96f;

    /// <summary>The shade gives way above the HUD, so that the player sees the contents arrive.</summary>
    private static readonly ColorKey[] _openingShades =
        [new(0.82f, Color.White), new(0.9f, Color.White.WithAlpha(0.45f))];

    public Image chestImage = null!;
    public ALocalizedTextBase titleText = null!;
    public Button claimButton = null!;
    public Button closeButton = null!;
    public OfferContents contents = null!;

    /// <summary>The offer with its buttons.</summary>
    public SceneObject staticSceneObjects = null!;

    /// <summary>The chest that opens.</summary>
    public SceneObject animatedSceneObjects = null!;

    private Sprite? _defaultChestSprite;
    private RewardOfferInfo _currentOffer;
    private ChestAnimationView _animationView = null!;
    private string[] _powerUpsToGive = [];

    protected override string InfoPopupKey => ShownInfoPopupDataCacheKey;

    private static GameManager Manager => GameManager.Get!;

    public void EnablePanel(RewardOfferInfo offerInfo)
    {
        if (offerInfo.offerType == OfferType.Streak && !Manager.IsStreakEnable())
        {
            return;
        }
        _currentOffer = offerInfo;
        titleText.SetLocalizationKey(offerInfo.offerTitleKey ?? "", "");
        chestImage.Sprite = offerInfo.offerIcon ?? _defaultChestSprite;
        _powerUpsToGive = contents.Show(offerInfo).Select(item => item.PowerUp.Key()).ToArray();
        Manager.SendAnalyticEvent(() => Analytics.ShowScreen(AppScreen.Chest));
        gradientBackground.Keys = [];
        staticSceneObjects.SetActive(!offerInfo.instant);
        animatedSceneObjects.SetActive(offerInfo.instant);
        if (offerInfo.instant)
        {
            RewardUser();
            ShowPanel(callback: AnimateChestOpening);
        }
        else
        {
            ShowMrecAd();
            ShowPanel(callback: SetupButtons);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _animationView = Object.Get<ChestAnimationView>()!;
        _defaultChestSprite = chestImage.Sprite;
    }

    private void SetupButtons()
    {
        claimButton.SetListenerWithButtonSound(Claim);
        closeButton.SetListenerWithButtonSound(ClosePanel);
    }

    private void Claim()
    {
        HideMrecAd();
        ShowVideo(
            ShowRewardedVideo, "ma_reward_chest_subtitle",
            "You get the Bonus after\ntapping on the button and\nwatching a video");
    }

    private void ShowRewardedVideo() => MahjongRewardedManager.Get!.ShowRewardedVideo(
        onRewardUser: () =>
        {
            RewardUser();
            AnimateChestOpening();
        },
        onAdCancelled: () => HidePanel(_currentOffer.onClosePanelClaimed),
        OriginForAnalytics, _powerUpsToGive);

    private void AnimateChestOpening()
    {
        _currentOffer.onClickClaim?.Invoke();
        staticSceneObjects.SetActive(false);
        animatedSceneObjects.SetActive(true);
        gradientBackground.Keys = _openingShades;
        background.FadeTo(OpeningShade, Motion.Fade).With(Ease.Linear).InRealTime();
        AudioManager.Get!.OpenChest();
        _animationView.OpenChest(_currentOffer, () => HidePanel(_currentOffer.onClosePanelClaimed));
    }

    /// <summary>The player owns the contents at once, and the streak or the chest of the month is used up with it; the
    /// HUD counts them as they arrive.</summary>
    private void RewardUser()
    {
        var data = DataManager.Get!;
        if (_currentOffer.offerType == OfferType.Streak)
        {
            data.GetStreakData().ResetStreak();
        }
        else if (_currentOffer.offerType == OfferType.Journey)
        {
            data.GetJourneyRewardsData().OnClaimReward(_currentOffer.chestIndex);
        }
        data.GetPlayerData().Grant(_currentOffer.Contents);
    }

    /// <summary>A declined streak chest is lost too.</summary>
    private void ClosePanel()
    {
        if (_currentOffer.offerType == OfferType.Streak)
        {
            DataManager.Get!.GetStreakData().ResetStreak();
        }
        _currentOffer.onClickClose?.Invoke();
        HidePanel(_currentOffer.onClosePanelUnclaimed);
    }
}
