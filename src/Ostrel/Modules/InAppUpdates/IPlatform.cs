using Engine;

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

/// <summary>How far a newer version of the app has come.</summary>
public enum UpdateState
{
    NotAvailable = 0,
    Available = 1,
    Downloading = 2,
    Downloaded = 3,
    Installing = 4,
    Installed = 5,
    Pending = 6,
    Cancelled = 7,
    Failed = 8,
}

public static class InAppUpdateImplFactory
{
    /// <param name="component">Runs the platform's routines.</param>
    public static IPlatform CreateImplementation(Component component) =>
        Native.IsAndroid ? new AndroidPlatform(component)
        : Native.IsEditor ? new MockPlatform(component)
        : new UnsupportedPlatform();
}

/// <summary>A phone whose store updates apps by itself.</summary>
public sealed class UnsupportedPlatform : IPlatform
{
    public event Action<bool, int>? OnCheckIfUpdateAvailable { add { } remove { } }
    public event Action<UpdateState>? OnUpdateDownloaded { add { } remove { } }
    public event Action? OnUpdateApplied { add { } remove { } }

    public float DownloadProgress => 0;
    public UpdateState State => UpdateState.NotAvailable;

    public string GetAppUpdateInfo() => "Platform not supported.";

    public void CheckForUpdate() { }

    public void HandleAvailableUpdate() { }

    public bool TryCompletePendingUpdate() => false;
}
