namespace Engine;

/// <summary>A colour of a gradient and where it stands: 0 is the top, 1 the bottom.</summary>
public readonly record struct ColorKey(float At, Color Color);
