/*
 * Walks a tester's steps on the pages for reminders, updates and leaderboards, and checks the
 * outcome on the page and on the simulated phone. The tests use one MenuGame, whose phone shows
 * the dialogs and offers that they answer.
 */
using Ostrel;
using Phone;

namespace OstrelTests;

/// <summary>What a tester gets done with the pages of reminders, updates and leaderboards.</summary>
public sealed class EngagementPagesTests : IDisposable
{
    private readonly MenuGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_test_notification_outlives_the_planning_when_the_tester_leaves()
    {
        PermissionService.Instance.Set(PermissionService.PostNotifications, PermissionAnswer.Granted);
        game.Open("Local Notifications");
        game.Use("Test in 5s");
        Assert.Contains(game.Texts, text => text.EndsWith("Test notification"));
        // Losing focus is when the game plans its own notifications. The test notification must
        // survive that and still come first.
        game.Game.SetFocus(false);
        Assert.Equal("Test notification", LocalNotifications.Instance.GetScheduledNotifications()[0].Body);

        game.Use("Remove Pending");
        // The sentence stands twice, as the page has two places that tell of scheduled
        // notifications.
        Assert.Equal(2, game.Texts.Count(text => text == "No notifications scheduled"));
        game.Use("Schedule notifications");
        Assert.DoesNotContain("No notifications scheduled", game.Texts);
    }

    [Fact]
    public void An_update_is_found_downloaded_and_installed()
    {
        game.RunUntil(() => InAppUpdateController.Instance is { Ready: true });
        game.Open("InAppUpdate");
        // Set after the start, so the check must ask the phone anew instead of relying on an
        // earlier answer.
        Device.Current.Settings.Updates.Availability = UpdateAvailability.Available;
        game.Use("Check for update");
        game.Use("Download Update");
        Assert.IsType<UpdateOffer>(Device.Current.Screen.Top).Accept();
        // The download runs by the calendar, so the clock is moved on; the two seconds then let
        // the page refresh.
        game.Calendar.Now += TimeSpan.FromMinutes(5);
        game.Run(2);
        Assert.Contains("100.0 %", game.Texts);
        game.Use("Complete Update");
        Assert.IsType<PhoneQuestion>(Device.Current.Screen.Top);
    }

    [Fact]
    public void A_score_reaches_the_leaderboard_once_the_tester_has_signed_in()
    {
        game.Open("Leaderboards");
        // Signing in is offered after the setup has run, so the order of the steps below matters.
        Assert.DoesNotContain("Sign In", game.Texts);
        game.Use("Run Setup");
        game.CloseAlert("Setup successful.");
        game.Use("Show Leaderboard");
        game.CloseAlert("Error showing leaderboard:\n\nNobody is signed in");
        game.Use("Sign In");
        Assert.IsType<PhoneQuestion>(Device.Current.Screen.Top).Accept();
        game.CloseAlert("You are now signed in.");
        game.Use("Submit 200 Score");
        game.Use("Show Leaderboard");
        game.Run(0.5);
        Assert.Contains("200", game.Texts);
    }
}
