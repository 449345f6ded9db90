using Engine;

namespace Ostrel;

/// <summary>The game's own question how the player likes it.</summary>
public sealed class AppRatingView : Component;
