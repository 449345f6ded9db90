using System.Globalization;
using Engine;

namespace Mahjong;

/// <summary>A round button below the board: a power-up with what the player has of it, or the store, which has no
/// count. The tutorial locks it, offers it for free and lifts it above the dimmed board.</summary>
public sealed class BottomHudButton : Component
{
    private const int HighlightOrder = 5;
    private const float LockedAlpha = 0.5f;
    private const float ScaleUp = 1.1f;
    private const float ScaleUpDuration = 0.1f;

    public RewardType powerUp;
    public Canvas canvas = null!;
    public CanvasGroup canvasGroup = null!;
    public Button button = null!;
    public SceneObject icon = null!;

    /// <summary>Shown while the tutorial has not reached the button.</summary>
    public SceneObject lockedObjects = null!;

    /// <summary>Shown while the button can be used and costs a power-up.</summary>
    public SceneObject? unlockedObjects;

    /// <summary>Shown while the button can be used for free.</summary>
    public SceneObject? freeObjects;

    /// <summary>Shown in place of a count of none: another one costs a video.</summary>
    public SceneObject adIcon = null!;
    public SceneObject countBadge = null!;
    public Label powerUpCountText = null!;

    /// <summary>How many the player has.</summary>
    public int Count { get; private set; }

    /// <param name="locked">Whether it cannot be used.</param>
    /// <param name="free">Whether it shows no count.</param>
    public void SetLocked(bool locked, bool free)
    {
        canvasGroup.Alpha = locked ? LockedAlpha : 1;
        button.Interactable = !locked;
        icon.SetActive(!locked);
        lockedObjects.SetActive(locked);
        unlockedObjects?.SetActive(!locked && !free);
        freeObjects?.SetActive(!locked && free);
    }

    public void SetHighlight(bool highlight)
    {
        canvas.OverridesSorting = highlight;
        canvas.SortingLayer = SortingLayer.Named(Constants.SORTING_HIGHLIGHT);
        canvas.Order = HighlightOrder;
    }

    public void UpdateViewCount(int count)
    {
        Count = count;
        ShowCount();
    }

    /// <summary>Celebrates a count that has risen.</summary>
    public void OnCountChanged(int count)
    {
        var isReward = count > Count;
        Count = count;
        if (!isReward)
        {
            ShowCount();
            return;
        }
        Game.Tweens.Sequence()
            .Append(Object.ScaleTo(ScaleUp, ScaleUpDuration))
            .Append(ShowCount)
            .Append(Object.ScaleTo(1, ScaleUpDuration))
            .InRealTime()
            .WhenStarted(() => AudioManager.Get!.PowerUpEarned());
    }

    private void ShowCount()
    {
        adIcon.SetActive(Count == 0);
        countBadge.SetActive(Count != 0);
        powerUpCountText.Text = Count.ToString(CultureInfo.InvariantCulture);
    }
}
