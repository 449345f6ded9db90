/*
 * Tests how event channels deliver values, what they write to the log, and how the game's hub of
 * channels forwards its reports. Most tests start a TestGame, put Hearer components on new scene
 * objects, let a channel call them and compare what they heard with game.Messages or game.Errors.
 * The order of Listen, Invoke and SetActive calls is the subject of several tests, so moving a
 * line changes what is expected. One test uses a SmallGame instead and follows the opening of a
 * level.
 */
using System.Numerics;
using System.Reflection;
using System.Text.RegularExpressions;
using Engine;
using Mahjong;

namespace MahjongTests;

public class EventsTests
{
    /// <summary>
    /// The log names a sender by its component type and a listener by the name of its object, hence
    /// "Hearer invoked" but "Listeners: First" in the expected texts.
    /// </summary>
    private sealed class Hearer : Component
    {
        public List<string> Heard { get; } = [];

        public void Hear(string text) => Heard.Add(text);
    }

    private static Hearer NewHearer(string name) => new SceneObject(name).Add<Hearer>();

    [Fact]
    public void A_channel_is_heard_only_by_active_owners_and_says_so_in_the_log()
    {
        using var game = new TestGame();
        var channel = new StringEvent("onTest") { logColor = LogColor.Cyan };
        var (first, second) = (NewHearer("First"), NewHearer("Second"));

        // Nobody listens yet, so this yields the red line. Values are not kept for later
        // listeners: "unheard" is in neither list.
        channel.Invoke("unheard", first);
        channel.Listen(first.Hear);
        channel.Listen(second.Hear);
        channel.Invoke("both", first);
        // Switching the object off only mutes its listener. Once the object is active again it
        // hears "both again" without a second Listen.
        second.Object.SetActive(false);
        channel.Invoke("one", first);
        second.Object.SetActive(true);
        // Silences the log but not the delivery: four invocations, three messages.
        channel.logListener = false;
        channel.Invoke("both again", first);

        Assert.Equal(["both", "one", "both again"], first.Heard);
        Assert.Equal(["both", "both again"], second.Heard);
        Assert.Equal(
            [
                "<b><color=red>Hearer invoked onTest event, but there are no listeners</color></b>",
                "Hearer invoked <b><color=cyan>onTest</color></b> event\n"
                    + "Listeners: <color=white>First, </color><color=white>Second, </color>",
                "Hearer invoked <b><color=cyan>onTest</color></b> event\nListeners: <color=white>First, </color>",
            ],
            game.Messages.Select(message => message.Text));
    }

    [Fact]
    public void A_response_may_switch_off_a_later_one()
    {
        using var game = new TestGame();
        var channel = new SimpleEvent("onTest");
        var (first, second) = (NewHearer("First"), NewHearer("Second"));
        // A lambda is not a method of the component, so its owner is passed along; first.Hear
        // above brings its own.
        channel.Listen(() => second.Object.SetActive(false), first);
        // Runs after the response above, which has just switched its owner off. The list stays
        // empty only if activity is checked right before each response, not once at the start.
        channel.Listen(() => second.Hear("too late"), second);

        channel.Invoke(first);

        Assert.Empty(second.Heard);
    }

    [Fact]
    public void A_destroyed_component_answers_no_more_though_its_object_lives_on()
    {
        using var game = new TestGame();
        var channel = new StringEvent("onTest");
        var (gone, other) = (NewHearer("Shared"), NewHearer("Other"));
        channel.Listen(gone.Hear);
        channel.Listen(other.Hear);
        // Destroys the component alone. The object "Shared" stays active, so a check of the object
        // would not be enough to silence it.
        gone.Destroy();

        channel.Invoke("x", other);

        Assert.Empty(gone.Heard);
        Assert.Equal(["x"], other.Heard);
    }

    [Fact]
    public void An_error_in_a_response_reaches_neither_the_others_nor_the_sender()
    {
        using var game = new TestGame();
        var channel = new StringEvent("onTest");
        var hearer = NewHearer("Hearer");
        // Registered first, so that the value reaches the next listener only if the exception is
        // caught between the two.
        channel.Listen(_ => throw new InvalidOperationException("refused"), hearer);
        channel.Listen(hearer.Hear);

        channel.Invoke("x", hearer);

        Assert.Equal(["x"], hearer.Heard);
        // The error text names the channel, not the exception, and must come exactly once.
        Assert.Equal("A listener of onTest failed", Assert.Single(game.Errors).Text);
    }

    [Fact]
    public void Whoever_fails_when_a_level_opens_keeps_it_from_nobody()
    {
        using var game = new SmallGame();
        List<string> heard = [];
        // At each of the four moments a failing handler stands before a recording one. A plain
        // multicast call would stop at the first exception and leave the list without its word.
        game.Events.OnGameDataLoaded += _ => Fail();
        game.Events.OnGameDataLoaded += _ => heard.Add("loaded");
        game.Events.LevelOpening += Fail;
        game.Events.LevelOpening += () => heard.Add("opening");
        game.Manager.levelManager.Dealing += (_, _) => Fail();
        game.Manager.levelManager.Dealing += (_, _) => heard.Add("dealing");
        game.Events.LevelOpened += Fail;
        game.Events.LevelOpened += () => heard.Add("opened");
        game.RunUntil(() => heard.Contains("opened"));
        // One error for each call of Fail. The order below is that in which a level opens, not
        // that of the registrations above.
        Assert.Equal(4, game.Errors.Count);
        Assert.Equal(["opening", "dealing", "loaded", "opened"], heard);

        static void Fail() => throw new InvalidOperationException();
    }

    [Fact]
    public void Each_report_of_the_hub_raises_its_own_channel()
    {
        using var game = new TestGame(() => new SceneObject("Events").Add<MahjongEventsManager>());
        // A report is recognised by a parameter named "invoker"; renaming that parameter takes the
        // method out of this test.
        var reports = typeof(MahjongEventsManager).GetMethods()
            .Where(method => method.GetParameters().Any(parameter => parameter.Name == "invoker"))
            .ToArray();
        foreach (var report in reports)
        {
            report.Invoke(MahjongEventsManager.Get, [.. report.GetParameters().Select(DefaultOf)]);
        }
        // Both sides follow the order of reports, so each call has to write exactly one message.
        // With no listeners the channel's name comes right after "invoked", without markup, which
        // is what the pattern relies on.
        Assert.Equal(
            reports.Select(report => report.Name switch
            {
                "OnPlayerScored" => "PlayerScoredFirst",
                "OnPowerUpChanged" => "UndoChanged",
                "OnChangeJourneyRemainingTime" => "JourneyRemainingTimeChange",
                "OnOpenLevelsMenu" => "OpenLevels",
                "ShowGenericMessagePopup" => "ShowGenericModal",
                var name => Core(name),
            }),
            game.Messages.Select(message => Core(Regex.Match(message.Text, @"invoked '?(\w+)").Groups[1].Value)));

        // A report gets the hub as its sender, zeros for value types and null for other
        // references.
        static object? DefaultOf(ParameterInfo parameter) =>
            parameter.ParameterType == typeof(Component) ? MahjongEventsManager.Get
            : parameter.ParameterType.IsValueType ? Activator.CreateInstance(parameter.ParameterType)
            : null;

        // Makes the names of methods and channels comparable: "OnLevelOpening" and
        // "onLevelOpeningEvent" both become "LevelOpening". "On" goes only before a capital
        // letter, and a name that was not found stays empty and so matches no report.
        static string Core(string name) => Regex.Replace(name, "^[Oo]n(?=[A-Z])|Event$", "") is [var first, .. var rest]
            ? char.ToUpperInvariant(first) + rest
            : "";
    }

    [Fact]
    public void The_hub_passes_two_values_and_names_them_after_its_channels()
    {
        using var game = new TestGame(() => new SceneObject("Events").Add<MahjongEventsManager>());
        var events = MahjongEventsManager.Get!;
        Assert.Same(events, BaseEventsManager.Get);
        var hearer = NewHearer("Hearer");

        // Without listeners the hub's channel writes the sender's full type name, with listeners
        // the short one. It also puts its own name in quotes, unlike the channels above.
        events.onPlayerScored.Invoke(30, Vector2.Zero, hearer);
        events.onPlayerScored.Listen((points, at) => hearer.Hear($"{points} at {at.X}, {at.Y}"), hearer);
        events.onPlayerScored.Invoke(60, new Vector2(1, 2), hearer);
        // Leaves no line in the log: the messages expected below come from the two invocations of
        // onPlayerScored.
        events.OnLevelOpening();

        Assert.Equal(["60 at 1, 2"], hearer.Heard);
        Assert.Equal(
            [
                "<b><color=red>MahjongTests.EventsTests+Hearer invoked 'onPlayerScored' event, but there are no listeners"
                    + "</color></b>",
                "Hearer invoked '<b><color=white>onPlayerScored</color></b>' event\n"
                    + "Listeners: <color=white>Hearer, </color>",
            ],
            game.Messages.Select(message => message.Text));
    }
}
