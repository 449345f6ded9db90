/*
 * Covers the way from a queued event to the publisher: grouping into packages, timing, answers,
 * repeated sending, global parameters and the library's own metrics. A started service sends a
 * package about every five simulated seconds, so tests either run the game by time or until
 * something has arrived. TransmitWithResponse sends one event by itself and reports the outcome to
 * a callback. What the publisher received is read from the recorded calls of the simulated device,
 * and its answers are set through Publisher.
 */
using System.Text.RegularExpressions;
using Pellar;
using Phone;

namespace BrindleTests;

public sealed class TransmissionTests : IDisposable
{
    private readonly PublishedGame game = new PublishedGame().StartService();

    public void Dispose() => game.Dispose();

    private static PublisherSettings Publisher => Device.Current.Settings.Publisher;

    [Fact]
    public void Events_of_one_name_stand_together_in_one_package_with_their_times()
    {
        // Queued first but listed last, because the names are sorted in the package. Having no
        // fields of its own, it must not leave a stray comma behind its age.
        Brindle.Instance.Queue("session", "{ }");
        game.Queue("match", 2);
        game.Calendar.Now += TimeSpan.FromSeconds(3);
        game.Queue("match");
        game.RunUntil(() => PublishedGame.Packages.Length > 0);
        var package = (string)Device.Current.Calls.Named("TakeEvents")[0].Arguments[1]!;
        // Times are milliseconds counted from the year 1, as .NET ticks are, and not from 1970.
        var now = game.Calendar.Now.UtcTicks / TimeSpan.TicksPerMillisecond;
        // The age is the time between queueing and sending, so the events queued before the 3
        // seconds passed carry 3000 and the last one 0. Its n is 1 again because each call of
        // Queue numbers from 1.
        Assert.Equal(
            $$$"""
            {"global_parameters":{"timestamp":{{{now}}},"user_id":"U","session_id":"S"},"events":{
            "match":[{"timestamp":{{{now - 3000}}},"event_age":3000,"n":1},
            {"timestamp":{{{now - 3000}}},"event_age":3000,"n":2},{"timestamp":{{{now}}},"event_age":0,"n":1}],
            "session":[{"timestamp":{{{now - 3000}}},"event_age":3000}]}}
            """.ReplaceLineEndings(""),
            package);
    }

    [Fact]
    public void A_package_holds_at_most_20_events_of_one_session_and_one_leaves_every_5_seconds()
    {
        game.Queue("a", 21);
        // The new session closes the package: the one event left of the 21 travels alone although
        // there is room for the two of b.
        Brindle.Instance.SessionId = "T";
        game.Queue("b", 2);
        for (var i = 0; i < 3; i++)
        {
            game.SendNext();
        }
        game.Frame();
        Assert.Equal([20, 1, 2], PublishedGame.Packages.Select(package => package.Length));
    }

    /// <summary>
    /// The last number counts how often the publisher hears the event. Unavailable gives 2, as it
    /// hears the failed attempt and the repeated one. NoConnection gives 1, because the first
    /// attempt never got there. A refused request or an unreadable answer is final, so the event is
    /// not sent again.
    /// </summary>
    [Theory]
    [InlineData(ServerOutcome.Success, TransmitResponseError.None, 1)]
    [InlineData(ServerOutcome.Empty, TransmitResponseError.FailedToParseResponseFromServer, 1)]
    [InlineData(ServerOutcome.NoJson, TransmitResponseError.FailedToParseResponseFromServer, 1)]
    [InlineData(ServerOutcome.Redirect, TransmitResponseError.FailedToTransmit, 1)]
    [InlineData(ServerOutcome.BadRequest, TransmitResponseError.InvalidRequest, 1)]
    [InlineData(ServerOutcome.Unavailable, TransmitResponseError.FailedToTransmit, 2)]
    [InlineData(ServerOutcome.NoConnection, TransmitResponseError.FailedToTransmit, 1)]
    public void Only_what_nobody_could_take_is_sent_again_before_later_events(
        ServerOutcome outcome, TransmitResponseError error, int timesHeard)
    {
        Publisher.Events.Outcome = outcome;
        // Until the answer nothing leaves by itself.
        Brindle.Instance.Stop();
        TransmitResponse? answer = null;
        Brindle.Instance.TransmitWithResponse("late", """{"n":1}""", found => answer = found);
        game.RunUntil(() => answer is not null);
        Assert.Equal(error, answer!.Value.Error);
        game.Queue("early");
        Publisher.Events.Outcome = ServerOutcome.Success;
        Brindle.Instance.Start();
        // Waiting for the later event is enough, since one that is sent again goes ahead of it.
        game.RunUntil(() => PublishedGame.Taken.Contains("early 1"));
        Assert.Equal(timesHeard, PublishedGame.Taken.Count(sent => sent == "late 1"));
        _ = game.Errors;
    }

    [Fact]
    public void A_slow_answer_holds_up_no_later_package()
    {
        Publisher.Events.Seconds = 12;
        game.Queue("slow");
        game.SendNext();
        game.Queue("later");
        game.SendNext();
        // An answer takes 12 seconds and packages leave every 5, so both are under way by now and
        // neither is through. Twelve more seconds are enough for the second.
        Assert.Empty(PublishedGame.Taken);
        game.Run(12);
        Assert.Equal(["slow 1", "later 1"], PublishedGame.Taken);
    }

    [Fact]
    public void Events_wait_for_a_user_who_is_not_known_yet_and_then_carry_his_id()
    {
        Brindle.Instance.UserId = Brindle.PendingUserIdTag;
        TransmitResponse? answer = null;
        Brindle.Instance.TransmitWithResponse("init", "{}", found => answer = found);
        game.Queue("client_init");
        game.Run(6);
        // The caller is told of a failure, yet the event is kept: together with the queued one it
        // makes the two that are taken once the user is known. The id is filled in on sending, so
        // both carry V.
        Assert.Equal(TransmitResponseError.FailedToTransmitPendingUserId, answer?.Error);
        Assert.Empty(PublishedGame.Packages);
        Brindle.Instance.UserId = "V";
        game.RunUntil(() => PublishedGame.Taken.Length == 2);
        Assert.Contains("\"user_id\":\"V\"", Device.Current.Calls.Named("TakeEvents")[0].ToString());
    }

    [Fact]
    public void A_game_can_say_more_of_its_player_with_each_event()
    {
        // A game may add fields but not replace the library's own: the user_id given here gives
        // way to U.
        Brindle.Instance.CustomGlobalParameters = () =>
            new Dictionary<string, object?> { ["vip"] = true, ["user_id"] = "V" };
        game.Queue("known");
        game.RunUntil(() => PublishedGame.Packages.Length == 1);
        // A hundred arrays in one another, more than the 64 levels that System.Text.Json writes by
        // default.
        var tooDeep = Enumerable.Range(0, 100).Aggregate((object)1, (inner, _) => new[] { inner });
        Brindle.Instance.CustomGlobalParameters = () => new Dictionary<string, object?> { ["deep"] = tooDeep };
        game.Queue("unknown");
        // The division happens only when the sequence is walked, so the function itself returns
        // normally and the failure comes while its result is being written.
        Brindle.Instance.CustomGlobalParameters = () =>
            new Dictionary<string, object?> { ["broken"] = new[] { 0 }.Select(zero => 1 / zero) };
        game.Queue("unknown");
        game.RunUntil(() => PublishedGame.Taken.Length == 3);
        // Both events with unusable parameters are sent without them and so fit into one package,
        // which makes two packages in all. The pattern drops the timestamp and keeps the rest of
        // the global parameters up to their closing brace.
        Assert.Equal(
            ["""{"vip":true,"user_id":"U","session_id":"S"}""", """{"user_id":"U","session_id":"S"}"""],
            Device.Current.Calls.Named("TakeEvents").Select(call => Regex.Replace(
                (string)call.Arguments[1]!, """^{"global_parameters":{"timestamp":\d+,(.*?}).*$""", "{$1")));
        Assert.Equal(2, game.Errors.Count);
    }

    [Fact]
    public void Without_a_key_to_sign_with_it_is_up_to_the_publisher_to_refuse()
    {
        Brindle.Instance.Setup(PublishedGame.Keys with { HmacKey = "" });
        TransmitResponse? answer = null;
        Brindle.Instance.TransmitWithResponse("a", "{}", found => answer = found);
        game.RunUntil(() => answer is not null);
        Assert.Equal(TransmitResponseError.InvalidRequest, answer!.Value.Error);
        // The request is sent as it is, and the publisher's reason for refusing it ends up in the
        // log.
        Assert.Contains("the checksum is wrong", Assert.Single(game.Errors).Text);
    }

    [Fact]
    public void What_is_no_JSON_object_never_reaches_a_package()
    {
        Assert.All(["", "[]", "[{\"a\":1}]", "{\"a\":"], json => Brindle.Instance.Queue("broken", json));
        var hub = EventDispatcher.GlobalInstance;
        hub.Publish("analytics_event", "text");
        // Events can also come in through the dispatcher, as an object with a name and a payload.
        // The text published before it has neither and is refused.
        hub.Publish("analytics_event", Json.ReadObject("""{"event_name":"whole","payload":{"a":1}}"""));
        game.RunUntil(() => PublishedGame.Taken.Length > 0);
        Assert.Equal(["whole 1"], PublishedGame.Taken);
        // Five inputs are refused but nine errors logged, so a change in how often a refusal is
        // reported changes this number too.
        Assert.Equal(9, game.Errors.Count);
    }

    [Theory]
    [InlineData("")]
    [InlineData("\"\\\u0001é\n")]
    public void Names_and_ids_may_hold_any_character(string text)
    {
        Brindle.Instance.SessionId = text;
        Brindle.Instance.Queue(text, "{}");
        game.RunUntil(() => PublishedGame.Packages.Length > 0);
        // Describe trims the end of each line it builds, so a line break at the end of the name is
        // lost there and not on the way to the publisher.
        Assert.Equal([text.Trim()], PublishedGame.Taken);
    }

    [Fact]
    public void The_publisher_hears_how_the_library_fares_from_a_few_devices_that_count_for_all()
    {
        // Only a sample of the calls is passed on, and 200 attempts make it practically certain
        // that some are. Each that gets through stands for the ones left out: 10 times the last
        // argument, 3, gives the 30 below. The tag of 150 characters arrives cut to 99.
        for (var i = 0; i < 200; i++)
        {
            BrindleDatadogReporter.Instance.SendCounterMetric("thing", 10, [new("how", new string('x', 150))], 3);
        }
        game.RunUntil(() => Device.Current.Calls.Named("TakeMetric").Any(call => call.ToString().Contains("thing")));
        var counted = Device.Current.Calls.Named("TakeMetric").Select(call => (string)call.Arguments[0]!);
        Assert.Contains(
            $$$"""
            {"global":{"appId":"qvbrindle","appVersion":"6.5.0","environment":"production","platform":"android",
            "extraTags":[{"tagVal":"com.example.game","tagName":"bundleId"},{"tagVal":"6","tagName":"major"},
            {"tagVal":"5","tagName":"minor"},{"tagVal":"0","tagName":"patch"}]},"events":[{"name":"qvbrindle.thing",
            "type":"counter","instances":[{"value":30,"tags":[{"tagVal":"{{{new string('x', 99)}}}",
            "tagName":"how"}]}]}]}
            """.ReplaceLineEndings(""),
            counted);
    }

    /// <summary>
    /// A lookup that ends in an exception from the phone's service counts as an error, whereas one
    /// where the call itself throws is unknown, like an id of zeros.
    /// </summary>
    [Theory]
    [InlineData(AdvertisingIdOutcome.Enabled, "success")]
    [InlineData(AdvertisingIdOutcome.ZeroId, "unknown")]
    [InlineData(AdvertisingIdOutcome.Disabled, "limited")]
    [InlineData(AdvertisingIdOutcome.Exception, "error")]
    [InlineData(AdvertisingIdOutcome.Throws, "unknown")]
    public void The_publisher_hears_how_often_the_advertising_id_is_missing(AdvertisingIdOutcome outcome, string result)
    {
        Publisher.AdvertisingId = outcome;
        // The metric is sampled as well, so one lookup might leave no trace; 200 of them leave at
        // least one with the expected result.
        var lookups = Enumerable.Range(0, 200).Select(_ => BrindleDefaults.DeviceId()).ToArray();
        game.RunUntil(() => lookups.All(lookup => lookup.IsCompleted));
        game.RunUntil(() => Device.Current.Calls.Named("TakeMetric")
            .Any(call => call.ToString().Contains($$"""{"tagVal":"{{result}}","tagName":"result"}""")));
    }
}
