/*
 * Follows queued events through the file Brindle.data: Stop writes them there, and the next start
 * of the service reads them back. The tests stop, restart or kill the game at awkward moments and
 * then count what the publisher took, so that a lost or doubled event shows. Others write a file
 * by hand through StartOn and check that damage costs only the damaged part. Answers can be
 * delayed or refused through the publisher's settings, which keeps a package under way while the
 * app goes down.
 */
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Pellar;
using Phone;

namespace BrindleTests;

public sealed class SavedEventTests : IDisposable
{
    /// <summary>
    /// JSON inside JSON: the saved event holds its global parameters as a string, so each quote
    /// needs the backslash that this text carries.
    /// </summary>
    private const string Globals = @"\""user_id\"":\""U\"",\""session_id\"":\""S\""";

    private readonly PublishedGame game = new PublishedGame().StartService();

    public void Dispose() => game.Dispose();

    private static ServerTerms Publisher => Device.Current.Settings.Publisher.Events;

    [Fact]
    public void Events_outlive_the_app_without_its_keys_those_under_way_too()
    {
        Publisher.Seconds = 100;
        // Of these 25 one package takes 20, which stay unanswered for 100 seconds while 5 wait.
        // With 5 of b and 1 of c the total is 31, and the Distinct below shows that none came
        // twice.
        game.Queue("a", 25);
        game.SendNext();
        game.Queue("b", 5);
        Brindle.Instance.Stop();
        Assert.DoesNotContain(PublishedGame.Keys.ApiKey, game.SavedEvents);
        Assert.DoesNotContain(PublishedGame.Keys.HmacKey, game.SavedEvents);
        game.Restart();
        game.StartService();
        game.Queue("c");
        game.RunUntil(() => PublishedGame.Taken.Length == 31);
        Assert.Equal(31, PublishedGame.Taken.Distinct().Count());
        // The publisher records a package before the library has dealt with its answer, so Stop is
        // repeated until the file it writes has nothing left in it.
        game.RunUntil(() =>
        {
            Brindle.Instance.Stop();
            return game.SavedEvents == "[]";
        });
    }

    [Fact]
    public void Who_only_goes_to_the_background_sends_each_event_once()
    {
        Publisher.Seconds = 1;
        game.Queue("under way");
        game.SendNext();
        game.Queue("waiting");
        Brindle.Instance.Stop();
        game.Queue("in the background");
        game.Run(20);
        Assert.Equal(["under way 1"], PublishedGame.Taken);
        // The event queued after the first Stop reaches the file only with this second one.
        Brindle.Instance.Stop();
        Assert.Contains("in the background", game.SavedEvents);
        Brindle.Instance.Start();
        game.RunUntil(() => PublishedGame.Taken.Length == 3);
        // Time for a repeated package to show up, which the count alone would miss at the moment
        // it reaches three.
        game.Run(20);
        Assert.Equal(3, PublishedGame.Taken.Length);
    }

    [Fact]
    public void While_the_publisher_is_out_of_reach_the_newest_2000_events_wait()
    {
        (Publisher.Outcome, Publisher.Seconds) = (ServerOutcome.NoConnection, 1);
        game.Queue("old", 30);
        game.SendNext();
        // The package under way holds old 1 to 20, so 10 old and 1995 new ones wait, 2005 in all.
        // Old 21 to 25 are dropped. When the package fails, its 20 events go back as the oldest
        // and are dropped in turn.
        game.Queue("new", 1995);
        Brindle.Instance.Stop();
        game.RunUntil(() => game.Messages.Any(message => message.Text.Contains("going to requeue")));
        Brindle.Instance.Stop();
        var saved = JsonNode.Parse(game.SavedEvents)!.AsArray()
            .Select(sent => $"{sent!["type"]} {sent["json"]}").ToArray();
        Assert.Equal(2000, saved.Length);
        // Old 26 to 30 fill the places 0 to 4, which puts the first new event at 5.
        Assert.Equal(["""old {"n":26}""", """new {"n":1}"""], [saved[0], saved[5]]);
        var lost = game.Messages.Select(message => Regex.Match(message.Text, @"(\d+) events are lost").Groups[1].Value);
        Assert.Equal(["5", "20"], lost.Where(count => count != ""));
    }

    [Fact]
    public void Whoever_kills_the_app_loses_no_saved_event()
    {
        game.Queue("a");
        Brindle.Instance.Stop();
        game.Restart();
        game.StartService();
        // The service has read the file by now but has had no time to send. Reading must therefore
        // leave the event in the file, or the kill would lose it.
        game.KillAndRestart();
        game.StartService();
        game.RunUntil(() => PublishedGame.Taken.Contains("a 1"));
    }

    [Theory]
    [InlineData("7")]
    [InlineData("{}")]
    [InlineData("""{"globalParametersJson":"{GLOBALS}","type":"a","json":"{}"}""")]
    [InlineData("""{"globalParametersJson":"{GLOBALS}","type":"a","json":"{}","timeCreated":-1}""")]
    [InlineData("""{"globalParametersJson":"{GLOBALS}","type":"a","json":"{","timeCreated":1}""")]
    [InlineData("""{"globalParametersJson":"[]","type":"a","json":"{}","timeCreated":1}""")]
    [InlineData("""{"globalParametersJson":"{GLOBALS}","type":null,"json":"{}","timeCreated":1}""")]
    [InlineData("""{"globalParametersJson":"{GLOBALS}","type":"a","json":"{\"a\":DEEP}","timeCreated":1}""")]
    public void A_damaged_event_is_left_behind_and_the_others_go_on(string damaged)
    {
        const string whole = """{"globalParametersJson":"{GLOBALS}","type":"whole","json":"{}","timeCreated":1}""";
        StartOn($"[{damaged},{whole}]");
        game.RunUntil(() => PublishedGame.Taken.Length > 0);
        Assert.Equal(["whole"], PublishedGame.Taken);
        Assert.Contains("Failed to parse event", Assert.Single(game.Errors).Text);
    }

    [Theory]
    [InlineData("")]
    [InlineData("{}")]
    [InlineData("[{")]
    public void A_damaged_file_is_set_aside(string text)
    {
        // The unreadable text is moved aside unchanged, so the Stop below can write a new, empty
        // list without destroying it.
        StartOn(text);
        Assert.Contains("Error deserializing events", Assert.Single(game.Errors).Text);
        Brindle.Instance.Stop();
        Assert.Equal("[]", game.SavedEvents);
        Assert.Equal(text, File.ReadAllText(game.PathOf("Brindle.data.damaged")));
    }

    /// <summary>
    /// An event may carry its own keys, and the last case shows that well-formed ones decide where
    /// it goes. If either is malformed, the event goes out with the keys of the running service,
    /// which belong to staging. In the third case the JSON escape puts a line break before an
    /// otherwise valid key.
    /// </summary>
    [Theory]
    [InlineData("example.com/", "", "staging")]
    [InlineData("00000000-0000-4000-8000-00000000000a", "example", "staging")]
    [InlineData("\\n00000000-0000-4000-8000-00000000000a", "00000000-0000-4000-8000-00000000000b", "staging")]
    [InlineData("00000000-0000-4000-8000-00000000000a", "00000000-0000-4000-8000-00000000000b", "production")]
    public void A_file_sends_events_to_no_other_host(string apiKey, string hmacKey, string expected)
    {
        StartOn($$"""
            [{
                "globalParametersJson":"{GLOBALS}","type":"a","json":"{}","timeCreated":1,
                "apiKey":"{{apiKey}}","hmacKey":"{{hmacKey}}"
            }]
            """);
        game.RunUntil(() => PublishedGame.Taken.Length > 0);
        Assert.Equal(expected, Device.Current.Calls.Named("TakeEvents")[0].Arguments[0]);
    }

    private void StartOn(string savedEvents)
    {
        game.Close();
        // With the object around them these arrays make 62 levels, which the usual limit of 64 in
        // System.Text.Json allows. Inside a package the event lies three levels deeper, which
        // makes 65.
        const int depth = 61;
        var deep = new string('[', depth) + new string(']', depth);
        File.WriteAllText(
            game.PathOf("Brindle.data"), savedEvents.Replace("GLOBALS", Globals).Replace("DEEP", deep));
        game.Restart();
        game.StartService();
    }
}
