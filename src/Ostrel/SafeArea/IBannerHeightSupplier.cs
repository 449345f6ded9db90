namespace Ostrel;

/// <summary>Knows how high the footer advertisement is, in pixels.</summary>
public interface IBannerHeightSupplier
{
    event Action<int>? OnFooterHeightChanged;

    int FooterHeight { get; }
}
