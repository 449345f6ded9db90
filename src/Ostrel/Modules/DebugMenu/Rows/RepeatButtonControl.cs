/*
 * Marks a button with an icon and calls the given action from OnFrame for as long as the button is
 * pressed.
 */
using Engine;
using Kit;

namespace Ostrel.DebugSystem;

/// <summary>Does something in every frame in which it is held.</summary>
public sealed class RepeatButtonControl : Control
{
    private readonly Button button;
    private readonly Action pressed;

    internal RepeatButtonControl(Button button, Action pressed)
    {
        const float place = 40;
        const float size = 34;
        (this.button, this.pressed) = (button, pressed);
        button.Object.Rect!.AddIcon("tap", Anchor.Left, place, 0, size, Look.Color("ink2"));
    }

    protected override void OnFrame()
    {
        if (button.State == ControlState.Pressed)
        {
            // Runs once a frame, so how much a long press does depends on the frame rate.
            pressed();
        }
    }
}
