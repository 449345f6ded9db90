namespace Ostrel;

/// <summary>A clock that does not trust the device.</summary>
public interface IOnlineTime
{
    /// <summary>The trusted time; the device's own until <see cref="IsAvailable"/>.</summary>
    DateTime NowUtc { get; }

    /// <summary>Whether a service has answered since the start.</summary>
    bool IsAvailable { get; }

    IReadOnlyList<OnlineTimeService> Services { get; }

    /// <summary>Asks again, unless it is being asked already.</summary>
    void FetchTime();
}
