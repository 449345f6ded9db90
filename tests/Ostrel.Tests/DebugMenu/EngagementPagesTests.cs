using Engine;
using Ostrel;
using Ostrel.DebugSystem;
using Phone;

namespace OstrelTests;

/// <summary>What a tester gets done with the pages of reminders, updates and leaderboards.</summary>
public sealed class EngagementPagesTests : IDisposable
{
    private readonly TestGame game = new(
        () =>
        {
            PermissionService.Instance.Set(PermissionService.PostNotifications, PermissionAnswer.Granted);
            new SceneObject("Ostrel").Add<OstrelInitializer>();
        },
        OstrelStart.Hooks);

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_test_notification_outlives_the_planning_when_the_tester_leaves()
    {
        Open("Local Notifications");
        Press("Test in 5s");
        Assert.Contains(Texts, text => text.EndsWith("Test notification"));
        game.Game.SetFocus(false);
        Assert.Equal("Test notification", LocalNotifications.Instance.GetScheduledNotifications()[0].Body);

        Press("Remove Pending");
        Assert.Equal(2, Texts.Count(text => text == "No notifications scheduled"));
        Press("Schedule notifications");
        Assert.DoesNotContain("No notifications scheduled", Texts);
    }

    [Fact]
    public void An_update_is_found_downloaded_and_installed()
    {
        Open("InAppUpdate");
        Device.Current.Settings.Updates.Availability = UpdateAvailability.Available;
        Press("Check for update");
        Press("Download Update");
        Assert.IsType<UpdateOffer>(Device.Current.Screen.Top).Accept();
        game.Calendar.Now += TimeSpan.FromMinutes(5);
        game.Run(2);
        Assert.Contains("100.0 %", Texts);
        Press("Complete Update");
        Assert.IsType<PhoneQuestion>(Device.Current.Screen.Top);
    }

    [Fact]
    public void A_score_reaches_the_leaderboard_once_the_tester_has_signed_in()
    {
        Open("Leaderboards");
        Assert.DoesNotContain("Sign In", Texts);
        Press("Run Setup");
        CloseAlert("Setup successful.");
        Press("Show Leaderboard");
        CloseAlert("Error showing leaderboard:\n\nNobody is signed in");
        Press("Sign In");
        Assert.IsType<PhoneQuestion>(Device.Current.Screen.Top).Accept();
        CloseAlert("You are now signed in.");
        Press("Submit 200 Score");
        Press("Show Leaderboard");
        game.Run(0.5);
        Assert.Contains("200", Texts);
    }

    private string[] Texts => game.Game.Scenes.FindAll<Label>()
        .Concat(game.Game.PhoneLayer.Canvas.Object.GetAll<Label>())
        .Where(label => label.IsRunning).Select(label => label.PlainText).ToArray();

    private void Open(string page)
    {
        game.RunUntil(() => InAppUpdateController.Instance is { Ready: true });
        DebugMenuSystem.Instance.OpenPage(page);
        game.Run(0.5);
    }

    private void Press(string button)
    {
        game.Game.Scenes.FindAll<ButtonControl>()
            .First(row => row.IsRunning && row.Object.GetAll<Label>().First().PlainText == button).Button.Click();
        game.Run(0.5);
    }

    private void CloseAlert(string text)
    {
        game.Run(0.5);
        Assert.Contains(text, Texts);
        Device.Current.Screen.Top!.Close();
        game.Run(0.5);
    }
}
