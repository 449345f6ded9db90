/*
 * Checks which events and user properties the Firebase and Facebook providers pass on, trim or
 * refuse. Each test starts a ReportingGame, sends through Analytics, a Manager or the validator,
 * and then compares the calls that the simulated phone has recorded as text. Refusals leave two
 * traces, an error line of the game and a LogException call, and AssertRefused looks at both.
 */
using Ostrel;
using Ostrel.AnalyticsSystem;
using Phone;

namespace OstrelTests;

public class ProviderTests
{
    /// <summary>
    /// One letter and 39 underscores make 40 characters, which is accepted. The table adds one more
    /// underscore for 41, which is refused, so the limit is held from both sides.
    /// </summary>
    private static readonly string Forty = "a" + new string('_', 39);

    /// <summary>
    /// A null reason means that the name must pass; any other text is a fragment that the error
    /// must contain. `Ga_x` passes while `ga_x` does not, and `Session_start` passes while
    /// `session_start` does not, so the comparison with forbidden names must respect case.
    /// </summary>
    public static TheoryData<string?, string?> EventNames => new()
    {
        { "level_start", null },
        { Forty, null },
        { "Ga_x", null },
        { "Session_start", null },
        { Forty + "_", "invalid characters or it is too long." },
        { "name\n", "invalid characters" },
        { "", "invalid characters" },
        { null, "invalid characters" },
        { "_name", "invalid characters" },
        { "1st", "invalid characters" },
        { "a-b", "invalid characters" },
        { "ä", "invalid characters" },
        { "ga_x", "is not allowed. Firebase does not allow events starting with" },
        { "google_x", "is not allowed." },
        { "firebase_x", "is not allowed." },
        { "session_start", "is reserved." },
    };

    [Theory]
    [MemberData(nameof(EventNames))]
    public void A_name_that_the_studios_analytics_would_drop_is_refused_with_a_reason(string? name, string? reason)
    {
        // The analytics stay off and the validator is called directly. AssertRefused expects
        // exactly one reported exception, so a second one from elsewhere would fail the test.
        using var game = new ReportingGame(isStarted: false);
        Assert.Equal(reason is null, FirebaseDataValidator.ValidateEventName(name));
        AssertRefused(game, reason);
    }

    /// <summary>
    /// The limits are met exactly and then passed by one: a name of 24 letters with a value of 36
    /// characters goes through, a name of 25 or a value of 37 does not.
    /// </summary>
    [Theory]
    [InlineData("user_id", "x", "Proprety name `user_id` is reserved.")]
    [InlineData("ga_id", "x", "Event name `ga_id` is not allowed. Firebase does not allow user properties")]
    [InlineData("abcdefghijklmnopqrstuvwx", "123456789012345678901234567890123456", null)]
    [InlineData("abcdefghijklmnopqrstuvwxy", "x", "User property name `abcdefghijklmnopqrstuvwxy` contains")]
    [InlineData("name", "1234567890123456789012345678901234567",
        "for property name is too long. Firebase allows up to 36 characters for property values.")]
    public void So_is_what_is_wrong_with_a_property(string name, string value, string? reason)
    {
        using var game = new ReportingGame();
        var manager = new Manager(
            "me", new AnalyticsConfig(), new Configuration(RemoteConfig.Instance), new FirebaseProvider());
        manager.SetUserProperty(name, value);
        Assert.Equal(reason is null, ReportingGame.Properties.Contains($"{name}, {value}"));
        AssertRefused(game, reason);
    }

    [Fact]
    public void What_breaks_the_limits_of_one_service_reaches_the_other()
    {
        using var game = new ReportingGame();
        var (fits, tooLong) = (new string('x', 100), new string('x', 101));
        // Parameters p1 to p26, each with its own number as value. The slice `many[..25]` stops at
        // p25 and so just fits Firebase's limit.
        Parameter[] many = [.. Enumerable.Range(1, 26).Select(i => new Parameter($"p{i}", i))];
        Analytics.SendOrCacheEvent("g", "most", many[..25]);
        Analytics.SendOrCacheEvent("g", "too_many", many);
        Analytics.SendOrCacheEvent(
            "g", "texts", new("fits", fits), new("long", tooLong), new("1st", 1), new("half", 0.5));
        Analytics.SendOrCacheEvent("g", "wrong-name");
        // A repeated id and a null value part the services: Firebase gets both values of `a` and
        // no `none`, while Facebook keeps the first `a`, sends `conversion_failed` for `none` and
        // reports both cases.
        Analytics.SendOrCacheEvent("g", "twice", new("a", 1), new("a", 2), new("none", (string?)null));
        game.Frame();

        // Cutting the joined text at its last comma removes `p26: long 26`, which leaves the 25
        // parameters expected of `most`.
        var numbers = string.Join(", ", many.Select(number => $"{number.Id}: long {number.LongValue}"));
        var most = numbers[..numbers.LastIndexOf(',')];
        // `too_many` and `wrong-name` are missing as a whole, whereas `texts` loses just the
        // parameters that break a rule: the text of 101 characters and the id that starts with a
        // digit.
        Assert.Equal(
            [$"most, [{most}]", $"texts, [fits: {fits}, half: double 0.5]", "twice, [a: long 1, a: long 2]"],
            ReportingGame.Firebase);
        Assert.Equal(
            [
                $"most, none, [{most}]", $"too_many, none, [{numbers}]",
                $"texts, none, [fits: {fits}, long: {tooLong}, 1st: long 1, half: double 0.5]",
                "wrong-name, none, none", "twice, none, [a: long 1, none: conversion_failed]",
            ],
            ReportingGame.Facebook);
        var reports = Device.Current.Calls.Named("LogException")
            .Select(call => ((Exception)call.Arguments[0]!).Message);
        Assert.Contains("FacebookProvider: event twice already contains a parameter a", reports);
        Assert.Contains("FacebookProvider: Can't convert parameter none to known type", reports);
        Assert.Contains("FirebaseProvider: Event `too_many` has too many parameters (26). Firebase allows up to 25 "
            + "parameters.", game.Errors.Select(error => error.Text));
    }

    [Fact]
    public void A_service_can_be_switched_off()
    {
        using var game = new ReportingGame(isStarted: false);
        var config = new AnalyticsConfig { UseFirebaseProvider = false, InitializeFacebookProvider = false };
        // The test keeps hold of the config object because it changes it after this call. The
        // second event gets through, so the Firebase switch is read at sending time, and the first
        // one is lost rather than kept for later.
        Analytics.Initialize(RemoteConfig.Instance, FacebookManager.CreateInstance(), config);
        Analytics.SendJourneyStartEvent("1");
        config.UseFirebaseProvider = true;
        Analytics.SendJourneyStartEvent("2");
        game.Frame();
        Assert.Equal(["hv_journey_start, [journey_id: 2]"], ReportingGame.Firebase);
        Assert.Empty(ReportingGame.Facebook);
    }

    private static void AssertRefused(ReportingGame game, string? reason)
    {
        var lines = game.Errors.Where(error => error.Text.StartsWith("FirebaseProvider: ")).ToArray();
        if (reason is null)
        {
            Assert.Empty(lines);
            return;
        }
        Assert.Contains(reason, Assert.Single(lines).Text);
        // This counts exceptions in the whole call log, whichever provider reported them, so a
        // test that expects a refusal must not cause another report.
        Assert.IsType<HandledException>(Assert.Single(Device.Current.Calls.Named("LogException")).Arguments[0]);
    }
}
