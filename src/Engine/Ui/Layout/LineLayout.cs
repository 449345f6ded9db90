namespace Engine;

/// <summary>Who decides how wide or high the children of a layout group are.</summary>
public enum ChildSize
{
    /// <summary>They keep the size that they have.</summary>
    Own,

    /// <summary>They get what their content or their <see cref="LayoutItem"/> asks for, and shares of what is left to
    /// those that are flexible.</summary>
    Preferred,

    /// <summary>They fill all the room there is.</summary>
    Fill,
}

/// <summary>Places its children in a line.</summary>
public abstract class LineLayout : LayoutGroup
{
    private float spacing;
    private ChildSize widths;
    private ChildSize heights;

    private protected LineLayout() { }

    /// <summary>Room between one child and the next.</summary>
    public float Spacing { get => spacing; set => Set(ref spacing, value); }

    public ChildSize ChildWidths { get => widths; set => Set(ref widths, value); }
    public ChildSize ChildHeights { get => heights; set => Set(ref heights, value); }

    /// <summary>The axis along which the children stand; 0 is the horizontal one.</summary>
    private protected abstract int Line { get; }

    private protected override SizeWish Measure(List<UiRect> children, int axis)
    {
        var sum = default(SizeWish);
        foreach (var child in children)
        {
            var wish = GetWish(child, axis);
            sum = axis == Line
                ? new SizeWish(
                    sum.Least + wish.Least, sum.Preferred + wish.Preferred, sum.Flexible + wish.Flexible)
                : new SizeWish(
                    MathF.Max(sum.Least, wish.Least), MathF.Max(sum.Preferred, wish.Preferred),
                    MathF.Max(sum.Flexible, wish.Flexible));
        }
        var extra = GetPadding(axis) + (axis == Line ? GetGaps(children) : 0);
        return new SizeWish(sum.Least + extra, sum.Preferred + extra, sum.Flexible);
    }

    private protected override void Place(List<UiRect> children, int axis)
    {
        var room = Object.Rect!.Size[axis];
        if (axis != Line)
        {
            foreach (var child in children)
            {
                var wish = GetWish(child, axis);
                var most = MathF.Max(wish.Least, room - GetPadding(axis));
                var size = wish.Flexible > 0 ? most : MathF.Min(wish.Preferred, most);
                child.PlaceAlong(axis, GetStart(axis, size), size);
            }
            return;
        }
        // Flexible children share what is left over; when room is short, all give way as far as they can.
        var (least, preferred, flexible) = GetWish(axis);
        var growth = flexible > 0 ? MathF.Max(0, room - preferred) / flexible : 0;
        var shrinkage = preferred > least ? Math.Clamp((preferred - room) / (preferred - least), 0, 1) : 0;
        var total = preferred + growth * flexible - shrinkage * (preferred - least);
        var start = GetStart(axis, total - GetPadding(axis));
        foreach (var child in children)
        {
            var wish = GetWish(child, axis);
            var size = wish.Preferred + growth * wish.Flexible - shrinkage * (wish.Preferred - wish.Least);
            child.PlaceAlong(axis, start, size);
            start += size + spacing;
        }
    }

    private ChildSize GetSizing(int axis) => axis == 0 ? widths : heights;

    private float GetGaps(List<UiRect> children) => spacing * Math.Max(0, children.Count - 1);

    private SizeWish GetWish(UiRect child, int axis) => GetSizing(axis) switch
    {
        ChildSize.Own => new SizeWish(child.Size[axis], child.Size[axis], 0),
        ChildSize.Fill when SizeWish.Of(child, axis, keepsSize: false) is var wish =>
            wish with { Flexible = MathF.Max(1, wish.Flexible) },
        _ => SizeWish.Of(child, axis),
    };
}

/// <summary>Places its children side by side, from left to right.</summary>
public sealed class HorizontalLayout : LineLayout
{
    private protected override int Line => 0;
}

/// <summary>Places its children below one another, from the top down.</summary>
public sealed class VerticalLayout : LineLayout
{
    private protected override int Line => 1;
}
