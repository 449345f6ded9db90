namespace Engine;

/// <summary>A sound that ships with the game, by the path of its WAV file.</summary>
public sealed record AudioClip(string Path);
