using System.Numerics;

namespace Engine;

/// <summary>Does something when the player taps it.</summary>
public class Button : Control, IPointerClick
{
    /// <summary>What a tap does. Setting it replaces everything that was added before.</summary>
    public Action? Clicked { get; set; }

    /// <summary>Does what a tap does, if the button answers now.</summary>
    public void Click()
    {
        if (CanInteract)
        {
            Clicked?.Invoke();
        }
    }

    public virtual void OnPointerClick(PointerEvent e) => Click();

    /// <summary>Enter does what a tap would do: nothing where something else lies in front.</summary>
    protected override void OnKey(Key key, bool withShift)
    {
        var rect = Object.Rect!;
        var middle = Vector2.Transform(rect.Rect.Center, rect.ToDisplay);
        if (key == Key.Enter && Hits.FindListener<IPointerClick>(Game.Hits.FindUnder(middle)) == Object)
        {
            Click();
        }
    }
}
