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
}
