/*
 * Passes requests to static methods of the platform's Java classes and brings the answers back to
 * the caller's delegates. Each request puts its callbacks into a proxy and hands that proxy to
 * Java; the proxy's answer takes them out again and runs one on the main thread. Setup, SignIn,
 * showing a board and asking for player data have a proxy each, and a new request replaces
 * callbacks still waiting in the same one. IsInitialized and IsSignedIn record outcomes but bar no
 * call, so the caller must keep the order.
 */
using Engine;
using Phone;

namespace Ostrel;

/// <summary>
/// The platform's leaderboards. <see cref="Setup"/> comes first, then the player signs in. All answers arrive on the main
/// thread, and only the latest request of a kind gets one.
/// </summary>
public sealed class LeaderboardManager
{
    private static readonly AppValue<LeaderboardManager> Running = new(() => new LeaderboardManager());

    /// <summary>
    /// The class is found by this text at run time, so the compiler does not notice when the name
    /// no longer matches the Java side.
    /// </summary>
    private static readonly AppValue<JavaClass> Client =
        new(() => new JavaClass("com.hollin.android.leaderboards.LeaderboardClient"));

    private static readonly AppValue<JavaClass> Services =
        new(() => new JavaClass("com.hollin.android.leaderboards.GooglePlayServicesHelper"));

    /// <summary>
    /// These are reused for every request. An answer carries no mark of its request: it goes to
    /// whatever callbacks its proxy holds at that moment.
    /// </summary>
    private readonly SingInProxy _signIn = new();
    private readonly LeaderboardShowProxy _show = new();
    private readonly GetPlayerDataProxy _playerData = new();
    private readonly GpsAvailabilityProxy _repair = new();
    private bool _isSingedIn;

    private LeaderboardManager()
    {
    }

    public static LeaderboardManager Instance => Running.Value;

    /// <summary>Whether a <see cref="Setup"/> has succeeded.</summary>
    public bool IsInitialized { get; private set; }

    /// <summary>Whether the last sign-in has succeeded.</summary>
    public bool IsSignedIn => _isSingedIn;

    private static Log Log => Game.Current.Log;

    /// <summary>Looks for the platform's services for games, and has them repaired if need be. When all is well the answer
    /// comes inside the call.</summary>
    public void Setup(Action<string>? onFailure, Action? onSuccess)
    {
        if (Services.Value.CallStatic<bool>("areGooglePlayServicesAvailable"))
        {
            Debug.Log("GooglePlayServices are available. No fixing required.");
            // Runs on the caller's thread before Setup returns and goes through no proxy, so
            // callers must have ready whatever onSuccess needs.
            Succeed();
            return;
        }
        Debug.Log("GooglePlayServices not available on current device. Will try to fix.");
        // Set before the call to Java, which could otherwise answer while the proxy is still
        // empty, and the answer would be lost.
        _repair.Callbacks = new LeaderboardCallbacks(
            _ =>
            {
                Debug.Log("Fixed Google Play Services");
                Succeed();
            },
            error =>
            {
                Debug.LogWarning("Failed to fix Google Play Services: " + error);
                onFailure?.Invoke(error);
            });
        Services.Value.CallStatic("fixGooglePlayServicesAvailability", _repair);

        void Succeed()
        {
            // Set before the listener runs, so that it already sees the new state. A failed repair
            // leaves the property as it was, and Setup may be called again.
            IsInitialized = true;
            onSuccess?.Invoke();
        }
    }

    public void SignIn(Action<string>? onFailure, Action? onSuccess)
    {
        _signIn.Callbacks = new LeaderboardCallbacks(
            _ =>
            {
                Debug.Log("Successfully signed into Google Play Services.");
                _isSingedIn = true;
                onSuccess?.Invoke();
            },
            error =>
            {
                Log.Warning("Failure signing into Google Play Services: " + error);
                // A failed attempt clears the flag even if an earlier sign-in had succeeded.
                _isSingedIn = false;
                onFailure?.Invoke(error);
            });
        Client.Value.CallStatic("signIn", _signIn);
    }

    /// <summary>The platform does not tell what becomes of it.</summary>
    public void SubmitScore(string leaderboardId, long score) =>
        Client.Value.CallStatic("submitScore", leaderboardId, score);

    public void ShowNativeLeaderboard(
        string leaderboardId, LeaderboardTimeScope timeScope, LeaderboardUserScope userScope, Action<string>? onFailure,
        Action? onSuccess)
    {
        // Composed once, so that both outcomes are logged with the same id and scopes.
        var shown = $"Leaderboard id: {leaderboardId} ({timeScope}, {userScope})";
        _show.Callbacks = new LeaderboardCallbacks(
            _ =>
            {
                Log.Info(shown + " shown.");
                onSuccess?.Invoke();
            },
            error =>
            {
                Log.Warning($"{shown} not shown: {error}");
                onFailure?.Invoke(error);
            });
        // The scopes cross over as bare numbers: Weekly and Friends are sent as 1 and 3.
        Client.Value.CallStatic("showLeaderboard", leaderboardId, (int)timeScope, (int)userScope, _show);
    }

    /// <summary>
    /// Success comes first here, whereas Setup, SignIn and ShowNativeLeaderboard take failure
    /// first. Both delegates have the same type, so the compiler does not notice when they are
    /// swapped.
    /// </summary>
    public void GetPlayerDisplayName(Action<string>? onSuccess, Action<string>? onFailure) =>
        RequestPlayerData("getPlayerDisplayName", onSuccess, onFailure);

    public void GetPlayerId(Action<string>? onSuccess, Action<string>? onFailure) =>
        RequestPlayerData("getPlayerId", onSuccess, onFailure);

    /// <summary>
    /// The id and the name share one proxy: asking for the name while the id is still awaited drops
    /// the callbacks for the id.
    /// </summary>
    private void RequestPlayerData(string call, Action<string>? onSuccess, Action<string>? onFailure)
    {
        _playerData.Callbacks = new LeaderboardCallbacks(onSuccess, onFailure);
        Client.Value.CallStatic(call, _playerData);
    }
}

/// <summary>With the platform's numbers.</summary>
public enum LeaderboardTimeScope
{
    /// <summary>
    /// Sent to Java as they stand, so a member may be renamed but not renumbered.
    /// </summary>
    Daily = 0,
    Weekly = 1,
    AllTime = 2,
}

/// <inheritdoc cref="LeaderboardTimeScope"/>
public enum LeaderboardUserScope
{
    Public = 0,
    /// <summary>
    /// The gap after 0 must stay; closing it would send the platform a different number.
    /// </summary>
    Friends = 3,
}
