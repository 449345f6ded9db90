/*
 * Both public methods pass their request as a delegate to Fetch, so that each attempt starts a new
 * task. The first success is returned at once.
 */
using Engine;
using Phone;

namespace Ostrel;

/// <summary>Asks again and again, for none in the end. Time without a network does not count.</summary>
public static class FetchInstallationsInfoStrategy
{
    public const int FetchAttemptCount = 10;

    /// <summary>Seconds.</summary>
    public const double FetchAttemptDelay = 0.5;

    public static Task<string?> FetchTokenAsync() =>
        Fetch(() => InstallationService.Instance.GetTokenAsync(forceRefresh: true));

    public static Task<string?> FetchIdAsync() => Fetch(InstallationService.Instance.GetIdAsync);

    private static async Task<string?> Fetch(Func<Task<string>> request)
    {
        for (var attempt = 0; attempt < FetchAttemptCount; attempt++)
        {
            // This wait has no upper limit and uses up no attempt.
            while (!Native.IsNetworkAvailable)
            {
                await Task.Yield();
            }
            try
            {
                return await request();
            }
            catch (Exception exception)
            {
                Debug.Log($"The installation's data did not come: {exception.Message}");
                // The pause follows the last failure too: ten failures add 10 × 0.5 = 5 seconds to
                // the time of the requests.
                await Game.Current.Delay(FetchAttemptDelay);
            }
        }
        return null;
    }
}
