using Engine;

namespace Ostrel;

/// <summary>Tells when a finger goes down on its object.</summary>
public sealed class PointerDownHandler : Component, IPointerPress
{
    public event Action? PointerDowned;

    public void OnPointerDown(PointerEvent e) => Game.Log.Guard(PointerDowned);
}
