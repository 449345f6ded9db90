/*
 * The Java face of the leaderboards: static methods that pass the app's requests to the
 * leaderboard service and report back through a listener. Each request with a listener ends in one
 * shared method that picks the success or the failure callback, depending on whether the service
 * named a fault.
 */
namespace Phone;

[JavaName("com.hollin.android.leaderboards.LeaderboardClient")]
internal sealed class LeaderboardClient
{
    private static LeaderboardService Service => LeaderboardService.Instance;

    private static LeaderboardSettings Settings => Device.Current.Settings.Leaderboards;

    public static void signIn(JavaProxy listener) => Service.SignIn(
        fault => Answer(listener, "onSignInSuccess", [], "onSignInFailure", fault));

    /// <summary>The app does not hear what becomes of it.</summary>
    public static void submitScore(string leaderboardId, long score) => Service.Submit(leaderboardId, score);

    public static void showLeaderboard(string leaderboardId, int timeSpan, int collection, JavaProxy listener)
    {
        // Needs a signed-in player as well as a network, since FindFault asks for both by default.
        var fault = Service.FindFault("showLeaderboard");
        if (fault is null)
        {
            Device.Current.Screen.Show(new LeaderboardTable(leaderboardId, timeSpan, collection));
        }
        Answer(listener, "onLeaderboardShown", [], "onLeaderboardNotShown", fault);
    }

    public static void getPlayerId(JavaProxy listener) => Tell(listener, "getPlayerId", Settings.PlayerId);

    public static void getPlayerDisplayName(JavaProxy listener) =>
        Tell(listener, "getPlayerDisplayName", Settings.PlayerName);

    /// <summary>
    /// The value is read before the check for a fault, but it reaches the listener only if there is
    /// none.
    /// </summary>
    private static void Tell(JavaProxy listener, string call, string value) => Answer(
        listener, "onGetPlayerDataSuccess", [value], "onGetPlayerDataFailure", Service.FindFault(call));

    /// <summary>
    /// A null fault means success. The values become the callback's arguments one by one, so an
    /// empty array calls a method without parameters, while a failure hands over the fault as its
    /// single argument.
    /// </summary>
    private static void Answer(JavaProxy listener, string success, object?[] values, string failure, string? fault)
    {
        if (fault is null)
        {
            listener.Answer(success, values);
        }
        else
        {
            listener.Answer(failure, fault);
        }
    }
}
