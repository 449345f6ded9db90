namespace Ostrel;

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
