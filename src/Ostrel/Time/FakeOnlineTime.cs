using Engine;

namespace Ostrel;

/// <summary>Trusts the device instead of a service.</summary>
public sealed class FakeOnlineTime : IOnlineTime
{
    public DateTime NowUtc => Game.Current.Clock.GetUtcNow().UtcDateTime;

    public bool IsAvailable { get; set; } = true;

    public IReadOnlyList<OnlineTimeService> Services => [];

    public void FetchTime() { }
}
