/*
 * Imitates a store by waiting in real seconds, changing State and raising events, without
 * downloading anything. GenerateFakeUpdate sets the answer and asks for it, and Check delivers it
 * after a pause. An available update then waits for HandleAvailableUpdate, whose routine counts
 * the progress up to Downloaded, and TryCompletePendingUpdate marks it Installed.
 * IsUpdateInProgress is set from the check until that completion or a negative answer, and keeps
 * further checks from starting.
 */
using Engine;

namespace Ostrel;

/// <summary>Plays a store for developers.</summary>
/// <param name="component">Runs the routines.</param>
public sealed class MockPlatform(Component component) : IPlatform
{
    private const double SecondsToAnswer = 0.5;
    private const double SecondsToStart = 1;
    private const int Steps = 10;

    private string availability = "not-available";
    private int version = 1;

    public event Action<bool, int>? OnCheckIfUpdateAvailable;
    public event Action<UpdateState>? OnUpdateDownloaded;
    public event Action? OnUpdateApplied;

    public float DownloadProgress { get; private set; }
    public UpdateState State { get; private set; }
    public bool IsUpdateInProgress { get; private set; }

    /// <param name="updateAvailability">"available", "downloaded" or anything else for no update.</param>
    /// <param name="updateVersion">Its number.</param>
    public void GenerateFakeUpdate(string updateAvailability, int updateVersion)
    {
        (availability, version) = (updateAvailability, updateVersion);
        // Starts nothing while an update is in progress, though a check still waiting will pick up
        // the new values.
        CheckForUpdate();
    }

    public string GetAppUpdateInfo() =>
        string.Format(null, "Availability: {0}\nVersion to download: {1}", availability, version);

    public void CheckForUpdate()
    {
        if (!IsUpdateInProgress)
        {
            component.StartRoutine(Check());
        }
    }

    public void HandleAvailableUpdate() => component.StartRoutine(Download());

    public bool TryCompletePendingUpdate()
    {
        if (!IsUpdateInProgress)
        {
            return false;
        }
        IsUpdateInProgress = false;
        State = UpdateState.Installed;
        Game.Current.Log.Guard(OnUpdateApplied);
        return true;
    }

    private IEnumerator<Wait?> Check()
    {
        IsUpdateInProgress = true;
        yield return Wait.RealSeconds(SecondsToAnswer);
        // Read after the wait, so the latest values given to GenerateFakeUpdate decide.
        switch (availability)
        {
            case "available":
                State = UpdateState.Available;
                Game.Current.Log.Guard(OnCheckIfUpdateAvailable, hear => hear(true, version));
                break;
            case "downloaded":
                State = UpdateState.Downloaded;
                Game.Current.Log.Guard(OnUpdateDownloaded, State);
                break;
            default:
                // Without an update nothing is left to complete, so the next check may start.
                IsUpdateInProgress = false;
                Game.Current.Log.Guard(OnCheckIfUpdateAvailable, hear => hear(false, -1));
                break;
        }
    }

    private IEnumerator<Wait?> Download()
    {
        DownloadProgress = 0;
        State = UpdateState.Downloading;
        yield return Wait.RealSeconds(SecondsToStart);
        for (var step = 1; step <= Steps; step++)
        {
            yield return Wait.RealSeconds(SecondsToAnswer);
            // Runs from 0.1 to 1 in ten steps; the cast avoids an integer division, which would
            // give 0 until the last. With the start, a download takes 1 + 10 × 0.5 = 6 seconds.
            DownloadProgress = (float)step / Steps;
        }
        State = UpdateState.Downloaded;
        Game.Current.Log.Guard(OnUpdateDownloaded, State);
    }
}
