/*
 * Runs the store's update steps as routines on the given component and reports through events.
 * CheckForUpdate keeps the store's answer in _updateInfo, HandleAvailableUpdate chooses the
 * immediate or the flexible way by its priority, and TryCompletePendingUpdate installs a finished
 * download. IsUpdateInProgress links the steps: while set, it keeps out a second check and lets
 * the completion through. Listeners must subscribe before the check to be sure of its answer.
 */
using Engine;
using Phone;

namespace Ostrel;

/// <summary>Updates the app from Android's store. Urgent versions are installed at once, others are downloaded while
/// the player plays on.</summary>
/// <param name="component">Runs the routines.</param>
public sealed class AndroidPlatform(Component component) : IPlatform
{
    /// <summary>
    /// The lowest priority that is installed at once: 4 takes the immediate way, 3 the flexible
    /// one.
    /// </summary>
    private const int ForceUpdateThreshold = 4;
    private const int NoVersion = -1;

    private UpdateInfo? _updateInfo;

    public event Action<bool, int>? OnCheckIfUpdateAvailable;
    public event Action<UpdateState>? OnUpdateDownloaded;
    public event Action? OnUpdateApplied;

    public float DownloadProgress { get; private set; }
    public UpdateState State { get; private set; }

    /// <summary>From a check on, until it finds nothing or the installation begins.</summary>
    public bool IsUpdateInProgress { get; private set; }

    private static UpdateService Store => UpdateService.Instance;

    /// <summary>
    /// The casts to object let a number or an enum share the fallback text "N/A", which stands
    /// until a check has stored an answer.
    /// </summary>
    public string GetAppUpdateInfo() => string.Format(
        null, "Availability: {0} \nLatest version: {1}", (object?)_updateInfo?.Availability ?? "N/A",
        (object?)_updateInfo?.Version ?? "N/A");

    public void CheckForUpdate()
    {
        if (!IsUpdateInProgress)
        {
            component.StartRoutine(Check());
        }
    }

    /// <summary>
    /// Without a stored answer the comparison with null is false, so the flexible way is taken.
    /// </summary>
    public void HandleAvailableUpdate() =>
        component.StartRoutine(_updateInfo?.Priority >= ForceUpdateThreshold ? UpdateNow() : UpdateDuringPlay());

    /// <summary>
    /// True means that the completion was started, not that it succeeded. Complete clears the flag,
    /// after which further calls return false until a new check sets it.
    /// </summary>
    public bool TryCompletePendingUpdate()
    {
        if (IsUpdateInProgress)
        {
            component.StartRoutine(Complete());
            return true;
        }
        return false;
    }

    private IEnumerator<Wait?> Check()
    {
        Debug.Log("[IAU] Checking for update");
        IsUpdateInProgress = true;
        var check = Store.Check();
        yield return Wait.For(check);
        // Tested before Result is read, because reading the Result of a faulted task throws.
        if (check.IsFaulted)
        {
            Debug.LogHandledException(new HandledException(check.Exception, this, "Couldn't check for an update"));
        }
        else if (check.Result.Error != UpdateError.None)
        {
            Debug.LogError($"Check for update failed with error: {check.Result.Error}");
        }
        else
        {
            _updateInfo = check.Result.Info;
            Debug.Log($"[IAU] Update availability: {_updateInfo?.Availability}");
            switch (_updateInfo?.Availability)
            {
                // An update that was begun earlier is reported as downloaded, so that listeners go
                // straight to installing it. Leaving here keeps IsUpdateInProgress set, which
                // TryCompletePendingUpdate needs.
                case UpdateAvailability.InProgress:
                    State = UpdateState.Downloaded;
                    Game.Current.Log.Guard(OnUpdateDownloaded, State);
                    yield break;
                case UpdateAvailability.Available:
                    State = UpdateState.Available;
                    Game.Current.Log.Guard(OnCheckIfUpdateAvailable, hear => hear(true, _updateInfo.Version));
                    yield break;
            }
        }
        // A fault, a store error and an answer without a usable update all arrive here. The flag
        // falls before the event, so a listener may start a new check from its handler.
        IsUpdateInProgress = false;
        Game.Current.Log.Guard(OnCheckIfUpdateAvailable, hear => hear(false, NoVersion));
    }

    /// <summary>When the player agrees, the app ends here.</summary>
    private IEnumerator<Wait?> UpdateNow()
    {
        var request = Store.StartImmediate();
        // Raised before the wait, because the app may end during it and listeners would then hear
        // nothing.
        Game.Current.Log.Guard(OnUpdateApplied);
        yield return Wait.Until(() => request.IsDone);
    }

    private IEnumerator<Wait?> UpdateDuringPlay()
    {
        var request = Store.StartFlexible();
        DownloadProgress = 0;
        while (!request.IsDone)
        {
            Follow(request);
            yield return null;
        }
        // The request may have changed between the last look and its end. This reading gives
        // listeners the final state, be it Downloaded, Failed or Cancelled.
        Follow(request);
        Game.Current.Log.Guard(OnUpdateDownloaded, State);
    }

    /// <summary>
    /// Copies progress and status from the request. It runs on each pass of the loop but logs just
    /// the changes: a status without a match keeps the present State and so logs nothing.
    /// </summary>
    private void Follow(UpdateRequest request)
    {
        DownloadProgress = request.Progress;
        var state = request.Status switch
        {
            UpdateStatus.Pending => UpdateState.Pending,
            UpdateStatus.Downloading => UpdateState.Downloading,
            UpdateStatus.Downloaded => UpdateState.Downloaded,
            UpdateStatus.Installing => UpdateState.Installing,
            UpdateStatus.Installed => UpdateState.Installed,
            UpdateStatus.Failed => UpdateState.Failed,
            UpdateStatus.Canceled => UpdateState.Cancelled,
            _ => State,
        };
        if (state != State)
        {
            State = state;
            Debug.Log($"[IAU] Update state changed to: {state}");
        }
    }

    /// <summary>There is only an answer when the app was not restarted.</summary>
    private IEnumerator<Wait?> Complete()
    {
        var completion = Store.Complete();
        // Flag and event come before the wait, since a successful installation restarts the app
        // and the lines after it do not run. InAppUpdateController deletes its stored version and
        // date on this event.
        IsUpdateInProgress = false;
        Game.Current.Log.Guard(OnUpdateApplied);
        yield return Wait.For(completion);
        Debug.LogError($"Update failed with error: {completion.Result}");
    }
}
