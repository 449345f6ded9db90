/*
 * Checks the log console of the debug menu: when its popup appears, what it keeps, and that it is
 * absent on a player's device. Errors go through the game's log, the console picks them up within
 * the next frames, and the tests press its buttons by object name or by shown text. Hence a frame
 * or two passes before the buttons are looked for.
 */
using Engine;
using Ostrel;
using Ostrel.DebugSystem;
using Phone;

namespace OstrelTests;

public sealed class LogConsoleTests
{
    [Fact]
    public void An_error_brings_the_popup_up_until_a_tester_suppresses_it()
    {
        using var game = Start();
        Assert.Empty(game.Errors);
        game.Game.Log.Warning("Strange");
        AssertPopup(false);
        Fail("Lost");
        AssertPopup(true);

        Press("Log popup");
        // While the console itself is open, a new error does not bring the popup up.
        Fail("Lost");
        AssertPopup(false);
        Press("Lost");
        Press("Suppress Popup");
        // The first close leaves the message, the second the console.
        Press("close");
        Press("close");
        // Suppression goes by message: Lost stays quiet, while Found, which was not suppressed,
        // still brings the popup up.
        Fail("Lost");
        AssertPopup(false);
        Fail("Found");
        AssertPopup(true);

        Press("Log popup");
        Press("Lost");
        Press("Disclose Popup");
        Press("close");
        Press("close");
        Fail("Lost");
        AssertPopup(true);

        void Fail(string message)
        {
            // Logged from another thread, since errors can come from any. Join makes sure that the
            // message is written before the next frame looks for it.
            var thread = new Thread(() => Game.Current.Log.Error(message));
            thread.Start();
            thread.Join();
        }

        void AssertPopup(bool isShown)
        {
            game.Frame(2);
            Assert.Equal(isShown, Buttons().Any(button => button.Object.Name == "Log popup"));
        }

        // What lies in front comes last. A message shows on its row.
        void Press(string name)
        {
            game.Frame(2);
            game.Tap(Buttons().Last(button => button.Object.Name == name
                || button.Object.GetAll<Label>().Any(label => label.IsRunning && label.Text == name)));
        }

        // Buttons that are not running are left out, as a hidden popup may still exist in the
        // scene.
        IEnumerable<Button> Buttons() => game.Game.Scenes.FindAll<Button>().Where(button => button.IsRunning);
    }

    [Fact]
    public void The_newest_thousand_messages_are_kept_and_an_email_holds_all_of_one()
    {
        using var game = Start();
        Assert.Empty(game.Errors);
        // With room for 1000 messages, 501 to 1500 remain. Number 1234, which is searched for
        // below, is among them.
        for (var i = 1; i <= 1500; i++)
        {
            game.Game.Log.Error($"Number {i}", new IOException("No disk"));
        }
        game.Frame();
        DebugConsoleManager.LogPopup!.PressedButton();
        game.Frame(2);
        Find("Number 1500").Object.GetFromParents<Button>()!.Click();
        Find("Email").Object.GetFromParents<Button>()!.Click();
        // The email does not open at once, so frames run until the phone shows it.
        game.RunUntil(() => Device.Current.Screen.Top is not null);
        Assert.Contains("Number 1500\nSystem.IO.IOException: No disk", ((PhoneCard)Device.Current.Screen.Top!).Text);
        // The search matches in the middle of a message, so this finds Number 1234 and nothing
        // else.
        game.Game.Scenes.Find<TextField>()!.Text = "ber 1234";
        game.Frame();
        Assert.Single(game.Game.Scenes.FindAll<Label>(), label => label.Text.StartsWith("Number"));

        Label Find(string text) =>
            game.Game.Scenes.FindAll<Label>().First(label => label.IsRunning && label.Text == text);
    }

    [Fact]
    public void On_a_players_device_nothing_listens_to_the_log()
    {
        using var game = Start(isDebug: false);
        game.Game.Log.WriteAlways(new LogMessage(LogLevel.Error, "Lost", null, null));
        game.Frame(2);
        Assert.Null(DebugConsoleManager.LogPopup);
        // Shows that the error did reach the log, so the missing popup is not due to a message
        // that was swallowed.
        Assert.NotEmpty(game.Errors);
    }

    private static TestGame Start(bool isDebug = true) => new(
        hooks: OstrelStart.Hooks, change: setup => setup with { App = setup.App with { IsDebug = isDebug } });
}
