using System.Numerics;
using Engine;

namespace Mahjong;

/// <summary>Follows the finger that drags it, as far as its kind allows.</summary>
public abstract class DraggableElement : Component, IPointerDrag
{
    private UiRect _rectTransform = null!;

    public bool IsDragged { get; private set; }

    /// <summary>Must come before the first drag.</summary>
    public virtual void Setup(Canvas canvas) => _rectTransform = canvas.Rect;

    public virtual void OnBeginDrag(PointerEvent e) => IsDragged = true;

    public virtual void OnDrag(PointerEvent e)
    {
        var onCanvas = new Vector3(_rectTransform.FromDisplay(e.Point), 0);
        var wanted = Vector3.Transform(onCanvas, _rectTransform.Object.LocalToWorld);
        Object.Position = new Vector3(RestrictPositionToScreen(new Vector2(wanted.X, wanted.Y)), 0);
    }

    public virtual void OnEndDrag(PointerEvent e) => IsDragged = false;

    /// <summary>The nearest place to this one at which it may lie.</summary>
    protected abstract Vector2 RestrictPositionToScreen(Vector2 position);
}
