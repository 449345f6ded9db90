using Engine;

namespace Pellar;

/// <summary>
/// Keeps the sessions. One lasts until the player stays away for more than two minutes; each stretch in the foreground
/// is reported with its length. Events leave only in the foreground. For the main thread.
/// </summary>
public sealed class BrindleBusinessLayer
{
    private static readonly TimeSpan LongestAbsence = TimeSpan.FromMinutes(2);

    private static readonly AppValue<BrindleBusinessLayer> Running = new(() => new BrindleBusinessLayer());

    /// <summary>Runs while the app is in the foreground.</summary>
    private readonly UtcStopwatch sessionTimer = new();

    /// <summary>Runs while the app is in the background.</summary>
    private readonly UtcStopwatch backgroundTimer = new();

    /// <summary>Runs while a match is played in the foreground.</summary>
    private readonly UtcStopwatch matchTimer = new();

    private BrindleBusinessLayer()
    {
    }

    public static BrindleBusinessLayer Instance => Running.Value;

    public IBrindleBusinessLayerDelegate? Delegate { get; private set; }

    public bool IsSetup { get; private set; }

    /// <summary>The match whose stretches in the foreground are reported. No game names one so far.</summary>
    public Guid? CurrentMatchId { get; internal set; }

    public bool IsMatchRunning => matchTimer.IsRunning;

    /// <summary>A session has begun, whose first events follow.</summary>
    public event Action<Guid>? NewSessionId;

    private static Brindle Service => Brindle.Instance;

    /// <summary>Starts the service, and a session when the user is known. Later calls replace what they are
    /// given.</summary>
    /// <param name="environmentProperties">The keys of the service.</param>
    /// <param name="layerDelegate">Makes the records.</param>
    /// <param name="userId">Empty while no user is known.</param>
    public void Setup(
        EnvironmentProperties environmentProperties, IBrindleBusinessLayerDelegate layerDelegate, string userId)
    {
        Delegate = layerDelegate;
        Service.Setup(environmentProperties);
        if (IsSetup)
        {
            Service.Logger.Warning("Business Layer: Setup called when business layer was already setup. Will replace "
                + "current setup with the given parameters");
            if (userId != "")
            {
                SetUserId(userId);
            }
            return;
        }
        if (userId != "")
        {
            Service.UserId = userId;
        }
        Service.Start();
        StartSession();
        ApplicationEvents.Instance.Paused += OnPaused;
        ApplicationEvents.Instance.Quitting += OnQuitting;
        IsSetup = true;
    }

    /// <summary>Ends the session of the user before.</summary>
    public void SetUserId(string newUserId)
    {
        if (!IsSetup)
        {
            Service.Logger.Warning(
                "Business Layer: SetUserId called when business layer was not setup. Ignoring call.");
            return;
        }
        if (newUserId == Service.UserId)
        {
            Service.Logger.Info("Business Layer: SetUserId was called but it does not change the current userId. "
                + "Ignoring call");
            return;
        }
        if (IsMatchRunning)
        {
            Service.Logger.Warning(
                "Business Layer: Switching user while a match is running. A match will start in the new user.");
        }
        EndStretch();
        Service.UserId = newUserId;
        StartSession();
    }

    private void OnPaused(bool isPaused)
    {
        if (isPaused)
        {
            GoToBackground();
        }
        else
        {
            ComeToForeground();
        }
    }

    private void GoToBackground()
    {
        Service.Logger.Info("Business Layer: going away into background");
        if (backgroundTimer.IsRunning)
        {
            Service.Logger.Warning("Business Layer: Application already triggered into background event, ignoring "
                + "repeated OnApplicationIntoBackground.");
        }
        else
        {
            backgroundTimer.Start();
            EndStretch();
        }
        Service.Stop();
    }

    private void ComeToForeground()
    {
        Service.Logger.Info("Business Layer: coming into foreground");
        Service.Start();
        if (backgroundTimer.IsRunning)
        {
            if (backgroundTimer.Reset() > LongestAbsence)
            {
                StartSession();
            }
            else
            {
                StartStretch();
            }
        }
        else if (sessionTimer.IsRunning)
        {
            Service.Logger.Warning("Business Layer: Application already triggered into foreground event, ignoring "
                + "repeated OnApplicationIntoForeground.");
        }
        else
        {
            Service.Logger.Info("Business Layer: Application was launched.");
            StartSession();
        }
    }

    /// <summary>Under an advertisement the app is in the background already, but goes on, and so do events.</summary>
    private void OnQuitting()
    {
        Service.Logger.Info("Business Layer: application quitting");
        Service.Stop();
    }

    /// <summary>Without a user there is none.</summary>
    private void StartSession()
    {
        if (Service.UserId is "" or Brindle.PendingUserIdTag)
        {
            return;
        }
        var id = Guid.NewGuid();
        Service.SessionId = id.ToString();
        Game.Current.Log.Guard(NewSessionId, id);
        Report(records => records.ReportInitEvent());
        Report(records => records.ReportClientInitEvent());
        StartStretch();
    }

    private void StartStretch()
    {
        sessionTimer.Start();
        if (CurrentMatchId is not null)
        {
            matchTimer.Start();
        }
    }

    private void EndStretch()
    {
        if (IsMatchRunning && CurrentMatchId is { } match)
        {
            var seconds = matchTimer.Reset().TotalSeconds;
            Report(records =>
                records.ReportMatchEvent(match, (long)Math.Round(seconds), Math.Round(seconds, 2)));
        }
        if (sessionTimer.IsRunning)
        {
            var seconds = sessionTimer.Reset().TotalSeconds;
            Report(records => records.ReportSessionEvent((long)Math.Round(seconds)));
        }
    }

    /// <summary>Sessions go on, and events are saved, when a record fails.</summary>
    private void Report(Action<IBrindleBusinessLayerDelegate> make) =>
        Game.Current.Log.Guard(() => make(Delegate!), "A record of the session failed");
}
