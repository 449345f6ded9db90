/*
 * Follows the question for the notification permission from the calm moments that lead to it to
 * the report and the plan. Calm emits the event and runs frames, Question looks at the screen, and
 * Reported filters the recorded analytics calls. Because the count and the answer have to outlast
 * a run, the tests restart the game and move the calendar while it is closed.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

/// <summary>When players are asked whether they want reminders, and what becomes of their answer.</summary>
public sealed class ReminderPermissionTests : IDisposable
{
    private readonly TestGame game = new(
        () =>
        {
            ReportingGame.StartAnalytics();
            // The empty list keeps the module from planning reminders of its own, so Planned
            // counts just what a test schedules.
            LocalNotifications.Instance.Initialize(isHandledManually: false, "title", []);
        },
        OstrelStart.Hooks);

    private static PhoneQuestion? Question => Device.Current.Screen.Top as PhoneQuestion;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_seventh_calm_moment_asks_also_when_the_game_was_closed_meanwhile()
    {
        Calm(3);
        game.Restart();
        Calm(3);
        // Three and three make six, one short of the question. The count must therefore be kept
        // across the restart.
        Assert.Null(Question);
        Calm();
        Assert.NotNull(Question);
    }

    [Fact]
    public void Whoever_dismisses_the_question_is_asked_again_on_a_later_day()
    {
        Calm(7);
        Question!.GoBack();
        Calm(3);
        Assert.Null(Question);
        game.Restart();
        Calm();
        Assert.Null(Question);

        game.Close();
        game.Calendar.Now = TestCalendar.At("2026-06-16 00:01");
        game.Restart();
        Calm();
        Assert.NotNull(Question);
        Question.GoBack();

        game.Close();
        // Now the dismissal lies 30 days in the future. A clock that was set back must not silence
        // the question until that date comes round again.
        game.Calendar.Now = game.Calendar.Now.AddDays(-30);
        game.Restart();
        Calm();
        Assert.NotNull(Question);
        Assert.Empty(Reported());
    }

    [Theory]
    [InlineData(true, "hv_notif_permission True", 1)]
    [InlineData(false, "hv_notif_permission False", 0)]
    public void An_answer_is_reported_and_ends_the_questions(bool isAllowed, string report, int planned)
    {
        Calm(7);
        if (isAllowed)
        {
            Question!.Accept();
        }
        else
        {
            Question!.Refuse();
        }
        game.RunUntil(() => Reported().Length > 0);
        Assert.Equal([report], Reported());
        LocalNotifications.Instance.ScheduleNotification(100, "text", TimeSpan.FromDays(1));
        game.Game.SetFocus(false);
        Assert.Equal(planned, NotificationService.Instance.Planned.Count);

        game.Close();
        game.Calendar.Now += TimeSpan.FromDays(2);
        game.Restart();
        Calm(10);
        Assert.Null(Question);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void Older_phones_have_a_switch_instead_of_the_question(bool isOn, int planned)
    {
        // The settings are written while the game is closed, to be read at the next start. Level
        // 32 is the last Android level without a runtime permission for notifications, so the
        // switch alone decides.
        game.Close();
        File.WriteAllText(
            Path.Combine(game.DataFolder, "phone", "settings.json"),
            $$"""{ "platformLevel": 32, "notifications": { "areEnabled": {{(isOn ? "true" : "false")}} } }""");
        game.Restart();
        Calm(10);
        Assert.Null(Question);
        LocalNotifications.Instance.ScheduleNotification(100, "text", TimeSpan.FromDays(1));
        game.Game.SetFocus(false);
        Assert.Equal(planned, NotificationService.Instance.Planned.Count);
    }

    private static string[] Reported() => Device.Current.Calls.Named("SetUserProperty")
        .Where(call => (string)call.Arguments[0]! == "hv_notif_permission")
        .Select(call => string.Join(' ', call.Arguments)).ToArray();

    private void Calm(int times = 1)
    {
        for (var i = 0; i < times; i++)
        {
            EventManager.Instance.EmitOnCanDistractUser();
            game.Frame(2);
        }
    }
}
