/*
 * Plays through the life of LocalNotifications: initialise, leave the game, let days pass,
 * restart, and look at the plan and the saved record. Start hands over the title and five
 * messages; Leave takes the focus away and gives it back, which brings the plan up to date. The
 * calendar of the game decides which reminders have already come. A test that needs an earlier
 * record saves it through DataCache before Start.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public sealed class LocalNotificationsTests : IDisposable
{
    /// <summary>
    /// There is one reminder every other day: slot 0 falls on tomorrow, slot 38 on day 77.
    /// </summary>
    private const int Slots = 39;

    private static readonly LocalizedNotificationDefinition[] Messages =
    [
        .. Enumerable.Range(0, 5).Select(number => new LocalizedNotificationDefinition
        {
            Message = new LocalizationString { LocalizationId = $"message {number}" },
            IconId = "unknown",
        }),
    ];

    /// <summary>
    /// Allow is added to the game's own hooks, because without the grant nothing would be planned.
    /// </summary>
    private readonly TestGame game = new(hooks: [.. OstrelStart.Hooks, new(StartPhase.AfterFirstScene, Allow)]);

    private static LocalNotifications Module => LocalNotifications.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Whoever_leaves_is_called_back_every_other_day_at_a_time_when_many_play()
    {
        Start();
        Leave();
        var planned = Module.GetScheduledNotifications();
        var today = game.Calendar.Now.Date;
        Assert.Equal(
            Enumerable.Range(0, Slots).Select(slot => today.AddDays(2 * slot + 1)),
            planned.Select(reminder => reminder.ScheduledTime.Date));
        Assert.Equal([13, 19, 20], planned.Select(reminder => reminder.ScheduledTime.Hour).Distinct().Order());
        Assert.Equal(
            Enumerable.Range(0, Slots).Select(slot => ("Come back!", $"message {slot % 5}")),
            planned.Select(reminder => (reminder.Title, reminder.Body)));
        Assert.Equal("app_notification_icon_small", NotificationService.Instance.Planned[0].SmallIcon);
    }

    /// <summary>
    /// On a tie the hour listed first wins, as with 6 visits each at 19 and 20. Hour 99 does not
    /// exist and is passed over despite its 50 visits. Null means that no hour stands out enough,
    /// so the three usual hours are expected.
    /// </summary>
    [Theory]
    [InlineData("19:6 20:6", 19)]
    [InlineData("20:6 19:6", 20)]
    [InlineData("20:6 19:7", 19)]
    [InlineData("12:5", 12)]
    [InlineData("12:4 20:5", null)]
    [InlineData("99:50 20:6", 20)]
    public void The_hour_at_which_a_player_usually_comes_is_learnt(string visits, int? expected)
    {
        var data = new LocalNotifications.Data();
        foreach (var entry in visits.Split(' '))
        {
            // Takes "19:6" apart by position, so the hour must have two digits.
            data.AppOpenedHourCounter[int.Parse(entry[..2])] = int.Parse(entry[3..]);
        }
        DataCache.SaveData(LocalNotifications.DataSaveId, data);
        Start();
        Leave();
        var hours = Module.GetScheduledNotifications().Select(reminder => reminder.ScheduledTime.Hour).Distinct();
        Assert.Equal(expected is { } hour ? [hour] : [13, 19, 20], hours.Order());
    }

    /// <summary>
    /// A number outside 0 to 4 leads to message 0 and does not wrap: 20 gives 0, not (20 + 1) % 5 =
    /// 1. With int.MaxValue, adding 1 would overflow.
    /// </summary>
    [Theory]
    [InlineData(-1, 0)]
    [InlineData(2, 3)]
    [InlineData(4, 0)]
    [InlineData(20, 0)]
    [InlineData(int.MaxValue, 0)]
    [InlineData(int.MinValue, 0)]
    public void The_messages_go_on_behind_the_last_one(int last, int expected)
    {
        DataCache.SaveData(LocalNotifications.DataSaveId, new LocalNotifications.Data { TargetMessageId = last });
        Start();
        Leave();
        Assert.Equal($"message {expected}", Module.GetScheduledNotifications()[0].Body);
    }

    [Fact]
    public void What_has_come_is_not_told_again_and_everything_is_planned_anew_once_a_start()
    {
        Start();
        Leave();
        game.Close();
        game.Calendar.Now += TimeSpan.FromDays(4);
        game.Restart();
        Start();
        Leave();
        // After four days the reminders of days 1 and 3 have come, with messages 0 and 1, so the
        // new plan goes on with message 2.
        Assert.Equal((1, "message 2"), (Module.SavedData.TargetMessageId, Module.GetScheduledNotifications()[0].Body));

        var first = Module.GetScheduledNotifications();
        Leave();
        // A second leave in the same run changes nothing by itself. After ScheduleNotification the
        // plan does change, but only with the next leave.
        Assert.Equal(first, Module.GetScheduledNotifications());
        Module.ScheduleNotification(100, "A new month!", TimeSpan.FromHours(3));
        Assert.Equal(first, Module.GetScheduledNotifications());
        Leave();
        Assert.Equal((Slots + 1, "A new month!"), (
            Module.GetScheduledNotifications().Count, Module.GetScheduledNotifications()[0].Body));
        // The record holds the module's own reminders; the one scheduled with id 100 is not among
        // them.
        Assert.Equal(Slots, Module.SavedData.ScheduledNotifications.Count);
    }

    [Fact]
    public void Of_too_many_reminders_the_earliest_are_planned()
    {
        Start();
        for (var i = 0; i < 30; i++)
        {
            Module.ScheduleNotification(100 + i, "", TimeSpan.FromDays(200 + i));
        }
        Leave();
        var planned = Module.GetScheduledNotifications();
        // 39 and 30 make 69, of which 64 are kept. The 39 end on day 77, so 25 of the others fit,
        // and the last of these has i = 24 and falls on day 224.
        Assert.Equal((64, game.Calendar.GetLocalNow().DateTime.AddDays(224)), (planned.Count, planned[^1].ScheduledTime));
        Assert.Contains(game.Messages, message => message.Text.EndsWith("amount of notifications: 69"));
    }

    [Fact]
    public void Without_permission_nothing_is_planned_or_counted()
    {
        PermissionService.Instance.Set(PermissionService.PostNotifications, PermissionAnswer.Denied);
        Start();
        Module.ScheduleNotification(100, "", TimeSpan.FromDays(1));
        Leave();
        Assert.Empty(Module.GetScheduledNotifications());
        Assert.Empty(Module.SavedData.AppOpenedHourCounter);
    }

    [Fact]
    public void An_opening_from_a_reminder_counts_at_the_start_and_each_time_the_player_leaves()
    {
        Start();
        Leave();
        game.Close();
        game.Calendar.Now += TimeSpan.FromDays(2);
        game.Restart();
        Device.Current.Settings.Notifications.OpensApp = true;
        Start();
        Assert.Equal(1, Module.SavedData.CountOfOpenAppByNotification);
        Leave();
        game.Restart();
        Start();
        Assert.Equal((3, false), (Module.SavedData.CountOfOpenAppByNotification, Module.WasAppOpenedByNotification));
    }

    /// <summary>
    /// The first list holds a reminder whose time has passed, so the target moves from 4 to its
    /// message 7 once the module starts. The other two hold entries that cannot be read; these are
    /// dropped and the rest of the record stays.
    /// </summary>
    [Theory]
    [InlineData("""[{"requestId":5,"messageId":7,"time":"2026-06-14T13:00:00Z"}]""", 1, 7)]
    [InlineData("""[{"messageId":"seven"}]""", 0, 4)]
    [InlineData("""[null]""", 0, 4)]
    public void The_record_of_an_earlier_version_is_taken_over(string list, int reminders, int slot)
    {
        DataCache.SaveString(
            "local_notofications",
            $$"""
            {
              "AppOpenedHourCounter": [{ "Key": 21, "Value": 9 }], "scheduledNotifications": {{list}},
              "targetMessageId": 4, "roundsPlayed": 3, "countOfOpenAppByNotification": 6, "wasConfirmationAsked": true
            }
            """);
        // Puts the old record on disk before it is taken over. The game is killed further down
        // without an orderly end, and the values have to survive that.
        game.Game.Preferences.Flush();
        var data = Module.SavedData;
        Assert.Equal(
            (9, 4, 6, reminders),
            (data.AppOpenedHourCounter[21], data.TargetMessageId, data.CountOfOpenAppByNotification,
                data.ScheduledNotifications.Count));
        Assert.False(DataCache.HasData("local_notofications"));
        game.KillAndRestart();
        Start();
        Leave();
        Assert.Equal((slot, 6), (Module.SavedData.TargetMessageId, Module.SavedData.CountOfOpenAppByNotification));
    }

    [Theory]
    [InlineData("local_notofications", "[")]
    [InlineData("local_notifications_data", "[")]
    [InlineData("local_notifications_data", """{"AppOpenedHourCounter":[],"ScheduledNotifications":[null]}""")]
    public void A_damaged_record_is_reported_once_and_begun_anew(string key, string text)
    {
        DataCache.SaveString(key, text);
        Start();
        Leave();
        Assert.Equal(Slots, Module.GetScheduledNotifications().Count);
        // Start and Leave both work with the data, yet a damaged record may cause one error only.
        Assert.Contains("is damaged", Assert.Single(game.Errors).Text);
    }

    [Fact]
    public void A_module_without_its_texts_says_so()
    {
        // Assert.Throws wants the exact type, so an empty title must not raise the derived
        // ArgumentNullException. An empty list is accepted: the module then plans no reminders of
        // its own but still takes single ones.
        Assert.Throws<ArgumentException>(() => Module.Initialize(false, "", []));
        Assert.Throws<ArgumentNullException>("notifications", () => Module.Initialize(false, "title", null!));
        Module.Initialize(false, "title", []);
        Module.ScheduleNotification(100, "", TimeSpan.FromDays(1));
        Leave();
        Assert.Equal((1, 0), (
            Module.GetScheduledNotifications().Count, Module.SavedData.ScheduledNotifications.Count));
    }

    private static void Allow() =>
        PermissionService.Instance.Set(PermissionService.PostNotifications, PermissionAnswer.Granted);

    private static void Start() => Module.Initialize(isHandledManually: false, "Come back!", Messages);

    private void Leave()
    {
        game.Game.SetFocus(false);
        game.Game.SetFocus(true);
    }
}
