/*
 * Checks LeaderboardManager against the simulated leaderboard services of the phone: their repair,
 * signing in, questions about the player and the table of scores. Answers come through callbacks
 * that write to heard, mostly some frames after the request. Tests therefore make a request, let
 * the game run, and collect the text with TakeHeard, which also empties the list for the next
 * step. Failures are planted in Settings under the name of the platform call that is to fail.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public sealed class LeaderboardTests : IDisposable
{
    private readonly TestGame game = new(hooks: OstrelStart.Hooks);
    private readonly List<string> heard = [];

    private static LeaderboardManager Leaderboards => LeaderboardManager.Instance;

    private static LeaderboardSettings Settings => Device.Current.Settings.Leaderboards;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_platforms_services_are_repaired_when_they_are_missing()
    {
        Settings.HasServices = false;
        Settings.Failures["fixGooglePlayServicesAvailability"] = "No room";
        SetUp();
        // The failure must not arrive within Setup itself but some frames later.
        Assert.Empty(heard);
        game.Frame(3);
        Assert.Equal(("No room", false), (TakeHeard(), Leaderboards.IsInitialized));

        // The services are still missing at this point; with the failure gone, the repair itself
        // succeeds.
        Settings.Failures.Clear();
        SetUp();
        game.Frame(3);
        Assert.Equal(("set up", true), (TakeHeard(), Leaderboards.IsInitialized));
        // Once initialized, Setup answers at once, without a frame.
        SetUp();
        Assert.Equal("set up", TakeHeard());

        void SetUp() => Leaderboards.Setup(heard.Add, () => heard.Add("set up"));
    }

    [Fact]
    public void The_player_signs_in_once_unless_he_or_the_platform_refuses()
    {
        // A refusal is not remembered: the next attempt puts the question again.
        SignIn(question => question!.Refuse());
        Assert.Equal(("The player has not signed in", false), (TakeHeard(), Leaderboards.IsSignedIn));
        SignIn(question => question!.Accept());
        Assert.Equal(("signed in", true), (TakeHeard(), Leaderboards.IsSignedIn));
        game.Restart();
        // Assert.Null serves as the answer here: it receives the question on the screen and so
        // proves that the player is not asked again after a restart.
        SignIn(Assert.Null);
        Assert.Equal(("signed in", true), (TakeHeard(), Leaderboards.IsSignedIn));
        // A failing platform call ends even an existing sign-in.
        Settings.Failures["signIn"] = "Banned";
        SignIn(Assert.Null);
        Assert.Equal(("Banned", false), (TakeHeard(), Leaderboards.IsSignedIn));
    }

    [Fact]
    public void The_latest_request_for_the_player_gets_the_answer_and_may_ask_again_in_it()
    {
        SignIn(question => question!.Accept());
        TakeHeard();
        // The second request takes the place of the first before any answer has come, so only its
        // callback is called, and with "player-5". The request it makes from within that answer
        // brings "Robin".
        Leaderboards.GetPlayerId(heard.Add, heard.Add);
        Leaderboards.GetPlayerDisplayName(
            name => Leaderboards.GetPlayerDisplayName(again => heard.Add($"{name}, {again}"), heard.Add), heard.Add);
        game.Frame(6);
        Assert.Equal("player-5, Robin", TakeHeard());
        Settings.Failures["getPlayerId"] = "Hidden";
        Leaderboards.GetPlayerId(heard.Add, heard.Add);
        game.Frame(3);
        Assert.Equal("Hidden", TakeHeard());
    }

    [Fact]
    public void The_table_shows_the_best_score_of_a_time_among_friends_or_all()
    {
        Show();
        Assert.Equal("Nobody is signed in", TakeHeard());
        SignIn(question => question!.Accept());
        TakeHeard();
        // The best score counts, so the later 100 does not replace the 40000, and the 90000 belong
        // to a different board.
        Leaderboards.SubmitScore("board", 40_000);
        Leaderboards.SubmitScore("board", 100);
        Leaderboards.SubmitScore("another board", 90_000);
        // Two days put the score outside today's table but keep it in the weekly one.
        game.Calendar.Now += TimeSpan.FromDays(2);
        Show();
        Assert.Equal("shown", TakeHeard());
        // The arguments after the first are the platform's numbers for the weekly span and for
        // friends.
        Assert.Equal([1, 3], Device.Current.Calls.Named("showLeaderboard")[^1].Arguments.Skip(1).Take(2));
        Assert.Equal(["Old Tom", "Pia", "Robin", "Mr Bell"], ReadNames());
        Choose("ma_phone_leaderboard_everyone");
        Assert.Equal(
            ["Marigold", "Old Tom", "Pia", "Robin", "Teacup", "Juniper", "Mr Bell", "Ines"], ReadNames());
        Choose("ma_phone_leaderboard_today");
        Assert.DoesNotContain("Robin", ReadNames());

        void Show() => Wait(() => Leaderboards.ShowNativeLeaderboard(
            "board", LeaderboardTimeScope.Weekly, LeaderboardUserScope.Friends, heard.Add, () => heard.Add("shown")));

        // The buttons are found by the name of their parent object, which is a text key and does
        // not depend on the language.
        void Choose(string key) => Wait(() => game.Tap(
            game.Game.Scenes.FindAll<Button>().Find(button => button.Object.Parent!.Name == key)!));
    }

    [Fact]
    public void A_table_that_is_too_long_for_the_display_scrolls_below_its_title()
    {
        // The safe area ends at 1500 of 1920. The panel's edge must lie between 1300 and 1500, so
        // a long table uses the room without leaving it.
        var safeArea = new Rect(0, 0, 1080, 1500);
        game.Game.Display.Change(1080, 1920, safeArea);
        SignIn(question => question!.Accept());
        Leaderboards.SubmitScore("board", 1);
        Wait(() => Leaderboards.ShowNativeLeaderboard(
            "board", LeaderboardTimeScope.Weekly, LeaderboardUserScope.Public, null, null));
        var panel = game.Game.PhoneLayer.Canvas.Object.GetAll<Image>().Single(image => image.Object.Name == "Panel");
        Assert.InRange(TestGame.PointOf(panel).Y + panel.Object.Rect!.Height / 2, 1300, safeArea.YMax);
    }

    private void SignIn(Action<PhoneQuestion?> answer)
    {
        Leaderboards.SignIn(heard.Add, () => heard.Add("signed in"));
        // The question is looked up as soon as SignIn returns, before any frame has run. If
        // something else or nothing is on top, the answer receives null.
        Wait(() => answer(Device.Current.Screen.Top as PhoneQuestion));
    }

    private void Wait(Action after)
    {
        // The action runs first; the half second afterwards gives its callbacks time to arrive.
        after();
        game.Run(0.5);
    }

    private string[] ReadNames() => game.Game.PhoneLayer.Canvas.Object.GetAll<Label>()
        .Where(label => label.Object.Name == "Name").Select(label => label.Text).ToArray();

    private string TakeHeard()
    {
        var all = string.Join(' ', heard);
        heard.Clear();
        return all;
    }
}
