/*
 * Tells the app from the leaderboard settings whether the platform's services for games are there,
 * and repairs them by setting that same flag, with the outcome posted to the listener.
 */
namespace Phone;

[JavaName("com.hollin.android.leaderboards.GooglePlayServicesHelper")]
internal sealed class GooglePlayServicesHelper
{
    private static LeaderboardSettings Settings => Device.Current.Settings.Leaderboards;

    public static bool areGooglePlayServicesAvailable() => Settings.HasServices;

    public static void fixGooglePlayServicesAvailability(JavaProxy listener)
    {
        // Passes false for needsPlayer, so the repair works before anybody has signed in.
        if (LeaderboardService.Instance.FindFault(nameof(fixGooglePlayServicesAvailability), false) is { } fault)
        {
            listener.Answer("onGpsAvailabilityFailure", fault);
        }
        else
        {
            Settings.HasServices = true;
            listener.Answer("onGpsAvailabilitySuccess");
        }
    }
}
