namespace Engine;

/// <summary>Shows what lies below its object only inside the object's upright rectangle; the rest cannot be hit
/// either.</summary>
public sealed class Viewport : Component;
