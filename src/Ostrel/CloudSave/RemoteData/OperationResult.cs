using Phone;

namespace Ostrel.CloudSave;

/// <summary>What became of opening a saved game.</summary>
/// <param name="Status">How it ended.</param>
/// <param name="Metadata">The game, if it opened.</param>
internal sealed record OperationResult(SavedGameStatus Status, SavedGame? Metadata);
