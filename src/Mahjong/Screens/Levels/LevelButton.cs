using System.Globalization;
using Engine;
using Kit;

namespace Mahjong;

/// <summary>A level in the list of levels: its number and what the player has reached in it.</summary>
public sealed class LevelButton : Component
{
    private const float LockedAlpha = 0.2f;

    public enum LevelButtonState
    {
        Locked = 0,
        Complete = 1,
        Unlocked = 2,
    }

    public Button buttonComponent = null!;
    public Image backgroundImage = null!;

    /// <summary>What fades while the level is locked.</summary>
    public CanvasGroup parentCanvasGroup = null!;
    public Label levelIndexText = null!;
    public SceneObject levelCompleteCheck = null!;

    /// <summary>The stars and the score.</summary>
    public SceneObject footer = null!;
    public IReadOnlyList<Image> stars = [];
    public Label scoreText = null!;

    /// <summary>How much of the board the player has cleared, with its frame.</summary>
    public Image progressSlider = null!;
    public SceneObject progressArea = null!;
    public SceneObject padlock = null!;
    public Color inProgressColor = Color.White;
    public Color normalBackgroundColor = Color.White;
    public Color numberColor = Color.White;

    /// <summary>Of the padlock and the number beside it, which don't fade.</summary>
    public Color lockedColor = Color.White;

    private static DataManager Data => DataManager.Get!;

    public LevelButtonState currentState { get; private set; }

    /// <summary>Shows a level.</summary>
    /// <param name="level">What the player has reached in it.</param>
    /// <param name="open">Opens the level.</param>
    public void Setup(LevelProgressData level, Action<LevelInformation> open)
    {
        levelIndexText.Text = (level.globalLevelIndex + 1).ToString(CultureInfo.InvariantCulture);
        buttonComponent.SetListenerWithButtonSound(() =>
        {
            Data.endlessMode.isPlayingEndless = false;
            open(level.LevelInformation);
        });
        for (var star = 0; star < stars.Count; star++)
        {
            stars[star].Sprite = Look.Sprite(star < level.stars ? "star-full" : "star-empty");
        }
        scoreText.Text = level.userHighScore.ToString("n0", CultureInfo.CurrentCulture);
        SetupButtonState(
            level.isComplete ? LevelButtonState.Complete
            : level.isUnlocked || Data.isDebug ? LevelButtonState.Unlocked
            : LevelButtonState.Locked);
    }

    private void SetupButtonState(LevelButtonState state)
    {
        currentState = state;
        var isOpen = state != LevelButtonState.Locked;
        buttonComponent.Interactable = isOpen;
        parentCanvasGroup.Alpha = isOpen ? 1 : LockedAlpha;
        padlock.SetActive(!isOpen);
        levelIndexText.Color = isOpen ? numberColor : lockedColor;
        backgroundImage.Color = state == LevelButtonState.Unlocked ? inProgressColor : normalBackgroundColor;
        levelCompleteCheck.SetActive(state == LevelButtonState.Complete);
        footer.SetActive(state == LevelButtonState.Complete);
        progressArea.SetActive(state == LevelButtonState.Unlocked);
        if (state == LevelButtonState.Unlocked)
        {
            progressSlider.FillAmount = Data.GetMainData().lastUnlockedLevelProgress.GetProgressPercentage();
        }
    }
}
