/*
 * A button that gets the button sound at its start, without any action.
 */
using Engine;

namespace Mahjong;

public sealed class ButtonWithSound : Button
{
    protected override void OnStarted() => this.AddListenerWithButtonSound(null);

    protected override void OnDestroyed() => Clicked = null;
}
