/*
 * Plays the troubles of a simulated Android phone against AndroidRemoteDataProvider: sign-ins,
 * readings, savings and clearings that fail, hang or collide. A test makes a Cloud, which holds
 * the game, the provider and the phone's settings, turns those settings to the trouble it wants
 * and lets game time pass. Answers come by callback while the game runs, so it has to run before
 * anything is checked. The tests beyond signing in call SignIn first. The phone's record of calls
 * and the game's clock then show how often and how late something was tried.
 */
using System.Text.Json;
using Ostrel.CloudSave;
using Phone;

namespace OstrelTests.CloudSave;

public class AndroidRemoteDataProviderTests
{
    /// <summary>
    /// A failed attempt costs about a second, the last one too: two failures and a success take 2
    /// seconds, three failures take 3.
    /// </summary>
    [Theory]
    [InlineData(0, true, 1, 0)]
    [InlineData(2, true, 3, 2)]
    [InlineData(9, false, 3, 3)]
    public void Signing_in_is_tried_three_times(int failures, bool isSignedIn, int attempts, double seconds)
    {
        using var cloud = new Cloud();
        cloud.Service.SignIn.Failures = failures;
        bool? answer = null;
        cloud.Provider.Initialize(isInitialized => answer = isInitialized);
        cloud.Game.RunUntil(() => answer is not null);
        Assert.Equal((isSignedIn, isSignedIn), (answer!.Value, cloud.Provider.IsInitialized));
        Assert.Equal(attempts, Cloud.CountOf("Authenticate"));
        Assert.Equal(seconds, cloud.Now, tolerance: 0.3);
    }

    [Fact]
    public void A_game_that_has_opened_stays_open_while_reading_is_tried_again()
    {
        using var cloud = new Cloud().SignIn();
        // Two refusals and the reading that succeeds make three reads over one opening, with
        // pauses of 6 seconds in total. An empty cloud still counts as readable.
        cloud.Service.Read.Failures = 2;
        var start = cloud.Now;
        var read = cloud.Read();
        Assert.Equal((0, false), (read.Count, read.IsUnreadable));
        Assert.Equal((1, 3), (Cloud.CountOf("Open"), Cloud.CountOf("Read")));
        Assert.Equal(6, cloud.Now - start, tolerance: 0.3);
    }

    [Fact]
    public void Savings_wait_for_each_other_and_the_newest_comes_last()
    {
        using var cloud = new Cloud().SignIn();
        var dictionary = new CloudDataDictionary { LastModified = DateTime.UnixEpoch.ToBinary() };
        cloud.Service.Commit.Outcome = SavedGamesOutcome.Throws;
        cloud.Provider.SaveData(dictionary);
        cloud.Game.Run(1);
        Assert.Contains("Save data error", Assert.Single(cloud.Game.Errors).Text);

        // The first of three is refused, after the one that failed, and tries again ten seconds later.
        (cloud.Service.Commit.Outcome, cloud.Service.Commit.Failures) = (SavedGamesOutcome.Success, 2);
        // The same dictionary goes in three times with a new number, so the provider has to take
        // its contents at the call and not when the saving's turn comes.
        for (var i = 1; i <= 3; i++)
        {
            dictionary["number"] = i;
            cloud.Provider.SaveData(dictionary);
        }
        // What becomes of it later was not to be saved.
        dictionary.Clear();
        cloud.Game.Run(9);
        // The refused saving holds up the two behind it: with the commit that threw, that makes 2
        // after nine seconds. By twelve the repeat and the other two have followed, which makes 5.
        Assert.Equal(2, Cloud.CountOf("Commit"));
        cloud.Game.Run(3);
        Assert.Equal(5, Cloud.CountOf("Commit"));
        Assert.Equal(3, cloud.Read()["number"]);
        // ToBinary adds the UTC flag to the ticks: 621355968000000000 + 4611686018427387904 =
        // 5233041986427387904.
        Assert.Equal("5233041986427387904", cloud.Description);
    }

    [Fact]
    public void A_saving_that_is_never_answered_lets_the_next_one_pass()
    {
        using var cloud = new Cloud().SignIn();
        cloud.Service.Commit.Outcome = SavedGamesOutcome.Never;
        cloud.Provider.SaveData(new CloudDataDictionary { ["number"] = 1 });
        cloud.Game.Run(1);
        cloud.Service.Commit.Outcome = SavedGamesOutcome.Success;
        cloud.Provider.SaveData(new CloudDataDictionary { ["number"] = 2 });
        // The second saving waits behind the silent one, which must be given up within these
        // thirty seconds.
        cloud.Game.Run(30);
        Assert.Equal(2, cloud.Read()["number"]);
        Assert.IsType<TimeoutException>(Assert.Single(cloud.Game.Errors).Exception);
    }

    [Fact]
    public void Of_two_versions_that_were_saved_at_once_the_unmerged_one_stays()
    {
        using var cloud = new Cloud().SignIn();
        cloud.Service.IsInConflict = true;
        foreach (var number in new[] { 1, 2 })
        {
            cloud.Provider.SaveData(new CloudDataDictionary { ["number"] = number });
            cloud.Game.Run(1);
            // After the first there is no other version yet.
            Assert.Equal(1, cloud.Read()["number"]);
        }
        cloud.Service.IsInConflict = false;
        Assert.Equal(1, cloud.Read()["number"]);

        // Failures is reckoned from the first call of its kind, so one more than the openings so
        // far makes just the next one fail. Clearing has to try again within four seconds.
        cloud.Service.Open.Failures = 1 + Cloud.CountOf("Open");
        cloud.Provider.ClearData();
        cloud.Game.Run(4);
        Assert.Empty(cloud.Read());
    }

    [Fact]
    public void A_failure_of_whoever_takes_the_answer_brings_no_second_one()
    {
        using var cloud = new Cloud().SignIn();
        var answers = 0;
        cloud.Provider.GetData(_ =>
        {
            answers++;
            throw new InvalidOperationException("Failing on purpose");
        });
        // This leaves time for a repeat to show: an exception out of the callback must not pass
        // for a failed reading.
        cloud.Game.Run(20);
        Assert.Equal(1, answers);
        Assert.Single(cloud.Game.Errors);
    }

    private sealed class Cloud : IDisposable
    {
        /// <summary>
        /// Initializers run in the order written, so the game exists before Device.Current is asked
        /// for its settings.
        /// </summary>
        public TestGame Game { get; } = new();
        public AndroidRemoteDataProvider Provider { get; } = new();
        public SavedGamesSettings Service { get; } = Device.Current.Settings.SavedGames;
        public double Now => Game.Game.Time.RealNow;

        /// <summary>What the account tells of the saved game.</summary>
        public string? Description
        {
            get
            {
                using var account = JsonDocument.Parse(
                    File.ReadAllText(Path.Combine(Game.DataFolder, "phone", "saved-games.json")));
                return account.RootElement.GetProperty("Games").GetProperty("saved_games_data")
                    .GetProperty("Description").GetString();
            }
        }

        public static int CountOf(string call) => Device.Current.Calls.Named(call).Count;

        public Cloud SignIn()
        {
            Provider.Initialize(null);
            Game.RunUntil(() => Provider.IsInitialized);
            return this;
        }

        public CloudDataDictionary Read()
        {
            CloudDataDictionary? read = null;
            Provider.GetData(dictionary => read = dictionary);
            Game.RunUntil(() => read is not null);
            return read!;
        }

        public void Dispose() => Game.Dispose();
    }
}
