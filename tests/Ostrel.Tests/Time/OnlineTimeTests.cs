/*
 * Checks the clock that takes its time from a server and runs on from the last answer. Most tests
 * put a stub in place of the phone's connection through AnswerWith, which hands out queued answers
 * and counts requests; the others use the phone's own simulated server or a foreign address. Time
 * passes in two ways: game.Run drives requests and pauses, while setting game.Calendar.Now moves
 * the clock that is being read.
 */
using System.Net;
using System.Text;
using Ostrel;
using Phone;

namespace OstrelTests;

public class OnlineTimeTests
{
    private static readonly DateTime AnswerUtc = new(2024, 5, 1, 10, 0, 0, DateTimeKind.Utc);

    private readonly Queue<(HttpStatusCode, string)> answers = new();
    /// <summary>
    /// Counts on over repeated calls of AnswerWith, so tests compare it with an earlier value or
    /// with the total.
    /// </summary>
    private int requests;

    /// <summary>The last answer repeats itself.</summary>
    private void AnswerWith(params (HttpStatusCode, string)[] texts)
    {
        foreach (var text in texts)
        {
            answers.Enqueue(text);
        }
        var phone = Device.Current;
        phone.Settings.Network.TimeServer = "http://localhost";
        phone.Network.OpenConnection = () => new HttpStub(path =>
        {
            Assert.Equal("/api/timezone/Etc/UTC", path);
            requests++;
            // Dequeues while more than one answer is left and then only peeks, so the queue is
            // never emptied by requests. A second AnswerWith appends, so old answers must be
            // cleared first if they are not to be served again.
            var (status, text) = answers.Count > 1 ? answers.Dequeue() : answers.Peek();
            return (status, Encoding.UTF8.GetBytes(text));
        });
    }

    private static (HttpStatusCode, string) Time(string date) => (HttpStatusCode.OK, $$"""{"datetime":"{{date}}"}""");

    [Fact]
    public void After_an_answer_the_clock_runs_on_from_it()
    {
        using var game = new TestGame();
        AnswerWith(Time("2024-05-01T12:00:00.000000+02:00"));
        var clock = new Ostrel.TimeProvider(OnlineTime.Instance);
        // Before the first answer Now falls back to the device's calendar, while NowOnline admits
        // with null that it knows nothing.
        Assert.Equal((game.Calendar.Now.UtcDateTime, null), (clock.Now, clock.NowOnline));
        game.RunUntil(() => OnlineTime.Instance.IsAvailable);
        // 12:00 at an offset of two hours is 10:00 UTC, so the offset in the answer has to be
        // applied.
        Assert.Equal(AnswerUtc, clock.Now);
        game.Calendar.Now += TimeSpan.FromMinutes(3);
        Assert.Equal(AnswerUtc.AddMinutes(3), clock.NowOnline);
        Assert.Equal(game.Calendar.Now.UtcDateTime, clock.NowLocal);
    }

    [Fact]
    public void Failures_are_asked_again_after_growing_pauses_and_at_once_when_the_app_comes_back()
    {
        using var game = new TestGame();
        // The second answer has status OK but no date in it. It repeats from then on, so this
        // clock never becomes available.
        AnswerWith((HttpStatusCode.ServiceUnavailable, ""), (HttpStatusCode.OK, "{}"));
        var time = OnlineTime.Instance;
        game.Run(0.5);
        Assert.Equal((1, "ServiceUnavailable"), (requests, time.Services[0].RetrievingError));
        game.Run(1);
        Assert.Equal(2, requests);
        Assert.True(time.Services[0].HadRetrievingError);
        game.Run(600);
        // Two requests came within the first 1.5 s. Between 10 and 15 more in 600 s means 40 to 60
        // s apart on average; at the first pace there would be hundreds.
        Assert.InRange(requests, 12, 17);
        var before = requests;
        game.Game.SetFocus(false);
        game.Game.SetFocus(true);
        game.Run(0.5);
        Assert.Equal(before + 1, requests);
        Assert.False(time.IsAvailable);
    }

    [Fact]
    public void A_network_that_comes_back_is_asked_at_once()
    {
        using var game = new TestGame();
        AnswerWith((HttpStatusCode.ServiceUnavailable, ""));
        var time = OnlineTime.Instance;
        game.Run(300);
        Device.Current.Settings.Network.IsOnline = false;
        // Without this the queued failure would be served before the valid time.
        answers.Clear();
        AnswerWith(Time("2024-05-01T10:00:00Z"));
        var before = requests;
        game.Run(0.5);
        Assert.Equal(before, requests);
        Device.Current.Settings.Network.IsOnline = true;
        // After 300 s of failures the pauses have grown long, so an answer within 0.2 s shows that
        // the returning network cuts the pause short.
        game.RunUntil(() => time.IsAvailable, atMost: 0.2);
    }

    [Fact]
    public void Coming_back_fetches_afresh_but_an_old_answer_never_sets_the_clock_back()
    {
        using var game = new TestGame();
        AnswerWith(Time("2024-05-01T10:00:00Z"), Time("2024-05-01T10:10:00Z"));
        var time = OnlineTime.Instance;
        game.RunUntil(() => time.IsAvailable);
        game.Calendar.Now += TimeSpan.FromMinutes(5);

        Device.Current.Settings.Network.IsOnline = false;
        game.Game.SetFocus(false);
        game.Game.SetFocus(true);
        game.Run(1);
        // The refresh fails offline, and the clock keeps its running 10:05 instead of dropping
        // back to the 10:00 that was last received.
        Assert.Equal(AnswerUtc.AddMinutes(5), time.NowUtc);

        Device.Current.Settings.Network.IsOnline = true;
        time.FetchTime();
        time.FetchTime();
        game.Run(1);
        // One request at the start and one here: the second FetchTime joins the fetch under way,
        // and the offline attempt never reached the stub.
        Assert.Equal((2, AnswerUtc.AddMinutes(10)), (requests, time.NowUtc));
    }

    [Fact]
    public void A_server_that_keeps_silent_or_knows_no_time_is_asked_again()
    {
        using var game = new TestGame();
        var settings = Device.Current.Settings.Clock;
        settings.Server = TimeServerOutcome.Silent;
        var time = OnlineTime.Instance;
        game.Run(1);
        var service = time.Services[0];
        game.RunUntil(() => service.HadRetrievingError);
        settings.Server = TimeServerOutcome.NoTime;
        game.RunUntil(() => service.RetrievingError.Contains(nameof(KeyNotFoundException)));
        Assert.False(time.IsAvailable);
        (settings.Server, settings.Accuracy, settings.DaysAhead) = (default, ClockAccuracy.FiveHoursFast, 1);
        game.RunUntil(() => time.IsAvailable);
        // The server's extra day shows in the result, the five hours do not.
        Assert.Equal(game.Calendar.Now.UtcDateTime.AddDays(1), time.NowUtc);
    }

    [Fact]
    public void Nothing_beyond_this_machine_is_ever_asked()
    {
        using var game = new TestGame();
        Device.Current.Settings.Network.TimeServer = "https://elsewhere.invalid";
        OnlineTime.Create();
        game.Run(1);
        Assert.False(OnlineTime.Instance.IsAvailable);
        Assert.Contains("elsewhere.invalid is not on this machine", OnlineTime.Instance.Services[0].RetrievingError);
    }

    [Fact]
    public void Dates_are_stored_as_one_number()
    {
        using var game = new TestGame();
        ITimeProvider clock = new Ostrel.TimeProvider(new FakeOnlineTime());
        // The two top bits hold the kind, as in DateTime.ToBinary; UTC sets bit 62, which is all
        // that remains at zero ticks.
        Assert.Equal(1L << 62, clock.ToLong(new DateTime(0, DateTimeKind.Utc)));
        // The kind is compared separately because equality of DateTime ignores it.
        Assert.Equal((AnswerUtc, DateTimeKind.Utc),
            clock.FromLong(clock.ToLong(AnswerUtc)) is var date ? (date, date.Kind) : default);
        Assert.Equal(new DateTime(1970, 1, 2, 0, 0, 0, DateTimeKind.Utc), TimeHelper.ToDateTime(86400));
        // A second and a half before the epoch gives -1, not -2: fractions are cut towards zero.
        Assert.Equal(-1, TimeHelper.ToUnixTime(DateTime.UnixEpoch.AddSeconds(-1.5)));
    }
}
