namespace Ostrel.CloudSave;

/// <summary>One version of the game's payload. The name of its class is the key under which it is stored.</summary>
public interface IVersionable
{
    /// <summary>The same progress as the next version keeps it; null for the newest one.</summary>
    IVersionable? ConvertToNextVersion();

    bool CanBeConvertedToNewerVersion { get; }
}
