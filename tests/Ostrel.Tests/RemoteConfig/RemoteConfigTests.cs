/*
 * Puts the remote configuration through its states: defaults, fetches that succeed or fail, cached
 * values, followers and malformed records. A test writes the server's answers into
 * Server.RemoteValues; they come into force through BringOnlineAsync, with its events and cache
 * time, or at once through TakeServerValues. With the short Hooks list a test that needs the
 * start-up calls InitializeAsync itself, while OstrelStart.Hooks brings the configuration to
 * IsReady as the game runs. Asynchronous work needs frames, so Run or RunUntil comes before the
 * checks.
 */
using System.Text.Json;
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public sealed class RemoteConfigTests
{
    private const string Key = "BreadcrumbsConfig";

    /// <summary>
    /// Readies threads, defaults and log but does not start the configuration, which stays at Idle
    /// until a test does so. RecordMainThread has to stay first: one test takes Hooks[0] alone in
    /// order to run without defaults.
    /// </summary>
    private static readonly StartHook[] Hooks =
    [
        new(StartPhase.CodeLoaded, ThreadManager.RecordMainThread),
        new(StartPhase.CodeLoaded, RemoteConfigDefaults.Preload),
        new(StartPhase.CodeLoaded, () => Ostrel.Debug.Initialize(() => TestDevice.Instance)),
        new(StartPhase.AfterFirstScene, ThreadManager.CreateComponent),
    ];

    private static IRemoteConfig Config => RemoteConfig.Instance;

    private static RemoteConfigSettings Server => Device.Current.Settings.RemoteConfig;

    /// <summary>
    /// Silence from the server ends as FetchingError, just like a failed fetch or a phone that is
    /// offline. Only the two cases that reach Fetched may replace "old".
    /// </summary>
    [Theory]
    [InlineData(RemoteConfigOutcome.Success, true, Status.Fetched, "new")]
    [InlineData(RemoteConfigOutcome.Slow, true, Status.Fetched, "new")]
    [InlineData(RemoteConfigOutcome.Silent, true, Status.FetchingError, "old")]
    [InlineData(RemoteConfigOutcome.FetchError, true, Status.FetchingError, "old")]
    [InlineData(RemoteConfigOutcome.ActivationError, true, Status.ActivationError, "old")]
    [InlineData(RemoteConfigOutcome.Success, false, Status.FetchingError, "old")]
    public void Every_attempt_to_fetch_is_told_once_and_a_failed_one_leaves_the_values_in_force(
        RemoteConfigOutcome outcome, bool isOnline, Status expected, string value)
    {
        using var game = new TestGame(hooks: Hooks);
        Assert.Equal((Status.Idle, false), (Config.Status, Config.IsReady));
        Config.InitializeAsync();
        game.RunUntil(() => Config.IsReady);
        Fetch("old");
        // The restart shows that fetched values are stored: "old" is there before the new run has
        // fetched anything.
        game.Restart();
        Assert.Equal("old", Config.GetString(Key));

        Server.Fetch = outcome;
        Device.Current.Settings.Network.IsOnline = isOnline;
        Fetch("new");
        // Leaves time for a late answer, which must not change the status or the values once the
        // attempt has been reported.
        game.Run(1);
        Assert.Equal((expected, true, value), (Config.Status, Config.IsReady, Config.GetString(Key)));
        Assert.Equal(value == "old", game.Errors.Count > 0);

        void Fetch(string text)
        {
            Server.RemoteValues[Key] = text;
            List<bool> told = [];
            Config.OnConfigFetched += () => told.Add(ThreadManager.IsMainThread);
            // The fetch begins on a pool thread, so a list with a single true proves that the
            // event came once and on the main thread.
            Task.Run(Config.BringOnlineAsync);
            game.RunUntil(() => told.Count > 0);
            Assert.Equal([true], told);
        }
    }

    /// <summary>
    /// Without debug, "first" stays at 8 hours less a second although "second" is waiting on the
    /// server; at 8 hours exactly the server is asked again. With debug the age does not matter,
    /// and the second fetch works even though the clock was set back by a second.
    /// </summary>
    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 8)]
    public void Values_are_fetched_anew_after_eight_hours_and_on_a_debug_device_always(bool isDebug, int hours)
    {
        using var game = new TestGame(
            hooks: Hooks, change: setup => setup with { App = setup.App with { IsDebug = isDebug } });
        Assert.Equal("first", Fetch("first"));
        game.Calendar.Now = game.Calendar.Now.AddHours(hours).AddSeconds(-1);
        Assert.Equal(isDebug ? "second" : "first", Fetch("second"));
        game.Calendar.Now = game.Calendar.Now.AddSeconds(1);
        Assert.Equal("third", Fetch("third"));

        string Fetch(string text)
        {
            Server.RemoteValues[Key] = text;
            var fetching = Config.BringOnlineAsync();
            game.RunUntil(() => fetching.IsCompleted);
            return Config.GetString(Key);
        }
    }

    [Fact]
    public async Task Whoever_comes_early_waits_for_the_defaults_and_gets_a_record_even_if_there_are_none()
    {
        // Only the main thread is recorded, so no defaults are loaded. The waiting readers must
        // still be released by InitializeAsync, with null and an empty text.
        using var game = new TestGame(hooks: [Hooks[0]]);
        var reading = Config.DeserializeAsync<Record>("none", "TAG");
        var text = Config.GetStringAsync("none");
        game.Run(1);
        Assert.False(reading.IsCompleted || text.IsCompleted);

        _ = Config.InitializeAsync();
        game.Run(0.2);
        Assert.True(reading.IsCompleted && text.IsCompleted);
        Assert.Equal((Status.DefaultsSet, null, ""), (Config.Status, await reading, await text));
        Assert.Contains(game.Errors, error => error.Text.Contains("The remote configuration has no defaults"));
    }

    [Fact]
    public void Followers_hear_of_the_defaults_and_of_each_fetch_until_they_are_gone_whoever_else_fails()
    {
        using var game = new TestGame(hooks: Hooks);
        List<string> heard = [];
        var owner = new SceneObject("owner").Add<Follower>();
        // Fail is registered ahead of the others in both ways, so an exception that ended the
        // round would leave them unheard.
        Config.OnConfigFetched += Fail;
        Config.Follow(Fail);
        Config.Follow<Record>(
            "numbers", "TAG", record => heard.Add($"{record.Number}"), onMissing: () => heard.Add("missing"));
        Config.Follow<Record>("numbers", "TAG", owner.Apply);
        Config.AfterFirstFetch(() => heard.Add("fetched"));
        game.Run(0.5);
        Assert.Empty(heard);

        Config.InitializeAsync();
        game.Run(0.5);
        AssertHeard("missing");
        Fetch("""{ "Number": 1 }""");
        AssertHeard("1", "fetched");
        Config.AfterFirstFetch(() => heard.Add("fetched before"));
        Fetch("[]");
        // AfterFirstFetch does not wait for another fetch if there has been one, and the earlier
        // "fetched" is not repeated. A list is no record, hence "missing".
        AssertHeard("fetched before", "missing");
        owner.Object.Destroy();
        Fetch("""{ "Number": 2 }""");
        AssertHeard("2");
        Assert.Equal([1], owner.Numbers);
        // OnConfigFetched ran three times, once per fetch, and Follow four times, as it also hears
        // of the defaults.
        Assert.Equal(3 + 4, game.Errors.Count(error => error.Exception is InvalidOperationException { Message: "first" }));

        void Fail() => throw new InvalidOperationException("first");

        void Fetch(string text)
        {
            Server.RemoteValues["numbers"] = text;
            // Moves the clock on by the cache time, or the next fetch would keep the values
            // already in force.
            game.Calendar.Now += RemoteConfig.ProductionConfigCache;
            Config.BringOnlineAsync();
            game.Run(1);
        }

        void AssertHeard(params string[] expected)
        {
            Assert.Equal(expected, heard);
            heard.Clear();
        }
    }

    [Fact]
    public void A_lambda_that_could_outlive_its_component_is_refused()
    {
        using var game = new TestGame(hooks: Hooks);
        Config.InitializeAsync();
        Server.RemoteValues["numbers"] = """{ "Number": 2 }""";
        RemoteConfigService.Instance.TakeServerValues();
        var owner = new SceneObject("owner").Add<Follower>();
        // The lambda captures the component through Numbers, so without an owner nothing would
        // tell when to stop calling it.
        Assert.Throws<ArgumentException>(() => owner.FollowWithLocals(null));
        owner.FollowWithLocals(owner);
        game.Run(0.5);
        // With Number 2 the first lambda adds 2 * 1 and notes 2; the second adds 2 * 2 to the same
        // sum and notes 6. Followers are thus called in the order in which they were added.
        Assert.Equal([2, 6], owner.Numbers);
    }

    [Fact]
    public void A_value_that_ships_empty_is_passed_over_in_silence_but_not_a_key_that_there_is_not()
    {
        using var game = new TestGame(hooks: OstrelStart.Hooks);
        game.RunUntil(() => Config.IsReady);
        List<string> missing = [];
        foreach (var key in (string[])["Mahjong_Journey_Unlock", "Mahjong_Journey_Unlocked"])
        {
            Config.Follow<Record>(key, "TAG", _ => missing.Clear(), onMissing: () => missing.Add(key));
        }
        Assert.Equal(["Mahjong_Journey_Unlock", "Mahjong_Journey_Unlocked"], missing);
        // Both keys lead to onMissing, but only the one absent from the shipped defaults is
        // logged. An empty shipped value is no mistake.
        Assert.Contains("`Mahjong_Journey_Unlocked`", Assert.Single(game.Messages, line => line.Text.StartsWith("[TAG]")).Text);
    }

    /// <summary>
    /// An empty text counts as no value, whereas the word null is a value that fails to become a
    /// record. A warning of null in the last case means that nothing may be logged.
    /// </summary>
    [Theory]
    [InlineData("", "[TAG] Key `key` not found or contents empty.")]
    [InlineData("null", "[TAG] Error deserializing RC value for key: ")]
    [InlineData("{\"Number\":", "[TAG] Error deserializing RC value for key: ")]
    [InlineData("[]", "[TAG] Error deserializing RC value for key: ")]
    [InlineData("{\"Number\":7}", null)]
    public void A_record_is_read_or_else_one_line_tells_who_wanted_what(string json, string? warning)
    {
        using var game = new TestGame(hooks: OstrelStart.Hooks);
        game.Run(0.5);
        Server.RemoteValues["key"] = json;
        RemoteConfigService.Instance.TakeServerValues();

        Assert.Equal(warning is null ? 7 : null, Config.Deserialize<Record>("key", "TAG")?.Number);
        game.Run(0.1);
        var warnings = game.Messages.Where(message => message.Level == LogLevel.Warning).ToArray();
        Assert.Equal(warning is null ? 0 : 1, warnings.Length);
        Assert.All(warnings, line => Assert.StartsWith(warning!, line.Text));
        Assert.Equal(
            warnings.Select(line => line.Text),
            Device.Current.Calls.Named("Log").Select(call => call.Arguments[0]));
        _ = game.Errors;
    }

    [Fact]
    public void A_member_that_makes_no_sense_costs_nothing_but_itself()
    {
        using var game = new TestGame(hooks: OstrelStart.Hooks);
        game.RunUntil(() => Config.IsReady);
        // The members to be rejected are a text for a number, a probability of 50, a text and a 2
        // among the named probabilities, and a timer of 0.001. A probability of 1 is still valid.
        Server.RemoteValues["AdsConfig"] = """
            {
              "MinSecondsBetweenInterstitials": "20", "CloseMenuInterstitialProbability": 0.5,
              "BackToMainMenuInterstitialProbability": 50, "InterstitialProbabilities": { "shop": "often", "map": 1, "end": 2 },
              "Timers": { "FooterRefresh": 0.001, "MrecRefresh": 30 }
            }
            """;
        RemoteConfigService.Instance.TakeServerValues();

        var read = Config.Deserialize<AdsRemoteConfigData>("AdsConfig", "TAG")!;
        var shipped = RemoteConfigDefaults.Instance!.Read<AdsRemoteConfigData>("AdsConfig")!;
        // Rejected members keep the shipped value, while the 0.5 next to them is taken over.
        Assert.Equal(
            (shipped.MinSecondsBetweenInterstitials, 0.5f, shipped.BackToMainMenuInterstitialProbability),
            (read.MinSecondsBetweenInterstitials, read.CloseMenuInterstitialProbability,
                read.BackToMainMenuInterstitialProbability));
        Assert.Equal(["map"], read.InterstitialProbabilities.Keys);
        Assert.Equal((0, 30), (read.Timers.FooterRefresh, read.Timers.MrecRefresh));
        var warning = Assert.Single(game.Messages, message => message.Text.StartsWith("[TAG] Error")).Text;
        Assert.All(
            ["MinSecondsBetweenInterstitials: ", "BackToMainMenuInterstitialProbability: ",
                "InterstitialProbabilities.shop: ", "Timers.FooterRefresh: "],
            part => Assert.Contains(part, warning));
    }

    [Fact]
    public void Members_that_are_missing_or_misspelt_are_named_and_the_record_is_used_all_the_same()
    {
        using var game = new TestGame(hooks: OstrelStart.Hooks);
        game.RunUntil(() => Config.IsReady);
        // The misspelt ShouldInitialise is named as unread, and ShouldInitialize as lacking,
        // because the shipped record sets that one to something else. In the second record the
        // path to the unread member counts list positions, as in Products.0.
        Server.RemoteValues["InAppUpdatesConfig"] = """{ "DaysToShow": [1], "Timers": { "A": 1 }, "ShouldInitialise": true }""";
        Server.RemoteValues["StoreConfig"] = """
            { "Assortments": [{ "AssortmentId": "a", "Products": [{ "ProductId": "p", "Itmes": [] }] }], "PriceLists": [] }
            """;
        RemoteConfigService.Instance.TakeServerValues();

        Assert.Equal([1], Config.Deserialize<InAppUpdateConfigData>("InAppUpdatesConfig", "TAG")!.DaysToShow!);
        Assert.Equal("p", Config.Deserialize<StoreModule.Config>("StoreConfig", "TAG")!.Assortments[0].Products[0].ProductId);
        Assert.Equal(
            [
                "[TAG] The remote value InAppUpdatesConfig is used, but it lacks ShouldInitialize, which the shipped one sets "
                    + "to something else, and nothing reads its Timers, ShouldInitialise",
                "[TAG] The remote value StoreConfig is used, but nothing reads its Assortments.0.Products.0.Itmes",
            ],
            game.Messages.Where(line => line.Text.StartsWith("[TAG]")).Select(line => line.Text));
    }

    /// <summary>Nobody reads the log before every start.</summary>
    [Theory]
    [InlineData("""{ "AppRatingDaysInterval": "a week" }""", "AppRatingDaysInterval: a text is no Int32")]
    [InlineData("""{ "AppRatingDaysInterval": 7, "AppRatingDayInterval": 5 }""", "nothing reads its AppRatingDayInterval")]
    [InlineData("[7]", "a list is no AppRatingConfigData")]
    public void A_slip_in_a_record_that_ships_is_an_error_even_while_the_log_is_off(string json, string fault)
    {
        using var game = new TestGame(hooks: OstrelStart.Hooks);
        // Replaces the shipped text before the game gets to IsReady, so the record is judged as
        // one of the defaults and not as a server value.
        RemoteConfigDefaults.Instance!.Defaults["AppRatingConfig"] = json;
        List<string> dropped = [];
        game.Game.Log.ErrorDropped += error => dropped.Add(error.Text);
        game.Game.Log.IsOn = false;
        game.RunUntil(() => Config.IsReady);

        Config.Deserialize<AppRatingConfigData>("AppRatingConfig", "TAG");
        Assert.Contains(fault, Assert.Single(dropped, line => line.StartsWith("[TAG]")));
    }

    [Fact]
    public void Values_of_other_kinds_are_read_as_they_stand()
    {
        using var game = new TestGame(hooks: Hooks);
        Server.RemoteValues["number"] = "2.5";
        Server.RemoteValues["count"] = "12";
        Server.RemoteValues["switch"] = "true";
        RemoteConfigService.Instance.TakeServerValues();
        Assert.Equal((2.5, 12, true), (
            Config.GetDouble("number"), Config.GetLong("count"), Config.GetBoolean("switch")));
        // "2.5" is no whole number, so GetLong gives 0 and does not round. Unknown keys give 0 and
        // false.
        Assert.Equal((0, 0, false), (Config.GetDouble("none"), Config.GetLong("number"), Config.GetBoolean("none")));
        Assert.Equal("12"u8, Config.GetByteArray("count").ToArray());
        Assert.Equal((RemoteValueSource.Remote, RemoteValueSource.Static), (Config["count"].Source, Config["none"].Source));
    }

    [Fact]
    public void Defaults_that_do_not_pair_up_are_left_aside()
    {
        using var game = new TestGame();
        const string file = "RemoteConfigDefaults.json";
        File.WriteAllText(
            Path.Combine(game.DataFolder, file), """{ "_keys": ["a", "b", "c"], "_values": [{ "x": 1 }, "text"] }""");
        // Three keys and two values cannot be matched, so none is used, not even the first two.
        Assert.Empty(new AssetStore(game.DataFolder).Get<RemoteConfigDefaults>().Defaults);
        Assert.Equal(
            "Discrepancy between keys and values. Keys count:3, values count:2. Defaults isn't deserialized!",
            Assert.Single(game.Errors).Text);

        File.WriteAllText(
            Path.Combine(game.DataFolder, file), """{ "_keys": ["a", "b", "b"], "_values": [{ "x": 1 }, 5, "text"] }""");
        var read = new AssetStore(game.DataFolder).Get<RemoteConfigDefaults>();
        // Of two entries for b the last one wins, so 5 gives way to "text". Texts are stored
        // without quotes, objects as compact JSON, and writing back yields the two remaining
        // pairs.
        Assert.Equal(new() { ["a"] = """{"x":1}""", ["b"] = "text" }, read.Defaults);
        read.OnBeforeSerialize();
        Assert.Equal((2, 2), (read._keys.Count, read._values.Count));
    }

    [Fact]
    public void A_document_of_defaults_keeps_each_value_as_its_json()
    {
        var read = JsonSerializer.Deserialize<RemoteConfigDefaultsJson>("""{ "A": { "x": 1 }, "B": "text", "C": 5 }""")!;
        // Here a text keeps its quotes, unlike in RemoteConfigDefaults. The type takes only an
        // object as its document and refuses to be written.
        Assert.Equal(new Dictionary<string, object> { ["A"] = """{"x":1}""", ["B"] = "\"text\"", ["C"] = "5" },
            read.AsDictionaryStringObject);
        Assert.Equal("Expected Dictionary in [1]", Assert.Throws<JsonException>(
            () => JsonSerializer.Deserialize<RemoteConfigDefaultsJson>("[1]")).Message);
        Assert.Equal("Cannot serialize RemoteConfigDefaultsJSON", Assert.Throws<JsonException>(
            () => JsonSerializer.Serialize(read)).Message);
    }

    private sealed class Follower : Component
    {
        public List<int> Numbers { get; } = [];

        public void Apply(Record record) => Numbers.Add(record.Number);

        public void FollowWithLocals(Component? owner)
        {
            // Both lambdas share sum, while each has a factor of its own.
            var sum = 0;
            foreach (var factor in (int[])[1, 2])
            {
                Config.Follow<Record>(
                    "numbers", "TAG", record => Numbers.Add(sum += record.Number * factor), owner: owner);
            }
        }
    }

    private sealed class Record
    {
        /// <summary>
        /// This is a field, not a property, so whatever reads the record has to take public fields
        /// as well.
        /// </summary>
        public int Number = 0;
    }
}
