using Phone;

namespace Ostrel;

/// <summary>What follows on an answer of the leaderboards.</summary>
/// <param name="OnSuccess">Gets what was asked for; an empty text when it was nothing.</param>
/// <param name="OnFailure">Gets the reason.</param>
internal sealed record LeaderboardCallbacks(Action<string>? OnSuccess, Action<string>? OnFailure);

/// <summary>Hears the answers to one kind of request, and hands them to the main thread. A later request takes the place of
/// one that is still open.</summary>
internal abstract class LeaderboardProxy(string interfaceName)
    : JavaProxy("com.hollin.android.leaderboards." + interfaceName)
{
    private LeaderboardCallbacks? callbacks;

    public LeaderboardCallbacks? Callbacks
    {
        set => callbacks = value;
    }

    protected void Succeed(string value = "") => Take()?.OnSuccess.InvokeOnMainThread(value);

    protected void Fail(string reason) => Take()?.OnFailure.InvokeOnMainThread(reason);

    /// <summary>They are gone before they are called: the listener may ask again at once.</summary>
    private LeaderboardCallbacks? Take() => Interlocked.Exchange(ref callbacks, null);
}

internal sealed class SingInProxy() : LeaderboardProxy("ISignInCallbacks")
{
    public void onSignInSuccess()
    {
        Debug.Log("LeaderboardClient: onSignInSuccess called");
        Succeed();
    }

    public void onSignInFailure(string reason)
    {
        Debug.Log("LeaderboardClient: onSignInFailure called with reason: " + reason);
        Fail(reason);
    }
}

internal sealed class LeaderboardShowProxy() : LeaderboardProxy("IShowLeaderboardCallbacks")
{
    public void onLeaderboardShown()
    {
        Debug.Log("LeaderboardClient: onLeaderboardShown called");
        Succeed();
    }

    public void onLeaderboardNotShown(string reason)
    {
        Debug.Log("LeaderboardClient: onLeaderboardNotShown called with reason: " + reason);
        Fail(reason);
    }
}

/// <summary>Serves for the player's id and for his name.</summary>
internal sealed class GetPlayerDataProxy() : LeaderboardProxy("IGetPlayerDataCallbacks")
{
    public void onGetPlayerDataSuccess(string playerId)
    {
        Debug.Log("LeaderboardClient: onGetPlayerIdSuccess called with id: " + playerId);
        Succeed(playerId);
    }

    public void onGetPlayerDataFailure(string reason)
    {
        Debug.Log("LeaderboardClient: onGetPlayerIdFailure called with reason: " + reason);
        Fail(reason);
    }
}

internal sealed class GpsAvailabilityProxy() : LeaderboardProxy("IGpsAvailabilityCallbacks")
{
    public void onGpsAvailabilitySuccess()
    {
        Debug.Log("GooglePlayServicesHelper: onSuccess called");
        Succeed();
    }

    public void onGpsAvailabilityFailure(string reason)
    {
        Debug.Log("GooglePlayServicesHelper: onFailure called with reason: " + reason);
        Fail(reason);
    }
}
