namespace Phone;

/// <summary>An opened saved game: what the requests for its data name.</summary>
public sealed record SavedGame(string Name, string Description);
