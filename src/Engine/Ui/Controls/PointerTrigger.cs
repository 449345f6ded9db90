namespace Engine;

/// <summary>Lets other code hear what pointers do to an object. Setting an action replaces what was added
/// before.</summary>
public sealed class PointerTrigger : Component, IPointerPress, IPointerClick
{
    public Action? Pressed { get; set; }
    public Action? Released { get; set; }
    public Action? Clicked { get; set; }

    public void OnPointerDown(PointerEvent e) => Pressed?.Invoke();

    public void OnPointerUp(PointerEvent e) => Released?.Invoke();

    public void OnPointerClick(PointerEvent e) => Clicked?.Invoke();
}
