namespace Ostrel;

/// <summary>How far cut-outs reach into the display from each edge, in pixels.</summary>
public interface INotchProvider
{
    float TopNotchHeight { get; }
    float BottomNotchHeight { get; }
    float LeftNotchWidth { get; }
    float RightNotchWidth { get; }
}
