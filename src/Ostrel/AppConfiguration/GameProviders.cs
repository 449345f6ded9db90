namespace Ostrel;

/// <summary>The games that other games may embed; none so far.</summary>
public sealed class GameProviders;
