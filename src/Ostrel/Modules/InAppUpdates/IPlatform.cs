namespace Ostrel;

/// <summary>Updates the app from the store of one kind of phone. Everything happens on the main thread.</summary>
public interface IPlatform
{
    /// <summary>The store has answered a check: whether there is a newer version, and its number; -1 without
    /// one.</summary>
    event Action<bool, int>? OnCheckIfUpdateAvailable;

    /// <summary>A download has ended, not always well.</summary>
    event Action<UpdateState>? OnUpdateDownloaded;

    /// <summary>An installation has begun.</summary>
    event Action? OnUpdateApplied;

    /// <summary>From 0 to 1.</summary>
    float DownloadProgress { get; }

    UpdateState State { get; }

    /// <summary>What the store has said last, for developers.</summary>
    string GetAppUpdateInfo();

    void CheckForUpdate();

    /// <summary>Offers the player the version that the last check has found.</summary>
    void HandleAvailableUpdate();

    /// <summary>Installs what has been downloaded. False when there is nothing.</summary>
    bool TryCompletePendingUpdate();
}
