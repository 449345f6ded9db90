/*
 * Adds up the focused time frame by frame and hands it in five-second steps to SetPlayedTime,
 * which puts it into the shared Data and reports each new minute or hour. OnStarted counts the
 * launch and sets the clock that OnFrame measures from. The Manager must be injected before
 * OnStarted, which already sends events.
 */
using System.Globalization;
using Engine;
using Phone;

namespace Ostrel.AnalyticsSystem;

/// <summary>Counts the launches, and the time in which the app is in front, and reports both.</summary>
public sealed class PlaytimeTracker : Component
{
    /// <summary>
    /// Other trackers send under this group too, so ignoring it in the Configuration silences their
    /// events together; user properties still go out.
    /// </summary>
    public const string GroupAutoTracker = "auto_tracker";

    private const int PlaytimeSendIntervalInSeconds = 5;

    /// <summary>A frame counts no more seconds than this: the phone may have slept.</summary>
    private const double LimitDeltaTime = 1;

    private static readonly StepIdLong EventAppSession = new(GroupAutoTracker, "hv_app_session_{0}",
        1, 2, 3, 4, 5, 10, 20, 30, 50, 100, 200, 300, 400, 500, 1000, 2000, 5000, 10000);

    private static readonly StepIdLong EventPlayedMinutes =
        new(GroupAutoTracker, "hv_played_{0}_minutes", 1, 2, 3, 4, 5, 10, 30);

    private static readonly StepIdLong EventPlayedHours =
        new(GroupAutoTracker, "hv_played_{0}_hours", 1, 2, 3, 4, 5, 10, 30, 50, 100, 500, 1000, 5000);

    private Manager _manager = null!;

    /// <summary>What has not been added to the stored time yet.</summary>
    private float _playtimeInSeconds;

    private double _lastFrame;

    public void InjectDependencies(Manager manager) => _manager = manager;

    public static string GetInternetName() => Native.NetworkKind switch
    {
        NetworkKind.Carrier => "mobile",
        NetworkKind.Local => "wifi",
        _ => "offline",
    };

    protected override void OnStarted()
    {
        _lastFrame = Game.Time.RealNow;
        var data = Data.Get;
        if (data.FirstLaunch)
        {
            data.FirstLaunch = false;
            Data.Save();
            SetPlayedTime(0);
        }
        data.LaunchNumber++;
        Data.Save();
        var internet = GetInternetName();
        _manager.SendEvent(
            GroupAutoTracker, "hv_app_launch", new("internet", internet), new("number", data.LaunchNumber));
        _manager.SendFlattenedEvent(GroupAutoTracker, "hv_app_launch_internet_" + internet);
        // Sends only at the listed numbers: launch 5 gives hv_app_session_5, launch 6 gives
        // nothing.
        EventAppSession.TrySend(_manager, data.LaunchNumber);
    }

    protected override void OnFrame()
    {
        var now = Game.Time.RealNow;
        if (Game.HasFocus)
        {
            _playtimeInSeconds += (float)Math.Min(now - _lastFrame, LimitDeltaTime);
            if (_playtimeInSeconds > PlaytimeSendIntervalInSeconds)
            {
                // Subtracting keeps the rest for the next step: 5.02 leaves 0.02. Once is enough,
                // as a frame adds at most one second.
                _playtimeInSeconds -= PlaytimeSendIntervalInSeconds;
                SetPlayedTime(Data.Get.PlayedSeconds + PlaytimeSendIntervalInSeconds);
            }
        }
        // Moves on without focus too, or the first frame after a return would count time spent
        // away.
        _lastFrame = now;
    }

    protected override void OnQuit() => Data.Save();

    private void SetPlayedTime(long seconds)
    {
        var data = Data.Get;
        var earlier = data.PlayedSeconds;
        data.PlayedSeconds = seconds;
        var (minutes, hours) = (seconds / 60, seconds / 3600);
        // Whole minutes are compared: 50 to 55 seconds stops here, 55 to 60 goes on with minute 1.
        // A new hour is also a new minute, so returning here misses none.
        if (minutes == earlier / 60)
        {
            return;
        }
        Debug.Log($"Send {minutes} minutes. Time {Game.Time.RealNow}");
        Data.Save();
        _manager.SetUserProperty("hv_played_minutes", minutes.ToString(CultureInfo.InvariantCulture));
        EventPlayedMinutes.TrySend(_manager, minutes);
        // From 3595 to 3600 seconds this sends hour 1, while minute 60 isn't among the numbers for
        // minutes.
        if (hours != earlier / 3600)
        {
            EventPlayedHours.TrySend(_manager, hours);
        }
    }
}
