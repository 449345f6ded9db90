using System.Numerics;

namespace Engine;

/// <summary>
/// The rectangle of an object on a screen. Its edges hang on the parent's rectangle by anchors (0 to 1 of the parent's
/// size); size and place are always up to date, and a change reaches everything below at once.
/// </summary>
public sealed class UiRect : Component
{
    private Vector2 anchorMin = new(0.5f);
    private Vector2 anchorMax = new(0.5f);
    private Vector2 pivot = new(0.5f);
    private Vector2 anchoredPosition;
    private Vector2 sizeDelta = new(100);
    private Rect rect;

    /// <summary>Raised after the size has changed.</summary>
    public event Action? Resized;

    internal bool IsMarkedForLayout { get; set; }

    public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value); }
    public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value); }

    /// <summary>The point, 0 to 1 of the own size, that is placed, turned and scaled.</summary>
    public Vector2 Pivot { get => pivot; set => Set(ref pivot, value); }

    /// <summary>The pivot's place, measured from the same point of the anchors.</summary>
    public Vector2 AnchoredPosition { get => anchoredPosition; set => Set(ref anchoredPosition, value); }

    /// <summary>How much larger this is than what its anchors span; with anchors in one point, the size
    /// itself.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => Set(ref sizeDelta, value); }

    public Vector2 Size => rect.Size;
    public float Width => rect.Width;
    public float Height => rect.Height;

    /// <summary>The rectangle in its own units, seen from the pivot.</summary>
    public Rect Rect => rect;

    /// <summary>Distance of the bottom-left corner from the lower anchor.</summary>
    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeDelta * pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>Distance of the top-right corner from the upper anchor.</summary>
    public Vector2 OffsetMax
    {
        get => anchoredPosition + sizeDelta * (Vector2.One - pivot);
        set => SetOffsets(OffsetMin, value);
    }

    /// <summary>The canvas that draws what is on this rectangle.</summary>
    public Canvas? Canvas => Object.GetFromParents<Canvas>();

    /// <summary>Turns the rectangle's own units into display pixels.</summary>
    public Matrix3x2 ToDisplay => GetMatrix(Canvas?.WorldToDisplay ?? Matrix3x2.Identity);

    /// <summary>Creates an object with a rectangle.</summary>
    public static UiRect Create(string name, SceneObject? parent) => new SceneObject(name, parent).Add<UiRect>();

    /// <summary>Fills the parent, less the given margins.</summary>
    public UiRect Stretch(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        anchorMin = Vector2.Zero;
        anchorMax = Vector2.One;
        SetOffsets(new Vector2(left, bottom), new Vector2(-right, -top));
        return this;
    }

    /// <summary>Hangs the rectangle on one point of the parent: size, then the pivot's distance from that
    /// point.</summary>
    public UiRect Place(Vector2 anchor, Vector2 size, Vector2 position)
    {
        anchorMin = anchorMax = anchor;
        sizeDelta = size;
        anchoredPosition = position;
        Refresh();
        return this;
    }

    /// <summary>The corners in the world: bottom left, top left, top right, bottom right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        ref readonly var toWorld = ref Object.LocalToWorld;
        corners[0] = Vector3.Transform(new Vector3(rect.XMin, rect.YMin, 0), toWorld);
        corners[1] = Vector3.Transform(new Vector3(rect.XMin, rect.YMax, 0), toWorld);
        corners[2] = Vector3.Transform(new Vector3(rect.XMax, rect.YMax, 0), toWorld);
        corners[3] = Vector3.Transform(new Vector3(rect.XMax, rect.YMin, 0), toWorld);
    }

    /// <summary>Turns a point of the display into the rectangle's own units, seen from the pivot.</summary>
    public Vector2 FromDisplay(Vector2 point) =>
        Matrix3x2.Invert(ToDisplay, out var fromDisplay) ? Vector2.Transform(point, fromDisplay) : default;

    /// <summary>Lets the layout groups around it look at this rectangle again, at the end of the frame.</summary>
    public void MarkForLayout() => Game.Layout.Mark(this);

    internal override void OnAdded()
    {
        Object.Rect = this;
        Refresh();
        MarkForLayout();
    }

    /// <summary>Sets the size along one axis (0 is the width) and the distance from the parent's left or top
    /// edge.</summary>
    internal void PlaceAlong(int axis, float start, float newSize)
    {
        anchorMin[axis] = anchorMax[axis] = axis;
        sizeDelta[axis] = newSize;
        anchoredPosition[axis] =
            axis == 0 ? start + newSize * pivot.X : -start - newSize * (1 - pivot.Y);
        Refresh();
    }

    /// <summary>Sets the size along one axis (0 is the width), whatever the anchors span.</summary>
    internal void Resize(int axis, float newSize)
    {
        sizeDelta[axis] += newSize - rect.Size[axis];
        Refresh();
    }

    internal Matrix3x2 GetMatrix(in Matrix3x2 worldToDisplay) =>
        SpriteDrawer.Flatten(Object.LocalToWorld) * worldToDisplay;

    internal bool Contains(Vector2 displayPoint, in Matrix3x2 worldToDisplay) =>
        Matrix3x2.Invert(GetMatrix(worldToDisplay), out var fromDisplay)
        && rect.Contains(Vector2.Transform(displayPoint, fromDisplay));

    /// <summary>The upright part of the display that holds the whole rectangle.</summary>
    internal Rect GetDisplayArea(in Matrix3x2 worldToDisplay)
    {
        var toDisplay = GetMatrix(worldToDisplay);
        var center = Vector2.Transform(rect.Center, toDisplay);
        var half = new Vector2(
            MathF.Abs(rect.Width * toDisplay.M11) + MathF.Abs(rect.Height * toDisplay.M21),
            MathF.Abs(rect.Width * toDisplay.M12) + MathF.Abs(rect.Height * toDisplay.M22)) / 2;
        return Engine.Rect.FromCorners(center - half, center + half);
    }

    /// <summary>Works out size and place from the parent's rectangle, and again for everything below that depends on
    /// it.</summary>
    internal void Refresh()
    {
        if (Object is null)
        {
            return;
        }
        var parent = Object.Parent?.Rect?.rect ?? default;
        var span = (anchorMax - anchorMin) * parent.Size;
        var size = span + sizeDelta;
        var anchor = parent.Position + parent.Size * anchorMin + span * pivot;
        Object.PlaceLocally(new Vector3(anchor + anchoredPosition, Object.LocalPosition.Z));
        var before = rect;
        rect = new Rect(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);
        if (rect == before)
        {
            return;
        }
        foreach (var child in Object.ChildList)
        {
            child.Rect?.Refresh();
        }
        if (size != before.Size)
        {
            Game.Layout.MarkResized(this);
            Resized?.Invoke();
        }
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field != value)
        {
            field = value;
            Refresh();
        }
    }

    private void SetOffsets(Vector2 min, Vector2 max)
    {
        sizeDelta = max - min;
        anchoredPosition = min + sizeDelta * pivot;
        Refresh();
    }
}
