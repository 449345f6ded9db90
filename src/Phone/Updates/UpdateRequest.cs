namespace Phone;

/// <summary>How far an update has come.</summary>
public enum UpdateStatus
{
    Unknown,
    Pending,
    Downloading,
    Downloaded,
    Installing,
    Installed,
    Failed,
    Canceled,
}

/// <summary>An update that the app has asked for, from the player's answer to the end of the download.</summary>
public sealed class UpdateRequest
{
    private bool isCancelled;

    public bool IsDone => Status is UpdateStatus.Downloaded or UpdateStatus.Failed or UpdateStatus.Canceled;

    /// <summary>From 0 to 1.</summary>
    public float Progress => Download?.Progress ?? 0;

    public UpdateStatus Status => isCancelled ? UpdateStatus.Canceled : Download?.Status ?? UpdateStatus.Pending;

    /// <summary>None until the player has agreed.</summary>
    internal UpdateDownload? Download { get; set; }

    internal void Cancel() => isCancelled = true;
}
