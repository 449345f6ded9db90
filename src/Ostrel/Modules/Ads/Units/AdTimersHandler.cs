using System.Text;
using Engine;

namespace Ostrel;

public enum LoadingState
{
    None,
    Requested,
    Failed,
    Loaded,
}

/// <summary>Follows the loads of one unit, and asks it for the next one when it is time.</summary>
public sealed class AdTimersHandler
{
    private readonly string name;
    private readonly float tryAgainTimeInSeconds;

    /// <summary>In real seconds of the app.</summary>
    private readonly Dictionary<LoadingState, double> lastTimes = [];
    private IAdClient? client;

    /// <param name="name">What the log calls the unit.</param>
    /// <param name="refreshTimeInSeconds">How long an advertisement stays before the next one; there is no such timer
    /// when this is not above 0.</param>
    /// <param name="tryAgainTimeInSeconds">How long the unit waits after a failed load; it doesn't try again by itself
    /// when this is not above 0.</param>
    /// <param name="requestAd">Begins a load.</param>
    public AdTimersHandler(string name, float refreshTimeInSeconds, float tryAgainTimeInSeconds, Action requestAd)
    {
        (this.name, this.tryAgainTimeInSeconds) = (name, tryAgainTimeInSeconds);
        RefreshTimer = Create(refreshTimeInSeconds, "_RefreshTimer");
        TryAgainTimer = Create(tryAgainTimeInSeconds, "_TryAgainTimer");

        AdTimer? Create(float seconds, string purpose) =>
            seconds > 0 ? new AdTimer(seconds, requestAd, name + purpose) : null;
    }

    public LoadingState LoadingState { get; private set; }

    public AdTimer? RefreshTimer { get; }

    public AdTimer? TryAgainTimer { get; }

    private static double Now => Game.Current.Time.RealNow;

    /// <summary>The unit begins a load through this client.</summary>
    public void OnAdRequested(IAdClient newClient)
    {
        client = newClient;
        TryAgainTimer?.Stop();
        Note(LoadingState.Requested);
    }

    public void OnAdLoaded()
    {
        TryAgainTimer?.Stop();
        Note(LoadingState.Loaded);
    }

    public void OnAdFailedToLoad(string error)
    {
        Debug.Log($"{name}: NO FILL ({error}). Try again in {tryAgainTimeInSeconds}s");
        RefreshTimer?.Stop();
        TryAgainTimer?.Start();
        Note(LoadingState.Failed);
    }

    /// <summary>Since a load was last in this state; endless when none has been.</summary>
    public double GetSecondsSince(LoadingState state) =>
        lastTimes.TryGetValue(state, out var time) ? Now - time : double.PositiveInfinity;

    /// <summary>The unit is asked for nothing more.</summary>
    public void CleanupTimers()
    {
        RefreshTimer?.DestroyTimer();
        TryAgainTimer?.DestroyTimer();
    }

    /// <summary>For developers.</summary>
    public override string ToString() => new StringBuilder()
        .Append($"Handler Name: {UiUtilities.Bold(name)} ({client?.GetType().Name ?? "No client"})\n")
        .Append($"Last Load request: {FormatDate(LoadingState.Requested)}\n")
        .Append($"Last Loaded: {FormatDate(LoadingState.Loaded)}\n")
        .Append($"{FormatLoadingTime()}\n")
        .Append($"Last Failed: {FormatDate(LoadingState.Failed)}\n")
        .Append($"Loading State: {LoadingState}\n")
        .Append($"{RefreshTimer?.ToString() ?? "Refresh Timer is disabled."}\n")
        .Append($"{TryAgainTimer?.ToString() ?? "Try Again Timer is disabled."}\n")
        .ToString();

    private void Note(LoadingState state) => (LoadingState, lastTimes[state]) = (state, Now);

    private string FormatDate(LoadingState state) =>
        lastTimes.ContainsKey(state) ? $":{GetSecondsSince(state):0}s" : "Never";

    private string FormatLoadingTime()
    {
        if (LoadingState == LoadingState.Requested)
        {
            return "Currently loading...";
        }
        return (lastTimes.GetValueOrDefault(LoadingState.Loaded)
            - lastTimes.GetValueOrDefault(LoadingState.Requested)) switch
        {
            < 0 => "Last request failed",
            < 1 => "Loading Time: Instant",
            var seconds => $"Loading Time: :{seconds:0}s",
        };
    }
}
