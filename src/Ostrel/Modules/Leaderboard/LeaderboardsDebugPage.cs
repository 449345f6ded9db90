/*
 * Lets a tester try the leaderboards by hand against the development leaderboard. AddRows shows
 * the configured ids and a button for Setup; the rows for sign-in, scores and player data follow
 * through AddExtraRows once the manager is initialized. Answers are shown as popups, mostly by
 * handlers that Tell makes.
 */
using Ostrel.DebugSystem;

namespace Ostrel;

public sealed class LeaderboardsDebugPage : DebugMenuPage
{
    private string _devLeaderboardId = "";
    /// <summary>
    /// Setup can be run repeatedly and succeed each time; this keeps the extra rows from being
    /// added again.
    /// </summary>
    private bool _extraButtonsAdded;

    public override string PageTitle => "Leaderboards";

    private static LeaderboardManager Manager => LeaderboardManager.Instance;

    protected override void AddRows()
    {
        var app = AppDeclinationManager.AppDeclination;
        // A missing configuration counts as disabled, but on Android only; elsewhere the flag is
        // not looked at and the ids below decide.
        if (Native.IsAndroid && app is not { LeaderboardsEnabled: true })
        {
            AddLongText("Leaderboards are disabled.", "");
            return;
        }
        AddText("Leaderboard Id", Show(app?.LeaderboardId));
        AddText("Dev Leaderboard Id", Show(app?.DevLeaderboardId));
        _devLeaderboardId = app?.DevLeaderboardId ?? "";
        // Every button that names a leaderboard uses this id, so without it the page ends here.
        // The regular id is only displayed.
        if (_devLeaderboardId == "")
        {
            AddLongText("No Dev Leaderboard Id defined", "");
            return;
        }
        AddText("Loaded class:", nameof(LeaderboardManager));
        AddText("IsInitialized", () => UiUtilities.ToColoredString(Manager.IsInitialized));
        AddButton("Run Setup", RunSetup);
        // The manager is shared and may have been set up before this page was built; the rows then
        // appear without a press.
        if (Manager.IsInitialized)
        {
            AddExtraRows();
        }
    }

    private static string Show(string? id) => string.IsNullOrEmpty(id) ? "Empty".ToRed() : id;

    /// <summary>
    /// Makes a handler that puts the text before whatever it receives, so it serves for results and
    /// errors alike: an id of 42 gives "Player Id is: 42".
    /// </summary>
    private static Action<string> Tell(string text) => detail => NativePopups.Notify(text + detail);

    /// <summary>
    /// When the services are available, the success handler runs before Setup returns, so the rows
    /// are added during the press itself.
    /// </summary>
    private void RunSetup() => Manager.Setup(
        Tell("Error setting up leaderboards: \n"),
        () =>
        {
            AddExtraRows();
            NativePopups.Notify("Setup successful.");
        });

    /// <summary>What works only after the setup.</summary>
    private void AddExtraRows()
    {
        if (_extraButtonsAdded)
        {
            return;
        }
        _extraButtonsAdded = true;
        AddText("Signed In", () => UiUtilities.ToColoredString(Manager.IsSignedIn));
        AddButton("Sign In", () => Manager.SignIn(
            Tell("Error signing in: \n"), () => NativePopups.Notify("You are now signed in.")));
        AddButton("Submit 100 Score", () => Manager.SubmitScore(_devLeaderboardId, 100));
        AddButton("Submit 200 Score", () => Manager.SubmitScore(_devLeaderboardId, 200));
        AddButton("Submit 500 Score", () => Manager.SubmitScore(_devLeaderboardId, 500));
        // No success handler is given: the board on the screen is the answer, and the manager logs
        // it.
        AddButton("Show Leaderboard", () => Manager.ShowNativeLeaderboard(
            _devLeaderboardId, LeaderboardTimeScope.Weekly, LeaderboardUserScope.Public,
            Tell("Error showing leaderboard:\n\n"), null));
        // The result handler comes first here, unlike in SignIn above.
        AddButton("Request Player ID", () => Manager.GetPlayerId(
            Tell("Player Id is: "), Tell("Error getting player id: \n")));
        AddButton("Request Player Display Name", () => Manager.GetPlayerDisplayName(
            Tell("Player Display Name is: "), Tell("Error getting player display name: \n")));
    }
}
