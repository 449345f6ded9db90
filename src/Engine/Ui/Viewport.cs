namespace Engine;

/// <summary>Shows what lies below its object only inside the object's upright rectangle; the rest cannot be hit either.
/// The gaps between are hit too, so that a list can be dragged by them.</summary>
public sealed class Viewport : Component;
