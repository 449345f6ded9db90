using System.Numerics;
using Engine;
using Kit;

namespace Mahjong;

/// <summary>The button on the lid of the bar's last slot. It lies in the world, so that it stays on the bar at every size
/// of the view, and rises above the dimmed board together with it.</summary>
public sealed class ExtraSlotButton : Component
{
    private const int Order = 10;
    private const int HighlightOrder = 5;
    private const float LiftedScale = 1.2f;

    public Button button = null!;

    /// <summary>All that the button shows and where it can be hit.</summary>
    public SceneObject picture = null!;

    /// <summary>Says that the slot costs a video.</summary>
    public SceneObject adIcon = null!;

    /// <summary>The drawn parts from the lowest up.</summary>
    public IReadOnlyList<SpriteDrawer> parts = [];

    private Tween? lift;

    public void SetActive(bool enable)
    {
        if (enable)
        {
            lift?.Kill();
            SetTouchable(true);
            picture.LocalScale = Vector3.One;
        }
        // A lid that is being lifted goes by itself.
        if (enable || lift is not { IsActive: true })
        {
            Object.SetActive(enable);
        }
    }

    /// <summary>Lifts the lid off the slot that the player has earned.</summary>
    public void Open()
    {
        SetTouchable(false);
        AudioManager.Get!.PowerUpEarned();
        lift = Game.Tweens.Sequence()
            .Append(picture.ScaleTo(LiftedScale, Motion.Press))
            .Append(picture.ScaleTo(0, Motion.Fade).With(Ease.InQuad))
            .InRealTime()
            .WhenDone(() => Object.SetActive(false));
    }

    public void SetHidden(bool hidden) => picture.SetActive(!hidden);

    public void SetHighlight(bool highlight)
    {
        for (var i = 0; i < parts.Count; i++)
        {
            parts[i].SortingLayer = SortingLayer.Named(
                highlight ? Constants.SORTING_HIGHLIGHT : Constants.SORTING_BOTTOM_BAR);
            parts[i].Order = (highlight ? HighlightOrder : Order) + i;
        }
    }

    public void SetActiveADIcon(bool enable) => adIcon.SetActive(enable);

    private void SetTouchable(bool enable) => picture.Get<BoxCollider>()!.Enabled = enable;
}
