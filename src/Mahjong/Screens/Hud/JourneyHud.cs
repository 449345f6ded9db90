using System.Numerics;
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>The strip's way into the monthly journey and back to the classic levels, with the balloon that tells when the
/// journey opens.</summary>
public sealed class JourneyHud : Component
{
    private const float BalloonDuration = 0.2f;

    /// <summary>The strip on which the buttons lie. A new player does not see it yet.</summary>
    public CanvasGroup strip = null!;

    /// <summary>All of the buttons.</summary>
    public CanvasGroup journeyParentCanvas = null!;
    public Button openJourneyButton = null!;
    public Button exitJourneyModeButton = null!;
    public Image journeyIconImage = null!;

    /// <summary>Says that the player has not looked at this month's journey yet.</summary>
    public SceneObject exclamationIconImage = null!;
    public SceneObject lockJourneyObject = null!;
    public Label remainingJourneyTime = null!;

    /// <summary>The balloon with all that belongs to it. It lies in front of the game.</summary>
    public SceneObject balloonArea = null!;
    public Button journeyUnlockedBalloonButton = null!;

    /// <summary>Lies in front of the way into the journey, at which the balloon points.</summary>
    public Button journeyUnlockedIconButton = null!;
    public Image balloonIconImage = null!;

    /// <summary>Fills the display behind the balloon: a tap beside it puts it away.</summary>
    public Button journeyBalloonRaycastBlocker = null!;

    private static GameManager Manager => GameManager.Get!;
    private static DataManager Data => DataManager.Get!;
    private static MahjongEventsManager Events => MahjongEventsManager.Get!;

    private SceneObject Balloon => journeyUnlockedBalloonButton.Object;

    public void OnGameDataLoad()
    {
        var isUnlocked = Manager.IsJourneyUnlocked();
        lockJourneyObject.SetActive(!isUnlocked);
        exclamationIconImage.SetActive(isUnlocked && Data.GetMonthlyJourneyData().firstTime);
    }

    public void OnSetTheme(BaseJourneyTheme theme)
    {
        if (theme is MonthlyJourneyTheme month)
        {
            journeyIconImage.Sprite = balloonIconImage.Sprite = month.GetThemeAssets().themeButtonIcon;
            OnGameDataLoad();
        }
    }

    public void OnChangeGameMode(bool inJourney)
    {
        SetJourneyButtonEnabled(Manager.GetJourneyModeAvailable());
        exitJourneyModeButton.Object.SetActive(inJourney);
        openJourneyButton.Object.SetActive(!inJourney);
        HideBalloon();
    }

    public void UpdateJourneyTimer(string value) => remainingJourneyTime.Text = value;

    /// <summary>Opens the journey to a player who has come far enough.</summary>
    public void OnOpenLevel(LevelRuntimeData level)
    {
        if (LevelsLeft <= 0 && strip.Interactable)
        {
            OnUnlockJourney();
        }
    }

    protected override void OnStarted()
    {
        openJourneyButton.AddListenerWithButtonSound(OnTryOpenJourney);
        exitJourneyModeButton.AddListenerWithButtonSound(LeaveJourney);
        journeyUnlockedBalloonButton.AddListenerWithButtonSound(OpenJourney);
        journeyUnlockedIconButton.AddListenerWithButtonSound(OpenJourney);
        journeyBalloonRaycastBlocker.Clicked = HideBalloon;
        OnSetTheme(Data.GetMonthlyJourney().GetCurrentJourney());
        OnChangeGameMode(Data.GetIsInJourney());
        // Later than the records do, so that they hold the new progress when the padlock shows it.
        Events.OnUpdateDataRequiredFromCloud += OnGameDataLoad;
    }

    protected override void OnDestroyed()
    {
        if (MahjongEventsManager.Get is { } events)
        {
            events.OnUpdateDataRequiredFromCloud -= OnGameDataLoad;
        }
    }

    private static int LevelsLeft => Manager.GetLevelsToUnlockJourney() - Data.GetMainData().levelsCompleted;

    private void SetJourneyButtonEnabled(bool value)
    {
        journeyParentCanvas.Alpha = value ? 1 : 0;
        journeyParentCanvas.Interactable = journeyParentCanvas.BlocksHits = value;
    }

    private void OnTryOpenJourney()
    {
        if (Manager.IsJourneyUnlocked())
        {
            OpenJourney();
        }
        else if (LevelsLeft > 0)
        {
            Events.OpenLevelUntilUnlockJourneyPopup(LevelsLeft, this);
        }
        else
        {
            OnUnlockJourney();
        }
    }

    private void OnUnlockJourney()
    {
        if (Manager.IsJourneyUnlocked() || !Manager.GetJourneyModeAvailable())
        {
            return;
        }
        lockJourneyObject.SetActive(false);
        exclamationIconImage.SetActive(true);
        balloonArea.SetActive(true);
        balloonArea.MoveToFront();
        Balloon.LocalScale = Vector3.Zero;
        Balloon.ScaleTo(1, BalloonDuration);
        Manager.OnUnlockJourney();
    }

    private void HideBalloon()
    {
        if (balloonArea.IsActive)
        {
            Balloon.ScaleTo(0, BalloonDuration).InRealTime().WhenDone(() => balloonArea.SetActive(false));
        }
    }

    private void OpenJourney()
    {
        HideBalloon();
        var journey = Data.GetMonthlyJourneyData();
        if (journey.isFullyCompleted && Data.GetJourneyRewardsData().remainingRewards.Count == 0)
        {
            Events.ShowEndOfJourneyPopup(this);
            return;
        }
        exclamationIconImage.SetActive(false);
        journey.firstTime = false;
        Data.Save(forceSaveAll: true, saveToCloud: true);
        Events.OpenJourneyUI(null, this, fromLoad: false);
    }

    private static void LeaveJourney()
    {
        Manager.PlayOn(inJourney: false);
        JourneyTimeManager.Get!.UpdateMonthNumber();
    }
}
