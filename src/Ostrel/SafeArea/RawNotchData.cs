namespace Ostrel;

/// <summary>Notches in pixels, as measured on an upright device.</summary>
public sealed record RawNotchData(float Top, float Right, float Bottom, float Left);
