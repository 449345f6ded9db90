namespace Phone;

/// <summary>How a fetch of the remote values went.</summary>
/// <param name="Time">When the newest values came, if any ever have.</param>
/// <param name="FailureReason">Why none came this time.</param>
/// <param name="ThrottledEndTime">Until when the server wants to be left alone, if it does.</param>
public sealed record RemoteConfigFetch(
    DateTimeOffset? Time, FetchFailureReason FailureReason = FetchFailureReason.None,
    DateTimeOffset? ThrottledEndTime = null)
{
    public FetchStatus Status => FailureReason == FetchFailureReason.None ? FetchStatus.Success : FetchStatus.Failure;
}

public enum FetchStatus
{
    Success,
    Failure,
}

public enum FetchFailureReason
{
    None,
    Error,
    Throttled,
}
