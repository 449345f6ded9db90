using System.Numerics;

namespace Engine;

// What a component fills in to hear of fingers and the mouse. An event goes to the object that was hit or, when that
// one does not listen, to the nearest parent that does. To pass it on, call the same method there.

/// <summary>Hears presses. The object that got the press gets the release, wherever the pointer is by then.</summary>
public interface IPointerPress
{
    void OnPointerDown(PointerEvent e);

    void OnPointerUp(PointerEvent e) { }
}

/// <summary>Hears a press and release on the same object with no drag of another object in between.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent e);
}

/// <summary>Hears drags: a press that may become one, then the way from its beginning to its end. A click that the same
/// release makes comes before the end.</summary>
public interface IPointerDrag
{
    void OnPotentialDrag(PointerEvent e) { }

    void OnBeginDrag(PointerEvent e) { }

    void OnDrag(PointerEvent e);

    void OnEndDrag(PointerEvent e) { }
}

/// <summary>Hears the mouse come and go.</summary>
public interface IPointerHover
{
    void OnPointerEnter(PointerEvent e);

    void OnPointerExit(PointerEvent e);
}

/// <summary>Hears the mouse wheel.</summary>
public interface IPointerWheel
{
    /// <param name="steps">Notches that the wheel turned: y up, x to the right.</param>
    void OnWheel(Vector2 steps);
}
