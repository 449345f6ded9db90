namespace Engine;

/// <summary>Makes its own rectangle as large as its text or its layout group would like it.</summary>
public sealed class ContentFitter : Component
{
    private bool fitsWidth;
    private bool fitsHeight;

    public bool FitsWidth { get => fitsWidth; set => Set(ref fitsWidth, value); }
    public bool FitsHeight { get => fitsHeight; set => Set(ref fitsHeight, value); }

    protected internal override void OnEnabled() => Object.Rect!.MarkForLayout();

    internal override void OnAdded() => Object.EnsureRect().MarkForLayout();

    internal void Fit(int axis)
    {
        if (axis == 0 ? fitsWidth : fitsHeight)
        {
            Object.Rect!.Resize(axis, SizeWish.Of(Object.Rect, axis).Preferred);
        }
    }

    private void Set(ref bool field, bool value)
    {
        field = value;
        Object?.Rect!.MarkForLayout();
    }
}
