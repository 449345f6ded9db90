using System.Globalization;
using System.Numerics;
using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>The results of a classic level, with the streak that a win adds to. They lead to the next level.</summary>
public sealed class ResultsPanel : WinPanel
{
    private const string HardString = "HARD";
    private const string SuperHardString = "SUPER HARD";
    private const string FooterBanReason = "results";
    private const int LevelsWithoutOtherGames = 5;

    /// <summary>Longer ones are set to be out of reach: their bar has no dividers.</summary>
    private const int LongestDividedStreak = 50;

    /// <summary>How much larger things are where the display leaves more room.</summary>
    private const float TabletScale = 1.211f;
    private const float TabletInset = 200;

    /// <summary>The stars with what is behind them.</summary>
    public UiRect winHeader = null!;
    public UiRect stats = null!;

    /// <summary>The card with the streak.</summary>
    public UiRect progressChest = null!;
    public UiRect buttons = null!;

    /// <summary>The studio's other games, which new players don't see.</summary>
    public UiRect crossPromo = null!;
    public UiMoreGamesIconsPanel moreGamesIconsPanel = null!;
    public float statsYPosForTabletsAndLongPhones;
    public float progressYPosForTabletsAndLongPhones;
    public float buttonsYPosForTabletsAndLongPhones;

    public ALocalizedTextBase levelIndexText = null!;
    public SceneObject streakSceneObject = null!;
    public Image streakProgressBar = null!;
    public ObjectPooler dividerPool = null!;

    /// <summary>What the streak's chest looks like.</summary>
    public Sprite chestSprite = null!;
    public SceneObject badgeParent = null!;
    public Image badgeFill = null!;
    public Label badgeTMP = null!;
    public Color badgeHardColor;
    public Color badgeSuperHardColor;

    private LevelInformation _nextLevelInformation;
    private LevelProgressData _currentLevelProgressData = null!;
    private bool _streakEnable;

    /// <summary>The streak that the last opening showed.</summary>
    private int _newStreakCount;

    protected override AdVisibilityBan FooterBan { get; } = new(FooterBanReason);

    /// <summary>The chest of a full streak opens in a moment.</summary>
    protected override bool IsCalmMoment => !_streakEnable || _newStreakCount < LevelsToCompleteStreak;

    private static int LevelsToCompleteStreak => Manager.MahjongAdsStreakProperties.LevelsToCompleteStreak;

    /// <summary>Opens after a win, unless the monthly journey is played: that one has results of its own.</summary>
    public void EnablePanel(bool success, LevelProgressData levelData)
    {
        var data = DataManager.Get!;
        if (!success || data.GetIsInJourney())
        {
            return;
        }
        _currentLevelProgressData = levelData;
        SetupNextLevelInfoAndBadge(data);
        _streakEnable = Manager.IsStreakEnable();
        streakSceneObject.SetActive(_streakEnable);
        // The larger card leaves a tablet no room for both the games and an advertisement.
        crossPromo.Object.SetActive(!Native.IsTablet
            && (levelData.journeyId != data.GetMainJourney().GetFirstThemeID()
                || levelData.levelIndexInJourney >= LevelsWithoutOtherGames));
        if (_streakEnable)
        {
            SetupStreak(data.GetStreakData().GetCurrentStreakCount());
        }
        ShowStats(data.Mode == PlayMode.Endless);
        Prepare();
        ShowInterstitial(ShowResults, InterstitialMoment.BeforeResults, levelData.LevelInformation);
    }

    /// <summary>Plays the won level again.</summary>
    /// <param name="willShowInterstitial">Whether an advertisement was considered.</param>
    public void RestartLevel(bool willShowInterstitial) => Manager.OpenLevel(
        _currentLevelProgressData.LevelInformation, comingFromPrevious: true, isRestart: true,
        skipBoosterChecks: willShowInterstitial);

    protected override void OnCreated()
    {
        base.OnCreated();
        continueButton.AddListenerWithButtonSound(() => ShowInterstitial(
            () => DisablePanel(ContinueNextLevel), InterstitialMoment.AfterResults,
            _currentLevelProgressData.LevelInformation));
        SetupViewDependingOnDevice();
    }

    protected override void ShowMoreGamesIcon()
    {
        if (crossPromo.Object.IsActive)
        {
            moreGamesIconsPanel.Open();
        }
    }

    protected override void AnimateProgressBar()
    {
        if (!_streakEnable)
        {
            SetButtonsInteractable(true);
            return;
        }
        streakProgressBar.FillTo(GetStreakFill(_newStreakCount), ProgressBarAnimDuration).InRealTime().WhenDone(() =>
        {
            if (_newStreakCount >= LevelsToCompleteStreak)
            {
                OfferStreakChest();
            }
            SetButtonsInteractable(true);
        });
    }

    /// <summary>Enlarges the results on a tablet. A long phone has the height for it, but not the width.</summary>
    private void SetupViewDependingOnDevice()
    {
        if (!Native.IsTablet)
        {
            return;
        }
        panelBackground = progressChest;
        SetY(stats, statsYPosForTabletsAndLongPhones);
        SetY(progressChest, progressYPosForTabletsAndLongPhones);
        SetY(buttons, buttonsYPosForTabletsAndLongPhones);
        var scale = progressChest.Object.LocalScale * TabletScale;
        progressChest.Object.LocalScale = stats.Object.LocalScale = winHeader.Object.LocalScale = scale;
        container.Rect!.SetLeft(TabletInset);
        container.Rect!.SetRight(TabletInset);

        static void SetY(UiRect block, float y) => block.AnchoredPosition = block.AnchoredPosition with { Y = y };
    }

    /// <summary>Continuing leads to the last unlocked level, in the endless mode to any.</summary>
    private void SetupNextLevelInfoAndBadge(DataManager data)
    {
        var next = data.CurrentGameplayData.GetLastUnlockedLevel();
        _nextLevelInformation = next.LevelInformation;
        if (data.Mode == PlayMode.Endless)
        {
            _nextLevelInformation = data.endlessMode.GetRandomLevel();
        }
        var badge = data.Mode == PlayMode.Endless || !data.seedSystem.SeedSystemEnabled
            ? ""
            : data.CurrentJourneyScriptable.GetCurrentTheme(next.journeyId).levelSeeds[next.levelIndexInJourney].badge;
        badgeParent.SetActive(badge is HardString or SuperHardString);
        badgeFill.Color = badge == HardString ? badgeHardColor : badgeSuperHardColor;
        badgeTMP.Text = badge;
    }

    /// <summary>Lets the bar start where the player saw it last, or one win back after a new start of the game.</summary>
    private void SetupStreak(int streak)
    {
        CreateStreakBarDivisions();
        var shown = streak >= 2 && _newStreakCount == 0 ? streak - 1
            : _newStreakCount >= LevelsToCompleteStreak ? 0
            : _newStreakCount;
        streakProgressBar.FillAmount = GetStreakFill(shown);
        _newStreakCount = streak;
    }

    private void CreateStreakBarDivisions()
    {
        dividerPool.MoveAllBackToPool();
        var count = LevelsToCompleteStreak > LongestDividedStreak ? 0 : LevelsToCompleteStreak;
        for (var i = 1; i < count; i++)
        {
            var divider = dividerPool.GetPooledSceneObject()!;
            divider.Rect!.AnchoredPosition = new Vector2(streakProgressBar.Rect.Width / count * i, 0);
            divider.SetActive(true);
        }
    }

    private static float GetStreakFill(int count) => Math.Clamp((float)count / LevelsToCompleteStreak, 0, 1);

    private void ShowStats(bool isEndless)
    {
        if (isEndless)
        {
            levelIndexText.SetLocalizationKey("ma_results_panel_stats_level_completed", "Completed");
        }
        else
        {
            var number = (_currentLevelProgressData.globalLevelIndex + 1).ToString(CultureInfo.InvariantCulture);
            levelIndexText.SetLocalizationKey("ma_results_panel_stats_level_index", "Level {0}", number);
        }
    }

    private void OfferStreakChest() => MahjongEventsManager.Get!.OpenBonusChestOffer(
        RewardOffersHelper.GetOffers(OfferType.Streak) with
        {
            offerTitleKey = "ma_reward_chest_title",
            offerIcon = chestSprite,
            chestIndex = 0,
            onClickClaim = () => DisablePanel(),
            onClickClose = () =>
            {
                if (container.IsActive)
                {
                    // The streak is gone with its chest.
                    streakProgressBar.FillTo(0, ProgressBarAnimDuration).InRealTime();
                }
                else
                {
                    ContinueNextLevel();
                }
            },
            onClosePanelClaimed = () =>
            {
                // A video that was closed early comes here too, with the results still open.
                if (isPanelOpen)
                {
                    DisablePanel(ContinueNextLevel);
                }
                else
                {
                    ContinueNextLevel();
                }
            },
        },
        this);

    private void ContinueNextLevel() => Manager.OpenLevel(_nextLevelInformation, comingFromPrevious: true);
}
