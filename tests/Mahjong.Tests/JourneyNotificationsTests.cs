using Mahjong;
using Ostrel;
using Phone;

namespace MahjongTests;

public class JourneyNotificationsTests
{
    [Fact]
    public void Whoever_has_unlocked_the_journey_is_reminded_of_it_for_four_months()
    {
        using var game = new SmallGame(now: new DateTimeOffset(2026, 5, 22, 15, 0, 0, TimeSpan.Zero));
        game.Run(2);
        LocalNotifications.Instance.Status = ModuleStatus.Ready;
        game.Run(3);
        Assert.Empty(Scheduled());

        game.Data.GetPlayerData().OnUnlockJourney();
        game.Run(3);
        game.Data.GetPlayerData().OnUnlockJourney();
        game.Run(3);

        Assert.Equal(
            [
                (103, "06-01"), (104, "06-11"), (105, "06-22"), (106, "07-01"), (107, "07-11"), (108, "07-22"),
                (109, "08-01"), (110, "08-11"), (111, "08-22"),
            ],
            Scheduled());

        (int Id, string Day)[] Scheduled() =>
        [
            .. Device.Current.Calls.Named("ScheduleNotification").Select(call =>
                ((int)call.Arguments[0]!, $"{game.Calendar.Now + (TimeSpan)call.Arguments[2]!:MM-dd}")),
        ];
    }
}
