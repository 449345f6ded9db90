namespace Phone;

/// <summary>What the store says of newer versions of the app, and how their download ends.</summary>
public sealed class UpdateSettings
{
    private const int MostUrgent = 5;
    private const double LongestDownload = 3600;

    public UpdateAvailability Availability { get; set; } = UpdateAvailability.NotAvailable;

    /// <summary>The number of the version in the store. A game that has it is offered nothing.</summary>
    public int Version { get; set; } = 2;

    /// <summary>How urgent the studio finds it, from 0 to 5.</summary>
    public int Priority { get; set => field = Math.Clamp(value, 0, MostUrgent); }

    /// <summary>Why the store tells nothing; it does when this is left out.</summary>
    public UpdateError? Error { get; set; }

    /// <summary>How a download ends.</summary>
    public DownloadOutcome Download { get; set; }

    /// <summary>How long a download takes.</summary>
    public double DownloadSeconds { get; set => field = Math.Clamp(value, 0, LongestDownload); } = 45;
}

/// <summary>What the store knows of a newer version. Apps know the numbers.</summary>
public enum UpdateAvailability
{
    Unknown = 0,
    NotAvailable = 1,
    Available = 2,

    /// <summary>The app has begun an update that has yet to be installed.</summary>
    InProgress = 3,
}

public enum DownloadOutcome
{
    Downloaded,
    Failed,
    Cancelled,
}
