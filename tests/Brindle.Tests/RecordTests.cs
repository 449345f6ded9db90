/*
 * Fills typed event records and checks what they write, what they complain about and what arrives
 * at the simulated publisher. A record complains in the log but is still queued, so the tests
 * compare the messages with the events taken. Each test gets its own instance and with it a fresh
 * game whose service is already started. Sending needs simulated time, so a test has to run the
 * game before it looks at what was taken.
 */
using Engine;
using Pellar;
using Pellar.BrindleEvents;
using Pellar.BrindleEvents.General;

namespace BrindleTests;

public sealed class RecordTests : IDisposable
{
    private readonly PublishedGame game = new PublishedGame().StartService();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Messages above or below the Info level count, without the library's prefix and in the order
    /// in which they were logged.
    /// </summary>
    private string[] Complaints => game.Messages.Where(message => message.Level != LogLevel.Info)
        .Select(message => message.Text.Replace("[Brindle]: ", "")).ToArray();

    [Fact]
    public void A_record_holds_what_was_set_by_the_publishers_names()
    {
        // The members come out in the order of their written names, not of their assignment:
        // UserEngagementTimeMs is set first and stands last.
        Assert.Equal(
            """
            "ad_type":"Banner","local_currency":"USD","mediation":"Max","micros_value":2500,"user_engagement_time_ms":5
            """,
            new AdRevenue
            {
                UserEngagementTimeMs = 5,
                AdType = "Banner",
                LocalCurrency = "USD",
                Mediation = "Max",
                MicrosValue = 2500,
                Network = "",
            }.Serialize());
        Assert.Equal("", new Interstitial().Serialize());
        Assert.Empty(Complaints);
    }

    [Fact]
    public void What_does_not_fit_is_logged_and_the_rest_is_sent_all_the_same()
    {
        new Match { GameMode = "classic", Score = 10, UserEngagementTimeMs = 5 }.Queue();
        new ClientInitExtended { AbTest = "a", AbTestGroup = null }.Queue();
        var twice = new ClientInitExtended { AbTest = "a", AbTestGroup = "" };
        twice.AbTest = "b";
        twice.AbTestGroup = new string('c', 51);
        twice.Queue();
        // The first complaint belongs to the match, the next two to the record with the null
        // group, and the last three to the record that is set twice.
        Assert.Equal(
            [
                "Field 'LevelIndex' is required but wasn't set",
                "Field 'AbTestGroup' is required, it cannot be set as null. 'null' values are omitted from "
                    + "transmission",
                "Field 'AbTestGroup' is required but wasn't set",
                "Field 'AbTestGroup' is required, it cannot be set as empty string. Empty string values are omitted "
                    + "from transmission",
                "Field 'AbTest' was already set, overwriting",
                "Field 'AbTestGroup' is too big, maximum size is 50",
            ],
            Complaints);
        Assert.Equal(2, game.Errors.Count);
        game.RunUntil(() => PublishedGame.Taken.Length == 3);
        // Groups are listed by event name, so the match, though queued first, comes last. The null
        // group is simply left out, the second AbTest replaces the first, and the 51 characters go
        // out uncut although 50 is the stated maximum.
        Assert.Equal(
            ["client_init_extended a", $"client_init_extended b {new string('c', 51)}", "match classic 10 5"],
            PublishedGame.Taken);
    }

    [Fact]
    public void Receipts_and_keys_reach_the_publisher_but_no_log()
    {
        const string secret = "\"quoted\" secret";
        new InAppPurchase
        {
            LevelIndex = 1,
            LocalCurrency = "USD",
            LocalPrice = "1",
            ProductFamily = "pack",
            ProductId = "p",
            ProductSubFamily = "store",
            Receipt = secret,
            SignedReceipt = secret,
            StoreId = "s",
        }.Queue();
        // Six seconds offline outlast the five between packages, so a failed attempt is among the
        // messages searched below. The event must still arrive once the network is back.
        Phone.Device.Current.Settings.Network.IsOnline = false;
        game.Run(6);
        Phone.Device.Current.Settings.Network.IsOnline = true;
        game.RunUntil(() => PublishedGame.Taken.Length == 1);
        Assert.All(game.Messages, message =>
        {
            // Only the bare word is searched for, because the quotes around it in the receipt may
            // be escaped differently wherever it is written.
            Assert.DoesNotContain("secret", message.Text);
            Assert.DoesNotContain(PublishedGame.Keys.ApiKey, message.Text);
        });
    }

    [Theory]
    [InlineData(100, true)]
    [InlineData(0, false)]
    public void Some_records_are_only_a_sample(int percentage, bool isQueued)
    {
        Assert.Equal(isQueued, new Interstitial { Type = "banner" }.MaybeQueue(percentage));
        // With a percentage of 0 the condition below holds at once, so this run is what gives a
        // wrongly queued event the time to leave.
        game.Run(6);
        game.RunUntil(() => PublishedGame.Taken.Length == (isQueued ? 1 : 0));
    }

    [Theory]
    [InlineData("production")]
    [InlineData("staging")]
    public void Each_schema_has_keys_that_the_publisher_knows(string environment)
    {
        Send(EnvironmentsDefinition.GetEnvironmentProperties(environment));
        Send(Pellar.BrindleEvents.Special.EnvironmentsDefinition.GetEnvironmentProperties(environment));
        // The publisher tells the two schemas apart by their keys: the general one is recorded as
        // any game, the special one by the environment alone.
        Assert.Equal(
            [$"any game, {environment}", environment],
            Phone.Device.Current.Calls.Named("TakeEvents").Select(call => call.Arguments[0]));
        Assert.Null(EnvironmentsDefinition.GetEnvironmentProperties("other"));

        void Send(EnvironmentProperties? keys)
        {
            Brindle.Instance.Setup(keys!.Value);
            // Starts as a failure so that the wait below ends only when a response without an
            // error has come, not before the first answer.
            var error = TransmitResponseError.FailedToTransmit;
            new Interstitial { Type = "banner" }.TransmitWithResponse(response => error = response.Error);
            game.RunUntil(() => error == TransmitResponseError.None);
        }
    }
}
