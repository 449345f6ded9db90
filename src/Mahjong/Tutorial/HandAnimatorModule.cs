using System.Numerics;
using Engine;

namespace Mahjong;

/// <summary>The hand that taps on what the player should tap. A tap on the hand itself does the same as one on what it
/// points at.</summary>
public sealed class HandAnimatorModule : Component, IPointerClick
{
    /// <summary>How far the hand rises between two taps, in world units.</summary>
    private const float Rise = 0.5f;
    private const float TapSeconds = 0.45f;

    public Image handImage = null!;

    private Vector2 _target;
    private Tween? _currentAnimation;
    private Action? _callbackOnClick;

    /// <summary>Points at where the target is now, in the world.</summary>
    public void Play(SceneObject target)
    {
        Stop();
        _target = new Vector2(target.Position.X, target.Position.Y);
        Object.Position = GetPlace(isUp: true);
        handImage.Enabled = true;
        Animate(reverse: false);
    }

    public void Stop()
    {
        handImage.Enabled = false;
        _currentAnimation?.Kill();
    }

    public void SetCallback(Action action) => _callbackOnClick = action;

    public void OnCompleteStep() => _callbackOnClick = null;

    /// <summary>The hand can do no more than the player could.</summary>
    public void OnPointerClick(PointerEvent e)
    {
        if (Game.Input.ReachesWorld)
        {
            _callbackOnClick?.Invoke();
        }
    }

    protected override void OnCreated() => Stop();

    /// <summary>Stands still while the player presses, so that a tap ends on what it began on.</summary>
    protected override void OnFrame()
    {
        if (_currentAnimation is { } animation)
        {
            animation.IsHeld = Game.Input.Touches.Count > 0;
        }
    }

    private void Animate(bool reverse) => _currentAnimation = Object.MoveTo(GetPlace(reverse), TapSeconds)
        .With(Ease.OutCubic)
        .WhenDone(() => Animate(!reverse));

    private Vector3 GetPlace(bool isUp) => new(_target.X, _target.Y + (isUp ? Rise : 0), 0);
}
