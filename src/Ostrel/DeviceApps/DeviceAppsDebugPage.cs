/*
 * Builds a debug page whose three buttons each prompt for an app id and hand the answer to
 * DeviceApps. Only polling leaves state behind: its results go into pollMap, which the text row
 * reads through a delegate. An empty answer ends a launch or a poll, while the store prompt falls
 * back to a default id.
 */
using Ostrel.DebugSystem;

namespace Ostrel;

/// <summary>Looks for other apps on the phone, starts them and opens their pages in the store.</summary>
public sealed class DeviceAppsDebugPage : DebugMenuPage
{
    /// <summary>Whether each app that was looked for is there.</summary>
    private readonly OrderedDictionary<string, bool> pollMap = [];

    public override string PageTitle => "Device Apps";

    protected override void AddRows()
    {
        AddButton("Launch Application", () => Launch().FireAndForget());
        AddButton("Open Store Page", () => OpenStorePage().FireAndForget());
        AddButton("Poll Application", () => Poll().FireAndForget());
        AddLongText("Polled Applications", () => string.Join('\n', pollMap.Select(
            app => $"{app.Key} {(app.Value ? "installed".ToGreen() : "not installed".ToRed())}")));
    }

    private static async Task Launch()
    {
        var id = await Ask(
            "Launch Application", "Enter the application's bundle id/package to try to launch.", "com.example.app",
            "Launch");
        // The first test keeps an empty answer from being reported as a failed launch.
        if (id != "" && !DeviceApps.Run(id))
        {
            NativePopups.Notify("Application could not be launched.");
        }
    }

    private static async Task OpenStorePage()
    {
        var (kind, own) = Native.IsAndroid
            ? ("bundle", AppDeclinationManager.Android?.BundleId ?? "")
            : ("Apple", "1234567");
        var id = await Ask(
            "Open Store Page", $"Enter the application's {kind} id to open its store page.", own, "Open Store");
        // On Android the fallback can itself be empty, and the store call then does nothing.
        DeviceApps.OpenInNativeStore(id == "" ? own : id);
    }

    private async Task Poll()
    {
        var id = await Ask(
            "Poll Application", "Enter the application's bundle id/package to check if it's installed or not.",
            "com.example.app", "Poll");
        if (id != "")
        {
            // Assigning by key updates an id polled before in its old place, without a second row.
            pollMap[id] = DeviceApps.IsInstalled(id);
        }
    }
}
