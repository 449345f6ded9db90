/*
 * Plays the opening of a chest in real time, so the game's time scale does not slow it. OpenChest
 * puts the view back to its start and then runs Animate, which lays out the contents, waits a
 * frame and builds one sequence: the chest springs open, the contents rise, they fly off, and the
 * view fades. When the sequence is done the view is reset once more before the caller hears of it,
 * so the next opening finds it ready.
 */
using System.Numerics;
using Engine;

namespace Mahjong;

/// <summary>Opens a chest: its contents rise out of it and fly one after the other down to the HUD, which counts them as
/// they arrive.</summary>
public sealed class ChestAnimationView : Component
{
    private const float RiseStart = 0.4f;
    private const float RiseDuration = 1;
    private const float FirstItemStart = 1;
    private const float EndingDuration = 0.25f;

    /// <summary>The contents at rest, before they rise.</summary>
    private const float RestingAlpha = 0.5f;

    /// <summary>How much higher the middle one of three stands.</summary>
    private const float MiddleRise = 80;

    private static readonly FlightToHud _flight = new(Aside: new Vector3(-50, -150, 0), End: new Vector3(0, -800, 0));

    /// <summary>Everything here.</summary>
    public CanvasGroup canvasGroup = null!;
    public PartPlayer chestArmature = null!;
    public ParticleEffect particles = null!;
    public UiRect startParentPosition = null!;
    public UiRect finalParentPosition = null!;

    /// <summary>Holds the contents and rises with them.</summary>
    public UiRect parentRectTransform = null!;
    public HorizontalLayout parentLayoutGroup = null!;
    public CanvasGroup parentCanvasGroup = null!;
    public OfferContents contents = null!;

    /// <summary>
    /// Kept so that it can be killed before another fade works on the same alpha of the contents.
    /// </summary>
    private Tween? _waitingFade;

    public void OpenChest(RewardOfferInfo rewardOfferInfo, Action onFinishAction)
    {
        ResetView();
        StartRoutine(Animate(rewardOfferInfo, onFinishAction));
    }

    protected override void OnStarted() => ResetView();

    /// <summary>
    /// Takes back what an opening changes: the chest is hidden, the particles stop, the row returns
    /// to its start and the items are opaque. It also starts a new waiting fade, after killing the
    /// former one.
    /// </summary>
    private void ResetView()
    {
        chestArmature.Reset();
        chestArmature.Object.SetActive(false);
        particles.Stop();
        canvasGroup.Alpha = 1;
        parentLayoutGroup.Enabled = false;
        parentCanvasGroup.Alpha = 0;
        parentRectTransform.Object.LocalPosition = startParentPosition.Object.LocalPosition;
        parentRectTransform.Object.LocalScale = startParentPosition.Object.LocalScale;
        _waitingFade?.Kill();
        _waitingFade = parentCanvasGroup.FadeTo(RestingAlpha, 1).InRealTime();
        foreach (var item in contents.Items)
        {
            item.Group.Alpha = 1;
        }
    }

    private IEnumerator<Wait?> Animate(RewardOfferInfo offer, Action onFinished)
    {
        // The layout puts the items back in a row, which also undoes the raised middle one of an
        // earlier opening. It needs the frame's end to do so, and must be off before an item is
        // moved by hand.
        parentLayoutGroup.Enabled = true;
        var items = contents.Show(offer);
        yield return Wait.EndOfFrame;
        // From here on the contents move freely.
        parentLayoutGroup.Enabled = false;
        if (items.Length == 3)
        {
            items[1].Holder.LocalPosition += new Vector3(0, MiddleRise, 0);
        }
        Game.Time.Scale = 1;
        var sequence = Game.Tweens.Sequence();
        sequence.InRealTime();
        sequence.Insert(0, () =>
        {
            chestArmature.Object.SetActive(true);
            chestArmature.Play($"tier{Chests.GetTier(offer.chestIndex)}");
        });
        // The waiting fade would last until 1 second and pull the alpha towards 0.5, so it ends
        // where the fade to 1 begins.
        sequence.Insert(RiseStart, () =>
        {
            _waitingFade?.Kill();
            particles.Play();
        });
        var goal = finalParentPosition.Object;
        var parent = parentRectTransform.Object;
        sequence.Insert(RiseStart, parent.MoveLocallyTo(goal.LocalPosition, RiseDuration).With(Ease.OutExpo));
        sequence.Insert(RiseStart, parent.ScaleTo(goal.LocalScale, RiseDuration).With(Ease.OutExpo));
        sequence.Insert(RiseStart, parentCanvasGroup.FadeTo(1, RiseDuration).With(Ease.OutExpo));
        // The flight starts at 1, while the rise runs from 0.4 to 1.4. With OutExpo the rise has
        // covered about 98 percent by then, so the overlap hardly shows.
        var end = _flight.Insert(sequence, FirstItemStart, items);
        // The chest goes with the last of its contents.
        sequence.Insert(end - EndingDuration, canvasGroup.FadeTo(0, EndingDuration));
        sequence.WhenDone(() =>
        {
            ResetView();
            onFinished();
        });
    }
}
