/*
 * Answers every request with "no update", so that callers can use it like any other platform.
 * Checks and downloads do nothing, and State stays NotAvailable.
 */
namespace Ostrel;

/// <summary>A phone whose store updates apps by itself.</summary>
public sealed class UnsupportedPlatform : IPlatform
{
    /// <summary>
    /// These events are never raised, so their listeners aren't even stored.
    /// </summary>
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
