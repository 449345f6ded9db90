/*
 * Drives the debug menu with keys, taps and the wheel: who may open it, how it survives failing
 * pages, and how its rows lay out, scroll and refresh. Most tests assign SamplePage.Build, which
 * the menu calls when it adds the rows of that page, and keep the created controls in local
 * variables. The assignment comes before Start, so the page finds it whenever it is built. Build
 * and BrokenPage.IsBroken are static and outlast a game, so they must be set with later tests in
 * mind.
 */
using System.Numerics;
using Engine;
using Ostrel;
using Ostrel.DebugSystem;
using Phone;

namespace OstrelTests;

public sealed class DebugMenuTests
{
    private static DebugMenuSystem Menu => DebugMenuSystem.Instance;

    [Fact]
    public void D_opens_and_closes_the_menu_unless_someone_is_typing()
    {
        TextField field = null!;
        SamplePage.Build = page => field = page.Rows.AddTextField("");
        using var game = Start();
        game.Press(Key.D);
        Assert.True(Menu.IsOpened);
        Assert.Contains("Sample", game.Texts);
        // The tap puts the field in focus, so D is now a typed letter. The tap on an empty place
        // below ends that.
        game.Tap(field);
        game.Press(Key.D);
        Assert.True(Menu.IsOpened);
        game.Tap(new Vector2(540, 1000));
        game.Press(Key.D);
        Assert.False(Menu.IsOpened);

        Menu.OpenMenu();
        game.Press(Key.Escape);
        Assert.False(Menu.IsOpened);
    }

    [Fact]
    public void On_a_players_device_the_eighth_attempt_opens_the_pages_for_players_and_D_none()
    {
        using var game = Start(isDebug: false);
        game.Press(Key.D);
        Assert.False(Menu.IsOpened);
        TestDevice.IsDebugDisabled = true;
        // Seven attempts leave the menu closed and the debug flag untouched; the eighth opens the
        // menu and clears the flag.
        for (var attempt = 0; attempt < 7; attempt++)
        {
            Menu.OpenMenuWithProductionSecurity();
            Assert.False(Menu.IsOpened);
        }
        Assert.True(TestDevice.IsDebugDisabled);
        Menu.OpenMenuWithProductionSecurity();
        Assert.Equal((true, false), (Menu.IsOpened, TestDevice.IsDebugDisabled));
        // This is the row of BrokenPage, which is not broken here and declares itself available in
        // production. SamplePage does not, so its tab is missing.
        Assert.Contains("player", game.Texts);
        OpenTabs(game);
        Assert.DoesNotContain("Sample", game.Texts);
        Menu.CloseMenu();
        // Once the menu has been unlocked, a single attempt is enough.
        Menu.OpenMenuWithProductionSecurity();
        Assert.True(Menu.IsOpened);
    }

    [Fact]
    public void A_page_that_fails_costs_one_line_and_leaves_the_others()
    {
        BrokenPage.IsBroken = true;
        SamplePage.Build = page =>
        {
            page.AddText("Live", () => throw new InvalidOperationException("No value"));
            page.AddText("Before", "it");
            throw new InvalidOperationException("No rows");
        };
        try
        {
            using var game = Start();
            Menu.CreateExternalPage("External", page => page.AddText("Last", "page"));
            Menu.OpenMenu();
            // Three seconds cover several refreshes of the live row, yet its failure is told once.
            // The three errors are that row, the exception after it in Build, and the constructor
            // of BrokenPage.
            game.Run(3);
            Assert.Equal(3, game.Errors.Count);
            Assert.Contains("it", game.Texts);
            Menu.OpenPage("External");
            Assert.Contains("page", game.Texts);
            OpenTabs(game);
            Assert.DoesNotContain("Broken", game.Texts);
            // A page made by a call stands behind the built-in ones in the list of tabs.
            Assert.Equal("External", game.Texts.Last(text => text is "External" or "Installation Info"));
        }
        finally
        {
            // Reset even if an assertion fails, or the page would also be missing in tests that
            // run later.
            BrokenPage.IsBroken = false;
        }
    }

    [Fact]
    public void Buttons_share_a_row_two_by_two_and_tell_what_they_call()
    {
        List<ButtonControl> buttons = [];
        var calls = 0;
        SamplePage.Build = page =>
        {
            // The first four buttons form two pairs. The fifth finds no partner, since the sixth
            // is not grouped, and the seventh none in the ungrouped last one, so these four take
            // the whole width. Two halves of 486 and a gap of 12 make 984.
            bool[] areGrouped = [true, true, true, true, true, false, true];
            buttons = [.. areGrouped.Select(Add), page.AddButton("None", null)];

            ButtonControl Add(bool isGrouped) => page.AddButton("Count", () => Count(1), isGrouped);
        };
        using var game = Start();
        Menu.OpenMenu();
        game.Frame(2);
        var widths = buttons.Select(button => MathF.Round(button.Object.Rect!.Width)).ToArray();
        Assert.Equal([486, 486, 486, 486, 984, 984, 984, 984], widths);

        game.Tap(buttons[0]);
        game.Tap(buttons[^1]);
        Assert.Equal(1, calls);
        // The message names the method that the lambda calls, so renaming Count changes the
        // expected line. A button without an action logs empty brackets and does nothing else.
        string[] lines = ["SamplePage->[Count] caller `Count()`", "SamplePage->[None] caller `()`"];
        Assert.Equal(lines, game.Messages.Select(message => message.Text).Where(text => text.StartsWith("SamplePage")));
        Assert.Equal(lines, Device.Current.Calls.Named("Log").Select(call => call.Arguments[0]).OfType<string>()
            .Where(text => text.StartsWith("SamplePage")));

        void Count(int by) => calls += by;
    }

    [Fact]
    public void A_text_that_grows_scrolls_in_its_place_and_at_its_end_the_page_goes_on()
    {
        var lines = 100;
        TextControl text = null!;
        ButtonControl button = null!;
        SamplePage.Build = page =>
        {
            text = page.AddLongText("Long", () => string.Join('\n', Enumerable.Range(1, lines)));
            button = page.AddButton("Below", null);
            // Makes the page longer than the screen, without which it could not scroll on in the
            // last step.
            page.Rows.AddRoom(2000);
        };
        using var game = Start();
        Menu.OpenMenu();
        game.Frame(2);
        var place = TestGame.PointOf(button);
        lines = 200;
        // Longer than the one-second refresh, so the text now has 200 lines. The button must not
        // move, since the text grows inside its own area.
        game.Run(1.5);
        // One great turn ends at the end of the text and is not passed on to the page. The next
        // notch finds the text at its end and moves the page, which lifts the button.
        Turn(notches: 1000);
        Assert.Equal(place, TestGame.PointOf(button));
        Turn(notches: 1);
        Assert.True(TestGame.PointOf(button).Y > place.Y);

        void Turn(int notches)
        {
            game.Game.Input.Wheel(TestGame.PointOf(text), new Vector2(0, -notches));
            game.Frame(2);
        }
    }

    [Fact]
    public void Live_rows_follow_once_a_second_also_while_the_game_is_paused()
    {
        var (asked, held, flips) = (0, 0, new List<bool>());
        TextControl text = null!;
        ToggleControl toggle = null!;
        RepeatButtonControl repeat = null!;
        SamplePage.Build = page =>
        {
            text = page.AddText("Live", () => $"{++asked}");
            toggle = page.AddToggle("Toggle", true, flips.Add);
            repeat = page.AddRepeatButton("Hold", () => held++);
        };
        using var game = Start();
        Menu.OpenMenu();
        game.Game.Time.Scale = 0;
        game.Frame();
        Assert.Equal(1, asked);
        // Asked once at opening and then after one and two seconds, which makes 3.
        game.Run(2.5);
        Assert.Equal(3, asked);

        game.Tap(toggle.Toggle);
        Assert.Equal([false], flips);

        game.Game.Input.PointerDown(0, TestGame.PointOf(repeat));
        // A held button calls its action once a frame: 10 frames give 10 calls, and the frames
        // after the release add none.
        game.Frame(10);
        game.Game.Input.PointerUp(0, TestGame.PointOf(repeat));
        game.Frame(3);
        Assert.Equal(10, held);

        Menu.CloseMenu();
        game.Run(2);
        Assert.Equal(3, asked);
        Menu.OpenMenu();
        ((SamplePage)text.Object.GetFromParents<DebugMenuPage>()!).RemoveItem(text);
        game.Run(2);
        Assert.True(text.IsDestroyed);
    }

    /// <summary>
    /// Finds the button by its object's name, because it is the list of tabs that a test wants to
    /// read next.
    /// </summary>
    private static void OpenTabs(TestGame game) =>
        game.Tap(game.Game.Scenes.FindAll<Button>().First(button => button.Object.Name == "menu"));

    private static TestGame Start(bool isDebug = true) => new(
        hooks: OstrelStart.Hooks, change: setup => setup with { App = setup.App with { IsDebug = isDebug } });
}
