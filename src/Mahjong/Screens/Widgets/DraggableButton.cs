/*
 * Moves with the finger, stays wholly on the display and runs its action on a tap but not during a
 * drag. Setup must come first, as it stores the rect that the limits are worked out from.
 */
using System.Numerics;
using Engine;

namespace Mahjong;

/// <summary>A button that can be moved about and never leaves the display.</summary>
public sealed class DraggableButton : DraggableElement
{
    public Button button = null!;

    private Action? _onClick;
    private UiRect _buttonRectTransform = null!;

    public Button Button => button;

    public override void Setup(Canvas canvas)
    {
        base.Setup(canvas);
        _buttonRectTransform = button.Object.Rect!;
        StartRoutine(HangOnItsMiddle());
    }

    public void SetOnClick(Action onClick)
    {
        _onClick = onClick;
        // To be called once, since each call subscribes the handler again.
        button.Clicked += OnButtonClicked;
    }

    public void OnButtonClicked()
    {
        if (!IsDragged)
        {
            _onClick?.Invoke();
        }
    }

    protected override Vector2 RestrictPositionToScreen(Vector2 position)
    {
        // Takes the position as the button's middle, hence half its size on each side. With a
        // width of 100 on a display of 1000, x stays within 50 to 950, so 1200 becomes 950.
        var half = _buttonRectTransform.Size / 2;
        return Vector2.Max(half, Vector2.Min(Game.Display.Size - half, position));
    }

    /// <summary>Waits until the first layout has given the button its place.</summary>
    private IEnumerator<Wait?> HangOnItsMiddle()
    {
        yield return null;
        var rect = _buttonRectTransform;
        var corner = rect.Object.LocalPosition;
        rect.Pivot = rect.AnchorMin = rect.AnchorMax = new Vector2(0.5f);
        // Moving the pivot from the top left corner to the middle would shift the button, so its
        // position moves along: at 200 by 100, 100 to the right and 50 down.
        rect.Object.LocalPosition = corner + new Vector3(rect.Width, -rect.Height, 0) / 2;
    }
}
