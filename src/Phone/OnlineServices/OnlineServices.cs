/*
 * Lets the app's request to start end as the settings say: StartAsync notes the call, then returns
 * a task that succeeds, fails with a ServiceException or never completes.
 */
using Engine;

namespace Phone;

/// <summary>The engine's own online services, which the store wants to have been started.</summary>
public sealed class OnlineServices
{
    private static readonly AppValue<OnlineServices> Running = new(() => new OnlineServices());

    private OnlineServices()
    {
    }

    public static OnlineServices Instance => Running.Value;

    /// <param name="environment">"production" or "staging".</param>
    public Task StartAsync(string environment)
    {
        var phone = Device.Current;
        var outcome = phone.Settings.OnlineServices.Start;
        // Should Hear return although the outcome is Throws, the task below fails just as it does
        // for Failure.
        phone.Hear(nameof(OnlineServices), nameof(StartAsync), [environment], outcome == OnlineServicesOutcome.Throws);
        return outcome == OnlineServicesOutcome.Silent
            ? PhoneThread.NeverAnswer<bool>()
            : phone.Thread.Answer(() => outcome == OnlineServicesOutcome.Success
                ? true
                : throw new ServiceException("The online services cannot start"));
    }
}
