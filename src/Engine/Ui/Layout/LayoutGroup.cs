using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Places the rectangles directly below its object. Switched off, it leaves them where they are.</summary>
public abstract class LayoutGroup : Component
{
    private readonly List<UiRect> children = [];
    private readonly SizeWish[] wishes = new SizeWish[2];
    private Margins padding;
    private Vector2 align = new(0, 1);

    /// <summary>Room between the edges and the children.</summary>
    public Margins Padding { get => padding; set => Set(ref padding, value); }

    /// <summary>Where the children gather when there is room left: (0, 0) is bottom left, (1, 1) top right.</summary>
    public Vector2 Align { get => align; set => Set(ref align, value); }

    protected internal override void OnEnabled() => Object.Rect!.MarkForLayout();

    internal override void OnAdded() => Object.EnsureRect().MarkForLayout();

    internal SizeWish GetWish(int axis) => wishes[axis];

    /// <summary>Works out the wish along one axis (0 is the width) from those of the children.</summary>
    internal void Measure(int axis)
    {
        children.Clear();
        foreach (var child in CollectionsMarshal.AsSpan(Object.ChildList))
        {
            if (child is { IsActive: true, Rect: { } rect } && child.Get<LayoutItem>() is not { IsIgnored: true })
            {
                children.Add(rect);
            }
        }
        wishes[axis] = Measure(children, axis);
    }

    internal void Place(int axis) => Place(children, axis);

    private protected abstract SizeWish Measure(List<UiRect> children, int axis);

    private protected abstract void Place(List<UiRect> children, int axis);

    private protected void Set<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Object?.Rect!.MarkForLayout();
        }
    }

    private protected float GetPadding(int axis) => padding.Sum[axis];

    /// <summary>How far from the left or top edge something begins that does not fill the room.</summary>
    private protected float GetStart(int axis, float size)
    {
        var left = Object.Rect!.Size[axis] - GetPadding(axis) - size;
        return axis == 0 ? padding.Left + left * align.X : padding.Top + left * (1 - align.Y);
    }
}
