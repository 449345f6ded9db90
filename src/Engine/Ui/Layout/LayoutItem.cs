namespace Engine;

/// <summary>Tells the layout group above what size this rectangle should get. What is not set is up to its
/// content.</summary>
public sealed class LayoutItem : Component
{
    private float? minWidth;
    private float? minHeight;
    private float? preferredWidth;
    private float? preferredHeight;
    private float? flexibleWidth;
    private float? flexibleHeight;
    private bool isIgnored;

    public float? MinWidth { get => minWidth; set => Set(ref minWidth, value); }
    public float? MinHeight { get => minHeight; set => Set(ref minHeight, value); }
    public float? PreferredWidth { get => preferredWidth; set => Set(ref preferredWidth, value); }
    public float? PreferredHeight { get => preferredHeight; set => Set(ref preferredHeight, value); }

    /// <summary>The share of the room that is left over, measured against those of the neighbours.</summary>
    public float? FlexibleWidth { get => flexibleWidth; set => Set(ref flexibleWidth, value); }

    public float? FlexibleHeight { get => flexibleHeight; set => Set(ref flexibleHeight, value); }

    /// <summary>Whether the group above leaves this rectangle alone.</summary>
    public bool IsIgnored { get => isIgnored; set => Set(ref isIgnored, value); }

    internal override void OnAdded() => Object.EnsureRect().MarkForLayout();

    private void Set<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Object?.Rect!.MarkForLayout();
        }
    }
}
