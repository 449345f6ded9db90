namespace Phone;

/// <summary>Two devices have saved at once, and one version has to be chosen before the game opens.</summary>
/// <param name="OriginalData">What the service has.</param>
/// <param name="UnmergedData">What came in its way, if the service knows it.</param>
public sealed record SavedGameConflict(byte[] OriginalData, byte[]? UnmergedData);
