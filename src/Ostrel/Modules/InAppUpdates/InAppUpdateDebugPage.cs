/*
 * Shows testers the state of the update module and lets them step through an update by hand.
 * AddRows puts up only a notice until the controller is ready and has a platform, and
 * IsRebuiltWhenShown asks for a rebuild until then. After that the rows stay, and Follow adds the
 * buttons that the platform's later events call for. Most values are passed as functions, so that
 * they are read later than the page is built.
 */
using System.Globalization;
using Ostrel.DebugSystem;

namespace Ostrel;

public sealed class InAppUpdateDebugPage : DebugMenuPage
{
    /// <summary>
    /// Set once the full rows are built and not set back, so that Follow doesn't subscribe a second
    /// time.
    /// </summary>
    private bool _isReady;
    private ButtonControl? _downloadButton;

    public override string PageTitle => "InAppUpdate";

    /// <summary>A tester may look before the module has started.</summary>
    protected override bool IsRebuiltWhenShown => !_isReady;

    protected override void AddRows()
    {
        if (InAppUpdateController.Instance is not { Status: ModuleStatus.Ready, Platform: { } platform } controller)
        {
            AddText("InAppUpdates is not initialized.", "");
            return;
        }
        _isReady = true;
        AddText("Last Checked Version", () => $"{controller.LastCheckedVersion ?? 0}");
        AddText("Days Since New Ver. Detected", () => controller.DaysSinceDetection?.ToString() ?? "Never");
        if (platform.State == UpdateState.Available)
        {
            AddDownloadButton(platform);
        }
        else if (platform is MockPlatform mock)
        {
            // Worked out at the click, one above the last checked version: none gives 1, and 41
            // gives 42.
            AddButton("Create fake update", () =>
                mock.GenerateFakeUpdate("available", (controller.LastCheckedVersion ?? 0) + 1));
        }
        else
        {
            AddButton("Check for update", platform.CheckForUpdate);
        }
        // A download that finished before the page was built raises no further event for Follow to
        // hear.
        if (platform.State == UpdateState.Downloaded)
        {
            AddCompleteButton(platform);
        }
        AddText("Current update state", () => platform.State.ToString());
        AddLongText("Info about update", platform.GetAppUpdateInfo);
        Follow(platform);
    }

    private void Follow(IPlatform platform)
    {
        platform.OnCheckIfUpdateAvailable += (isAvailable, _) =>
        {
            if (isAvailable)
            {
                AddDownloadButton(platform);
            }
        };
        platform.OnUpdateDownloaded += state =>
        {
            if (state == UpdateState.Downloaded)
            {
                AddCompleteButton(platform);
            }
        };
    }

    /// <summary>
    /// Several checks may each report an update; ??= keeps it to one button. The click handler runs
    /// after the assignment, so the field is filled by then.
    /// </summary>
    private void AddDownloadButton(IPlatform platform) => _downloadButton ??= AddButton("Download Update", () =>
    {
        // A second click would start another download and add another progress row.
        _downloadButton!.Button.Interactable = false;
        platform.HandleAvailableUpdate();
        AddText("Download Progress", () => platform.DownloadProgress.ToString("P1", CultureInfo.InvariantCulture));
    });

    private void AddCompleteButton(IPlatform platform) =>
        AddButton("Complete Update", () => platform.TryCompletePendingUpdate());
}
