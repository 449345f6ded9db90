/*
 * Checks that the game stays playable while the services around it refuse calls or keep silent.
 * One test wins a level to learn which calls the services hear, then plays again with some of them
 * refused; the other silences several services and sets limits on the waiting. Both write the
 * phone's settings file into the data folder and then restart, so Configure has to come before the
 * restart.
 */
using System.Text;
using System.Text.Json;
using Engine;
using Mahjong;
using Ostrel;
using Phone;

namespace PlayTests;

public class ServiceTests
{
    /// <summary>Whom the game tells or asks something that it can do without. Parts of their names are
    /// enough.</summary>
    private static readonly string[] Told =
    [
        "Crashlytics", "Analytics", "Attribution", "Facebook", "admobmediation", "Vibrat", "NativeLogger",
        "NativeUtility",
    ];

    /// <summary>In each game every service refuses one call, and in the next game another one.</summary>
    [Fact]
    public void Whatever_call_a_service_refuses_a_level_can_be_won()
    {
        using var game = PlayedGame.AtLevel(1);
        var level = game.Level.LevelInformation;
        game.Win();
        game.Run(2);
        // Calls are told apart by what follows the last dot, so Log, Flush, Log leaves two. Heard
        // lists the newest first, and the newest of each name is kept.
        var calls = Told.Select(service => Heard(service).DistinctBy(call => call[call.LastIndexOf('.')..]).ToArray())
            .ToArray();
        // A name that matches no call would leave its service untested without a sign.
        Assert.All(calls, Assert.NotEmpty);
        // The longest list sets the number of rounds. With lists of three and one there are three
        // rounds, and the shorter one takes part in the first only.
        for (var i = 0; i < calls.Max(heard => heard.Length); i++)
        {
            var refused = calls.Where(heard => i < heard.Length).Select(heard => heard[i]).ToArray();
            Configure(game, JsonSerializer.Serialize(new { failingCalls = refused }));
            game.Restart();
            _ = game.Errors;
            game.WaitForLevel().Open(level).Win();
            // Waits until every refused call has been made, since a refusal that was never met
            // would prove nothing.
            game.RunUntil(() => Analytics.IsReady && !refused.Except(Heard("")).Any());
            Assert.All(game.Errors, error => Assert.True(
                error.Exception is ServiceException or JavaException || error.Text.Contains(nameof(JavaException)),
                error.Text));
        }
    }

    [Fact]
    public void Services_that_never_answer_keep_the_others_waiting_only_for_a_while()
    {
        using var game = new PlayedGame(fromTitle: true);
        Configure(game, """
            {
              "firebase": { "dependencies": "Silent" }, "onlineServices": { "start": "Silent" },
              "facebook": { "start": "Silent" }, "attribution": { "answer": "Silent" },
              "remoteConfig": { "fetch": "Silent" },
              "savedGames": { "signIn": { "outcome": "Never" } }
            }
            """);
        game.Restart();
        game.RunUntil(() => GameManager.Get is not null, atMost: 15);
        game.WaitForLevel();
        game.RunUntil(() => Analytics.IsReady && MarketManager.Instance!.Market.Status == ModuleStatus.Ready, atMost: 60);
        game.WaitForAds();
        _ = game.Errors;
    }

    private static void Configure(TestGame game, string settings) => SafeFile.Write(
        Path.Combine(game.DataFolder, "phone", "settings.json"), Encoding.UTF8.GetBytes(settings));

    private static IEnumerable<string> Heard(string service) => Device.Current.Calls.All
        .Where(call => call.Service.Contains(service)).Select(call => $"{call.Service}.{call.Name}").Reverse();
}
