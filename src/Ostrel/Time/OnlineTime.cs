using Engine;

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

/// <summary>
/// Asks time services at the start and whenever the app comes back, until one answers; then adds the device's own
/// time since that answer.
/// </summary>
public sealed class OnlineTime : PersistentSingletonComponent<OnlineTime>, IOnlineTime
{
    private const double ShortestPause = 1;
    private const double LongestPause = 60;

    private DateTime originTime = DateTime.SpecifyKind(default, DateTimeKind.Utc);
    private DateTime localTime = DateTime.SpecifyKind(default, DateTimeKind.Utc);
    private Routine? fetching;
    private double pause;
    private double nextPass;

    public DateTime NowUtc => originTime + (DeviceNow - localTime);

    public bool IsAvailable { get; private set; }

    public IReadOnlyList<OnlineTimeService> Services { get; private set; } = [];

    private static DateTime DeviceNow => Game.Clock.GetUtcNow().UtcDateTime;

    public void FetchTime()
    {
        pause = ShortestPause;
        nextPass = 0;
        if (fetching is not { IsRunning: true } && Services.Count > 0)
        {
            fetching = StartRoutine(Fetch());
        }
    }

    protected override void OnStarted()
    {
        Services = [new UtcTimeWebService()];
        FetchTime();
    }

    protected override void OnFocus(bool hasFocus)
    {
        if (hasFocus)
        {
            FetchTime();
        }
    }

    /// <summary>Asks all services at once, pass after pass. The pauses grow: the services are public.</summary>
    private IEnumerator<Wait?> Fetch()
    {
        while (true)
        {
            var pass = new Pass();
            yield return Wait.For(Task.WhenAll(Services.Select(service => Ask(service, pass))));
            if (IsAvailable)
            {
                yield break;
            }
            nextPass = Game.Time.RealNow + pause;
            pause = Math.Min(pause * 2, LongestPause);
            yield return Wait.Until(MayAskAgain);
        }
    }

    /// <summary>A network that has just come back is asked at once.</summary>
    private bool MayAskAgain()
    {
        if (!Native.IsNetworkAvailable)
        {
            (pause, nextPass) = (ShortestPause, 0);
            return false;
        }
        return Game.Time.RealNow >= nextPass;
    }

    /// <summary>The first answer of a pass counts. A service that cannot be asked does not: what it said earlier would
    /// set the clock back.</summary>
    private async Task Ask(OnlineTimeService service, Pass pass)
    {
        if (!Native.IsNetworkAvailable)
        {
            return;
        }
        await service.DownloadAsync();
        if (service.IsAvailable && !pass.IsOver)
        {
            pass.IsOver = true;
            IsAvailable = true;
            originTime = service.NowUtc;
            localTime = DeviceNow;
        }
    }

    private sealed class Pass
    {
        public bool IsOver { get; set; }
    }
}

/// <summary>Trusts the device instead of a service.</summary>
public sealed class FakeOnlineTime : IOnlineTime
{
    public DateTime NowUtc => Game.Current.Clock.GetUtcNow().UtcDateTime;

    public bool IsAvailable { get; set; } = true;

    public IReadOnlyList<OnlineTimeService> Services => [];

    public void FetchTime() { }
}
