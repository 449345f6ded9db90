/*
 * Tests which reminders of the monthly journey are scheduled, and in which language. The plan is
 * made when the game loses focus, so each look at it first takes the focus away and gives it back.
 */
using Mahjong;
using Ostrel;
using Phone;

namespace MahjongTests;

public class JourneyNotificationsTests
{
    [Fact]
    public void Whoever_has_unlocked_the_journey_is_reminded_of_it_for_four_months()
    {
        using var game = new SmallGame(now: TestCalendar.At("2026-05-22 15:00"));
        // The module starts by itself and may be missing at first, so nothing is asked of it
        // before it is ready.
        game.RunUntil(() => LocalNotifications.UnsafeInstance is { Status: ModuleStatus.Ready });
        game.Run(3);
        Assert.Empty(Planned());

        game.Data.GetPlayerData().OnUnlockJourney();
        game.Run(3);
        // Unlocking again must not double the reminders: each date is expected once.
        game.Data.GetPlayerData().OnUnlockJourney();
        game.Run(3);

        // Three reminders a month, on the 1st, 11th and 22nd. May counts as the first of the four
        // months, but at 15:00 on the 22nd its last midnight is over, which leaves nine.
        Assert.Equal(
            ["06-01", "06-11", "06-22", "07-01", "07-11", "07-22", "08-01", "08-11", "08-22"],
            Planned());

        LocalizationController.ChangeLanguage(Language.German);
        // Drops the plan made in the former language; the next loss of focus writes it anew in
        // German.
        LocalNotifications.Instance.ClearScheduledNotifications();
        Assert.NotEmpty(Planned());
        Assert.Equal("Tile Hearth wartet auf dich!", LocalNotifications.Instance.GetScheduledNotifications()[0].Title);

        // The library's own reminders never come at midnight.
        string[] Planned()
        {
            game.Game.SetFocus(false);
            game.Game.SetFocus(true);
            return
            [
                .. from reminder in LocalNotifications.Instance.GetScheduledNotifications()
                   where reminder.ScheduledTime.TimeOfDay == TimeSpan.Zero
                   select $"{reminder.ScheduledTime:MM-dd}",
            ];
        }
    }
}
