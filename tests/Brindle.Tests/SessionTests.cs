/*
 * Drives the layer that turns pauses, absences and changes of user into sessions, and checks which
 * reports it asks for and when. Most tests let the real delegate queue events and look at what the
 * publisher took; two use delegates of their own, one that notes each call and one that throws.
 * The calendar is moved by hand, so durations are exact and take no waiting. A session opens with
 * init and client_init, each in a package of its own.
 */
using System.Text.RegularExpressions;
using Pellar;
using Phone;

namespace BrindleTests;

public sealed class SessionTests : IDisposable
{
    private readonly PublishedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_session_begins_with_two_packages_that_wait_for_nothing()
    {
        game.StartSessions().RunUntil(() => PublishedGame.Packages.Length == 2);
        Assert.Contains(["init android"], PublishedGame.Packages);
        // The id belongs to the simulated phone, so it is read from there to be compared with the
        // one in the event.
        var id = Device.Current.Storage.Read<Dictionary<string, string>>("advertising-id")["Id"];
        Assert.Contains(
            [$"client_init true com.example.game 1.0.0 6.5.0.0-engine Simulated processor 1920 1080 {id} en Simulated "
                + "phone 8 6144 Simulated system 14 android GMT-04:00 com.example.game"],
            PublishedGame.Packages);
        // With the network left out, the calls to the phone remain: one visit that asks only
        // whether tracking is allowed, and a second that asks again and then fetches the id. Each
        // Attach has its Detach.
        Assert.Equal(
            ["Attach", "isAdTrackingEnabled", "Detach", "Attach", "isAdTrackingEnabled", "getAdvertisingId", "Detach"],
            Device.Current.Calls.All.Where(call => call.Service is not ("Network" or "PublisherServer"))
                .Select(call => call.Name));
    }

    /// <summary>
    /// The limit lies at 120 seconds: exactly 120 keep the session, 121 end it, and a clock set
    /// back by 500 does not. The time played is rounded to whole seconds, with halves going to the
    /// even number, so 30.4 is reported as 30 and 2.5 as 2.
    /// </summary>
    [Theory]
    [InlineData(0, 120, 1)]
    [InlineData(0, 121, 2)]
    [InlineData(0, -500, 1)]
    [InlineData(30.4, 90, 1)]
    [InlineData(2.5, 180, 2)]
    public void Only_a_long_absence_ends_the_session(double secondsPlayed, double secondsAway, int sessions)
    {
        game.StartSessions().RunUntil(() => PublishedGame.Packages.Length == 2);
        game.Calendar.Now += TimeSpan.FromSeconds(secondsPlayed);
        game.Game.SetPaused(true);
        // A second pause without a return in between must not report the session again, as the
        // single session event below shows.
        game.Game.SetPaused(true);
        Assert.Contains("\"session\"", game.SavedEvents);
        game.Calendar.Now += TimeSpan.FromSeconds(secondsAway);
        game.Game.SetPaused(false);
        // Two packages for each session's opening and one for the report of the time played: 3
        // with one session, 5 with two.
        game.RunUntil(() => PublishedGame.Packages.Length == (sessions * 2) + 1);
        Assert.Equal(
            [$"session {Math.Round(secondsPlayed)}"], PublishedGame.Taken.Where(sent => sent.StartsWith("session")));
        Assert.Equal(sessions, PublishedGame.Taken.Count(sent => sent.StartsWith("init")));
        var ids = Device.Current.Calls.Named("TakeEvents").Select(call => SessionOf((string)call.Arguments[1]!));
        Assert.Equal(sessions, ids.Distinct().Count());
    }

    [Fact]
    public void Events_under_an_advertisement_are_saved_when_the_window_closes()
    {
        game.StartSessions().RunUntil(() => PublishedGame.Packages.Length == 2);
        game.Game.SetCovered(true);
        game.Queue("revenue");
        game.Restart();
        game.StartSessions();
        game.RunUntil(() => PublishedGame.Taken.Contains("revenue 1"));
        // Covering and closing the window follow each other without a return, so together they may
        // report the session only once.
        Assert.Single(PublishedGame.Taken, sent => sent.StartsWith("session"));
    }

    [Fact]
    public void The_stretches_of_a_match_are_reported_with_those_of_the_session()
    {
        var heard = new List<string>();
        var layer = BrindleBusinessLayer.Instance;
        layer.NewSessionId += id => heard.Add(id == Guid.Empty ? "nothing" : "new session");
        layer.Setup(PublishedGame.Keys, new NotedSessions(heard), "U");
        Assert.False(layer.IsMatchRunning);
        layer.CurrentMatchId = new Guid("00000000-0000-0000-0000-000000000007");
        Minimise();
        game.Calendar.Now += TimeSpan.FromSeconds(2.504);
        Assert.True(layer.IsMatchRunning);
        Minimise();
        game.Calendar.Now += TimeSpan.FromSeconds(1);
        layer.SetUserId("V");
        // The first pause comes after no time at all: the session is reported with 0, the match
        // not. After 2.504 seconds the match gets 3 as whole seconds and 2.5 as decimals, always
        // ahead of its session. Each report covers only the stretch since the last, so the change
        // of user reports 1 second before it opens the new session.
        Assert.Equal(
            [
                "new session", "init", "client_init", "session 0", "match 7 3 2.5", "session 3", "match 7 1 1",
                "session 1", "new session", "init", "client_init",
            ],
            heard);

        void Minimise()
        {
            game.Game.SetPaused(true);
            game.Game.SetPaused(false);
        }
    }

    [Fact]
    public void Records_that_fail_neither_end_sessions_nor_cost_other_events()
    {
        var layer = BrindleBusinessLayer.Instance;
        layer.Setup(PublishedGame.Keys, new BrokenRecords(), "U");
        Assert.True(layer.IsSetup);
        game.Queue("other");
        game.Game.SetPaused(true);
        Assert.Contains("other", game.SavedEvents);
        // Init and client_init fail during Setup, the session report at the pause. Each failure is
        // caught and logged by itself, so Setup completes and the pause still saves the other
        // event.
        Assert.Equal(3, game.Errors.Count);
    }

    [Fact]
    public void Another_user_gets_a_session_of_his_own()
    {
        game.StartSessions();
        // Naming the same user again must change nothing. Only V ends the session, which makes
        // five events: two openings of two events each and one session report.
        BrindleBusinessLayer.Instance.SetUserId("U");
        BrindleBusinessLayer.Instance.SetUserId("V");
        game.RunUntil(() => PublishedGame.Taken.Length == 5);
        Assert.Equal(1, PublishedGame.Taken.Count(sent => sent.StartsWith("session")));
        Assert.Equal(2, PublishedGame.Taken.Count(sent => sent.StartsWith("init")));
    }

    /// <summary>
    /// The third value is what follows the screen height in client_init. When the lookup fails, the
    /// id is left out altogether and the language, en, moves up to its place; otherwise an id of
    /// zeros stands there.
    /// </summary>
    [Theory]
    [InlineData(AdvertisingIdOutcome.Disabled, "false", "00000000-0000-0000-0000-000000000000", 0)]
    [InlineData(AdvertisingIdOutcome.ZeroId, "true", "00000000-0000-0000-0000-000000000000", 0)]
    [InlineData(AdvertisingIdOutcome.Exception, "false", "en", 1)]
    [InlineData(AdvertisingIdOutcome.Throws, "false", "en", 1)]
    public void The_phone_is_asked_once_for_what_it_may_not_tell(
        AdvertisingIdOutcome outcome, string isTracked, string next, int errors)
    {
        Device.Current.Settings.Publisher.AdvertisingId = outcome;
        game.StartSessions();
        game.RunUntil(() => PublishedGame.Packages.Length == 2);
        Assert.Contains(PublishedGame.Taken, sent => Regex.IsMatch(sent, $"^client_init {isTracked} .* 1080 {next} "));
        Assert.Equal(errors, game.Errors.Count);
    }

    /// <summary>
    /// Takes the 36 characters of a written Guid that follow the field's name, and fails if the
    /// package has no session id.
    /// </summary>
    private static string SessionOf(string package) => package.Split("\"session_id\":\"")[1][..36];

    /// <summary>
    /// Writes into the same list as the test's NewSessionId handler, so that the order between new
    /// ids and reports can be checked. A match is noted by the last digit of its id.
    /// </summary>
    private sealed class NotedSessions(List<string> heard) : IBrindleBusinessLayerDelegate
    {
        public void ReportInitEvent() => heard.Add("init");

        public void ReportClientInitEvent() => heard.Add("client_init");

        public void ReportMatchEvent(Guid matchId, long durationInSeconds, double durationInSecondsWithDecimals) =>
            heard.Add($"match {matchId.ToString()[^1]} {durationInSeconds} {durationInSecondsWithDecimals}");

        public void ReportSessionEvent(long durationInSeconds) => heard.Add($"session {durationInSeconds}");
    }

    /// <summary>
    /// ReportMatchEvent is not implemented here, so the interface's default body would serve for
    /// it.
    /// </summary>
    private sealed class BrokenRecords : IBrindleBusinessLayerDelegate
    {
        public void ReportInitEvent() => throw new InvalidOperationException("init");

        public void ReportClientInitEvent() => throw new InvalidOperationException("client_init");

        public void ReportSessionEvent(long durationInSeconds) => throw new InvalidOperationException("session");
    }
}
