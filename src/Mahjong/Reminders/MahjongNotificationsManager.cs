/*
 * Schedules one randomly chosen text for each reminder day that still lies ahead, over four months
 * beginning with the current one. The work runs in a routine that first waits for the game data
 * and the notification module. It starts with the component and again when the journey is
 * unlocked. A run that finds the journey locked just ends and keeps the subscription, so the
 * unlocking can start another; a run that gets through unsubscribes.
 */
using Engine;
using Ostrel;

namespace Mahjong;

/// <summary>
/// Reminds players of the monthly journey on fixed days of this month and the next ones, once the journey is open to
/// them.
/// </summary>
public sealed class MahjongNotificationsManager : Component
{
    private const int NumberOfMonthsToSchedule = 4;

    /// <summary>Request ids from here on belong to the journey: one for each reminder of each month.</summary>
    private const int FirstRequestId = 100;

    private static readonly Wait Pause = Wait.Seconds(0.1);

    private bool _gameDataIsLoaded;
    private Routine? _scheduling;

    protected override void OnCreated()
    {
        var events = MahjongEventsManager.Get!;
        events.OnGameDataLoaded += _ => _gameDataIsLoaded = true;
        events.OnJourneyUnlockedEvent += Schedule;
    }

    protected override void OnStarted() => Schedule();

    protected override void OnDestroyed() => StopListening();

    private void Schedule()
    {
        // Ends a run that is still waiting or scheduling, so that two never work through the same
        // request ids side by side.
        _scheduling?.Stop();
        _scheduling = StartRoutine(ScheduleWhenReady());
    }

    private IEnumerator<Wait?> ScheduleWhenReady()
    {
        yield return Wait.Until(() =>
            _gameDataIsLoaded && LocalNotifications.UnsafeInstance is { Status: ModuleStatus.Ready });
        yield return Pause;
        if (!DataManager.Get!.IsJourneyUnlocked())
        {
            yield break;
        }
        var texts = JourneyNotificationTexts.Current;
        (int Day, string[] Texts)[] reminders =
        [
            (1, texts.journeyFirstDayOfMonthNotifications),
            (11, texts.journeyMidMonthNotifications),
            (22, texts.journeyEndOfMonthNotifications),
        ];
        var today = Game.Clock.GetLocalNow();
        var thisMonth = new DateTime(today.Year, today.Month, 1);
        var requestId = FirstRequestId;
        for (var month = 0; month < NumberOfMonthsToSchedule; month++)
        {
            foreach (var (day, candidates) in reminders)
            {
                // Reads the clock anew, as the pauses take time. On the 15th, days 1 and 11 of
                // this month give negative delays and drop out, while day 22 is still scheduled.
                var delay = thisMonth.AddMonths(month).AddDays(day - 1) - Game.Clock.GetLocalNow().DateTime;
                if (delay > TimeSpan.Zero)
                {
                    var text = candidates[Game.Random.Next(candidates.Length)];
                    LocalNotifications.Instance.ScheduleNotification(requestId, text, delay);
                    yield return Pause;
                }
                // Counts skipped days too, so an id depends only on the month's place and the
                // reminder: day 11 of the second month is 100 + 3 + 1 = 104.
                requestId++;
            }
        }
        StopListening();
    }

    private void StopListening()
    {
        if (MahjongEventsManager.Get is { } events)
        {
            events.OnJourneyUnlockedEvent -= Schedule;
        }
    }
}
