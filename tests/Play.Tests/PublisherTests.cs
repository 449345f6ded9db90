/*
 * Checks that the events the game posts for its publisher arrive there, neither lost nor doubled,
 * and that they carry the right values. Three sources are read and brought into one text form by
 * Describe: the game's log for what was posted, the phone's journal for what was taken or refused
 * for good, and a data file for what still waits. The first test plays through slow, failing and
 * missing connections with a restart between, the second compares one round with a list of
 * expected events. In the first, Close must end each run, because it adds that run's events to the
 * shared list.
 */
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Mahjong;
using Ostrel;
using Phone;

namespace PlayTests;

public class PublisherTests
{
    /// <summary>
    /// Alternatives of one regular expression. A log message that matches counts as one answer to a
    /// delivery, whether it was a success or a failure, and Close compares that number with the
    /// calls made.
    /// </summary>
    private const string AnswerInLog =
        "Server response received|resulting in the error status code|unexpected status code|Unable to reach Brindle";

    /// <summary>
    /// Gathers events over both runs of a test. xUnit creates a new instance for each case, so the
    /// list starts empty.
    /// </summary>
    private readonly List<string> posted = [];

    /// <summary>Plays on while the publisher answers like this, and closes the game before all is sent.</summary>
    [Theory]
    [InlineData(ServerOutcome.Success, 0, false)]
    [InlineData(ServerOutcome.Success, 7, true)]
    [InlineData(ServerOutcome.Empty, 0, false)]
    [InlineData(ServerOutcome.NoJson, 0, true)]
    [InlineData(ServerOutcome.Redirect, 0, false)]
    [InlineData(ServerOutcome.BadRequest, 0, false)]
    [InlineData(ServerOutcome.Unavailable, 0, true)]
    [InlineData(ServerOutcome.NoConnection, 0, false)]
    public void The_publisher_hears_once_of_all_that_happens_in_a_round(
        ServerOutcome outcome, double seconds, bool closesUnderVideo)
    {
        using var game = PlayedGame.AtLevel(0);
        game.Win();
        game.WaitForAds();
        game.RunUntil(() => ServiceLocator<IStore>.Instance is { Assortments: not null });
        // Three minutes in the background, so that the return adds to the sessions that are
        // counted further down.
        Minimise(game, TimeSpan.FromMinutes(3));

        // Set only now, after start, win and pause have gone by with the default answers; the
        // purchase and what follows meet the outcome under test.
        var phone = Device.Current.Settings;
        (phone.Publisher.Events.Outcome, phone.Publisher.Events.Seconds) = (outcome, seconds);
        ServiceLocator<IStore>.Instance!.Purchase("com.tessaro.mahjong.partypack");
        game.Run(0.1);
        game.TapOnPhone("Buy");
        game.Run(8);
        // The level is opened while offline, so the events of its start cannot be delivered at
        // once and have to wait for the network.
        phone.Network.IsOnline = false;
        game.Open(game.Data.CurrentGameplayData.Levels.First().LevelInformation);
        game.Run(6);
        phone.Network.IsOnline = true;
        game.Run(4);
        if (closesUnderVideo)
        {
            // Shows the video directly, without an offer, and closes the game one second into it,
            // while the advertisement covers the game.
            Ads.Instance.Rewarded!.Show(default);
            game.RunUntil(() => Device.Current.Screen.Top is FullScreenAd);
            game.Run(1);
        }
        Close(game);
        game.Restart();
        game.WaitForLevel();
        // The second run goes on until the journal holds three different sessions and the
        // purchase, so what the first run left unsent has had its chance to arrive.
        game.RunUntil(() => ReadHeard(game).Select(sent => sent.Session).Distinct().Count() == 3
            && ReadHeard(game).Any(sent => sent.Event.StartsWith("in_app_purchase")));
        Close(game);

        var heard = ReadHeard(game).ToArray();
        // Both sides are sorted and keep their duplicates. An event posted once but heard twice
        // fails here just as a lost one does; one that is still saved counts as not lost.
        Assert.Equal(posted.Order(), heard.Select(sent => sent.Event).Concat(ReadSaved(game)).Order());
    }

    [Fact]
    public void The_publisher_hears_what_was_played_and_what_it_has_earned()
    {
        using var game = PlayedGame.AtLevel(1);
        game.WaitForAds();
        game.Events.OnPauseGame(game.Events);
        game.Run(0.5);
        game.Tap(PlayedGame.Find<PausePanel>().replayLevelButton);
        game.Run(0.5);
        game.Tap(PlayedGame.Find<RestartPanel>().restartButton);
        game.Run(1);
        game.WaitForLevel();

        var hud = PlayedGame.Find<BottomHud>();
        game.Tap(hud.extraSlotButton.button);
        game.Run(0.5);
        game.Tap(PlayedGame.Find<PowerUpsPanel>().showAdButton);
        game.WatchVideo();
        // Each counter gets a number of its own, 1 extra slot, 2 hints, 3 undos, 4 shuffles and 5
        // revives, so that two swapped fields would show in the match event.
        Use(hud.hintButton, 2);
        Use(hud.undoButton, 3);
        Use(hud.shuffleButton, 4);
        for (var i = 0; i < 5; i++)
        {
            // Nobody loses a level with so few faces.
            game.Data.UpdateReviveUseCountOnCurrentLevel();
        }
        var results = game.Win();
        game.RunUntil(() => results.continueButton.Interactable);

        var (stars, score) = (results.stars.Count(star => star.IsActive), results.scoreNumberText.Text);
        // Takes the last two characters of the time text, which is the whole duration only while
        // the round lasts less than a minute.
        var seconds = int.Parse(results.timeNumberText.Text[^2..]);
        // Sorted ordinally, as the result below is: "match {" comes before "match_start" because a
        // space sorts before an underscore. The micros_value is a thousand times the value
        // reported for the same advertisement, as in 0.4 and 400 or 15 and 15000. Level indices
        // count from one, so the game started at level 1 reports 2.
        string[] expected =
        [
            """ad_revenue {"ad_type":"Banner","local_currency":"USD","micros_value":"400","network":"N"}""",
            """ad_revenue {"ad_type":"MediumRect","local_currency":"USD","micros_value":"1200","network":"N"}""",
            """ad_revenue {"ad_type":"RewardedVideo","local_currency":"USD","micros_value":"15000","network":"N"}""",
            """client_init_extended {"ab_test":"default","ab_test_group":"0"}""",
            """init {"platform":"android"}""",
            """interstitial {"network":"N","type":"banner","value":0.4}""",
            """interstitial {"network":"N","type":"native","value":1.2}""",
            $$"""
            match {"duration":{{seconds}},"extra_space_use_count":1,"game_mode":"classic","game_type":"0",
            "hint_use_count":2,"level_index":2,"real_level_index":2,"revive_use_count":5,"score":{{score}},
            "shuffle_use_count":4,"stars_collected":{{stars}},"theme":"Classic Tiles","undo_use_count":3}
            """.ReplaceLineEndings(""),
            DescribeStart(1, "normal"), DescribeStart(2, "normal"), DescribeStart(2, "restart"),
            """rewarded_video {"network":"N","placement_name":"default","value":15}""",
            """session {"session_length":0}""",
            """ua_tracker {"campaign":"default","network":"Organic"}""",
        ];
        // Waits until as many events were heard as posted; otherwise the last ones could still be
        // on their way.
        game.RunUntil(() => ReadHeard(game).Count() == ReadPosted(game).Count());
        // The adapter's class name is shortened to N, and repeated events collapse into one, so
        // this compares which events occur and not how often.
        Assert.Equal(expected, ReadHeard(game)
            .Select(sent => sent.Event.Replace("com.simulated.ads.SimulatedAdapter", "N"))
            .Where(sent => !sent.StartsWith("client_init {")).Distinct().Order(StringComparer.Ordinal));

        static string DescribeStart(int level, string type) => $$"""
            match_start {"game_mode":"classic","game_type":"0","level_index":{{level}},"real_level_index":{{level}},
            "start_type":"{{type}}","theme":"Classic Tiles"}
            """.ReplaceLineEndings("");

        void Use(BottomHudButton powerUp, int times)
        {
            for (var i = 0; i < times; i++)
            {
                // An undo needs a move to take back, so a free tile is played first and given a
                // second to settle.
                if (powerUp == hud.undoButton)
                {
                    game.Tap(game.FreeTiles.First());
                    game.Run(1);
                }
                game.Tap(powerUp.button);
                game.Run(0.5);
                game.RunUntil(() => game.TakesTaps);
            }
        }
    }

    private static void Minimise(PlayedGame game, TimeSpan time)
    {
        // The clock moves between pause and resume, so the game finds the whole gap on its return
        // and does not live through it.
        game.Game.SetFocus(false);
        game.Game.SetPaused(true);
        game.Calendar.Now += time;
        game.Game.SetPaused(false);
        game.Game.SetFocus(true);
    }

    /// <summary>Notes what the game has posted until its end. That comes once the game has read every answer: what it does
    /// not know to have arrived, it sends again.</summary>
    private void Close(PlayedGame game)
    {
        // With a delivery still unanswered, the game would keep its events and send them again,
        // and the comparison would find them twice.
        game.RunUntil(() => game.Messages.Count(message => Regex.IsMatch(message.Text, AnswerInLog))
            == Device.Current.Calls.Named("TakeEvents").Count);
        _ = game.Errors;
        game.Close();
        // Read after closing, so that events posted during the shutdown are included.
        posted.AddRange(ReadPosted(game));
    }

    /// <summary>
    /// Depends on the wording of the log message: the first group is the event's name, the second
    /// its JSON.
    /// </summary>
    private static IEnumerable<string> ReadPosted(PlayedGame game) => game.Messages
        .Select(message => Regex.Match(message.Text, @"Posting event (\w+) (.*) to the queue"))
        .Where(found => found.Success)
        .Select(found => Describe(found.Groups[1].Value, JsonNode.Parse(found.Groups[2].Value)!));

    /// <summary>What the publisher has taken, or refused for good.</summary>
    private static IEnumerable<(string Session, string Event)> ReadHeard(PlayedGame game) =>
        from journal in new[] { Path.Combine(game.DataFolder, "phone", "journal.txt") }
        where File.Exists(journal)
        from line in File.ReadLines(journal)
        let call = Regex.Match(line, @"TakeEvents\(""staging"", ""(.*)""\)(  -- refused: (Redirect|BadRequest))?$")
        where call.Success
        let package = JsonNode.Parse(call.Groups[1].Value)!
        from sent in package["events"]!.AsObject()
        from values in sent.Value!.AsArray()
        select ((string)package["global_parameters"]!["session_id"]!, Describe(sent.Key, values!));

    /// <summary>What waits for the next launch.</summary>
    private static IEnumerable<string> ReadSaved(PlayedGame game) =>
        JsonNode.Parse(File.ReadAllText(Path.Combine(game.DataFolder, "Brindle.data")))!.AsArray()
            .Select(sent => Describe((string)sent!["type"]!, JsonNode.Parse((string)sent["json"]!)!));

    /// <summary>
    /// Removes the two values that depend on when an event is written, so that the same event reads
    /// alike in log, journal and file. The node is changed in place, and the order of properties is
    /// kept, so equal events must list them in the same order.
    /// </summary>
    private static string Describe(string name, JsonNode values)
    {
        values.AsObject().Remove("timestamp");
        values.AsObject().Remove("event_age");
        return $"{name} {values.ToJsonString()}";
    }
}
