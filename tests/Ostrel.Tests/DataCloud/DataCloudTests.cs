/*
 * Checks how DataCloud merges texts saved on this device with those of a cloud, by revision
 * number. A saved text enters a queue in the preferences, and a sync sends its newest revision and
 * moves it to the known cloud content. The start-up callback runs again at each restart and
 * subscribes anew, while the OtherDevice and the list of heard events are fields and outlive the
 * launch. By default the cloud is that OtherDevice; with isAlone it is the module's own local one.
 */
using Engine;
using Ostrel;

namespace OstrelTests;

public sealed class DataCloudTests : IDisposable
{
    private readonly OtherDevice other = new();
    private readonly List<string> heard = [];
    private readonly TestGame game;
    /// <summary>
    /// Read by the start-up callback. The first start happens in the constructor with false, so a
    /// test that sets it must restart the game.
    /// </summary>
    private bool isAlone;

    public DataCloudTests() => game = new TestGame(() =>
    {
        ServiceLocator<INativeLogger>.SetInstance(new NativeLoggerDummy());
        // Subscribed before Initialize, so that news told during the start is heard as well.
        Cloud.DataUpdated += ids => heard.AddRange(ids);
        Cloud.AccountStatusChanged += status => heard.Add(status.ToString());
        if (isAlone)
        {
            Cloud.Initialize();
        }
        else
        {
            Cloud.Initialize(other);
        }
    });

    /// <summary>
    /// Returns the same instance throughout a launch in spite of its name; otherwise the handlers
    /// added at the start would hear nothing of later calls.
    /// </summary>
    private static DataCloud Cloud => DataCloud.CreateInstance();

    private Preferences Stored => game.Game.Preferences;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Texts_lie_on_the_device_in_the_form_that_every_version_reads()
    {
        isAlone = true;
        game.Restart();
        Cloud.SaveString("coins", "5");
        Cloud.SaveString("coins", "7");
        // The same text again is no change: the queue gets no third entry and the revision stays
        // at 1.
        Cloud.SaveString("coins", "7");
        const string queue =
            """{"CloudContent":[],"SendToCloudQueue":[{"Id":"coins","Data":"5","Revision":0},{"Id":"coins","Data":"7","Revision":1}]}""";
        Assert.Equal(queue, DataCacheLite.LoadString("data-cloud-cache"));
        game.Restart();
        Assert.Equal("7", Cloud.LoadString("coins"));

        Cloud.Sync();
        const string sent = """{"Id":"coins","Data":"7","Revision":1}""";
        // Encoded twice: the module encodes the whole record before handing it over, and the local
        // cloud saves that as a text, which the cache encodes again.
        Assert.Equal(sent, DataCache.DecodeBase64(DataCache.DecodeBase64(Stored.GetText("coins"))));
        Assert.Equal("""{"Ids":["coins"]}""", DataCacheLite.LoadString("local-cloud"));
        Assert.Equal(
            $$"""{"CloudContent":[{{sent}}],"SendToCloudQueue":[]}""", DataCacheLite.LoadString("data-cloud-cache"));

        Cloud.DeleteData("coins");
        Assert.Null(Cloud.LoadString("coins"));
        Assert.False(Stored.Has("coins"));
        Assert.Empty(Cloud.GetAllIds());
    }

    [Fact]
    public void The_higher_revision_wins_and_on_a_tie_the_clouds()
    {
        // Both sides now have revision 0. The cloud's text wins the tie, so the sync below has
        // nothing to send.
        Cloud.SaveString("coins", "here 0");
        other.Write("coins", "there 0", 0);
        Assert.Equal("there 0", Cloud.LoadString("coins"));
        Assert.Equal(["coins"], heard);
        Cloud.Sync();
        Assert.Equal((0, 1), (other.Received, heard.Count));

        // Numbering goes on from the cloud's 0, giving 1 and 2. The sync sends the newest alone,
        // hence one write with revision 2.
        Cloud.SaveString("coins", "here 1");
        Cloud.SaveString("coins", "here 2");
        Assert.Equal(("here 2", "there 0"), (Cloud.LoadString("coins"), other.Read("coins").Data));
        Cloud.Sync();
        Assert.Equal((1, ("here 2", 2)), (other.Received, other.Read("coins")));

        Cloud.SaveString("coins", "here 3");
        other.Write("coins", "there 4", 4);
        // Revision 3 arrives after 4 and is ignored without an event, so the count of heard
        // updates rises from 1 to 2 and not to 3.
        other.Write("coins", "there 3", 3);
        Assert.Equal(("there 4", 2), (Cloud.LoadString("coins"), heard.Count));

        // Nothing could follow this one.
        other.Write("coins", "there 5", int.MaxValue);
        // The write with int.MaxValue is passed over, so the count goes on from 4 and this text
        // gets revision 5.
        Cloud.SaveString("coins", "here 5");
        Cloud.Sync();
        Assert.Equal(("here 5", ("here 5", 5)), (Cloud.LoadString("coins"), other.Read("coins")));
    }

    /// <summary>
    /// Here the device holds revision 1 against the cloud's 0. An unknown status keeps the text
    /// unsent, a login sends it, a logout hides it, and another account drops it in favour of what
    /// the cloud holds.
    /// </summary>
    [Theory]
    [InlineData(AccountStatus.Unknown, "here 1", 0)]
    [InlineData(AccountStatus.LoggedIn, "here 1", 1)]
    [InlineData(AccountStatus.LoggedOut, null, 0)]
    [InlineData(AccountStatus.LoggedOutFromCurrentAccount, null, 0)]
    [InlineData(AccountStatus.LoggedInAnotherAccount, "there 0", 0)]
    public void An_account_that_has_gone_takes_its_texts_along(AccountStatus status, string? text, int sent)
    {
        other.Write("coins", "there 0", 0);
        Cloud.SaveString("coins", "here 1");
        heard.Clear();
        other.ChangeAccount(status);
        Assert.Equal((text, sent), (Cloud.LoadString("coins"), other.Received));
        Assert.Equal(status.ToString(), heard[^1]);
    }

    [Fact]
    public void Changes_wait_for_the_cloud_and_then_go_there_every_two_minutes_of_real_time()
    {
        // With game time stopped, a sync that comes due after two minutes must be counting real
        // time.
        game.Game.Time.Scale = 0;
        other.IsAvailable = false;
        game.Frame();
        for (var i = 0; i < 3; i++)
        {
            Cloud.SaveString("coins", $"here {i}");
        }
        game.Run(121);
        // While the cloud is away the queue is still shortened to the newest revision, so it does
        // not grow with the number of saves.
        Assert.Equal(
            """{"CloudContent":[],"SendToCloudQueue":[{"Id":"coins","Data":"here 2","Revision":2}]}""",
            DataCacheLite.LoadString("data-cloud-cache"));
        Assert.Equal(0, other.Received);

        other.IsAvailable = true;
        game.Frame(2);
        Assert.Equal(("here 2", 2), other.Read("coins"));
        Cloud.SaveString("coins", "here 3");
        // After 119 seconds the interval of 120 has not passed; two more seconds take it to 121
        // and the second write goes out.
        game.Run(119);
        Assert.Equal(1, other.Received);
        game.Run(2);
        Assert.Equal(2, other.Received);
    }

    [Theory]
    [InlineData("coins")]
    [InlineData("local-cloud")]
    [InlineData("data-cloud-cache")]
    public void Whatever_lies_under_a_key_the_module_starts_and_keeps_it_aside(string key)
    {
        isAlone = true;
        game.Restart();
        Cloud.SaveString("coins", "5");
        Cloud.SaveString("gems", "1");
        Cloud.Sync();
        var whole = Stored.GetText(key);
        // The fixed seed gives the same 60 damages in each run, so a failure can be repeated.
        var random = new Random(1);
        for (var i = 0; i < 60; i++)
        {
            var damaged = whole.ToCharArray();
            damaged[random.Next(damaged.Length)] = (char)random.Next(' ', 'z');
            // One character is replaced, then the text is cut to a length from 1 up to the whole.
            var text = new string(damaged)[..random.Next(1, damaged.Length + 1)];
            Stored.SetText(key, text);
            game.Restart();
            game.Frame(2);
            var isSetAside = game.Errors.Count > 0;
            // Some damages still leave a readable text. An error and an exact copy under the
            // -damaged key must therefore appear together or not at all.
            Assert.Equal(isSetAside, Stored.Has(key + "-damaged") && Stored.GetText(key + "-damaged") == text);
            // gems is stored in the local cloud and in the module's cache, so damage to one key
            // must not lose it.
            Assert.Equal("1", Cloud.LoadString("gems"));
            // Puts the key back to its whole state, so that the next round tests a single damage.
            Stored.Delete(key + "-damaged");
            Stored.SetText(key, whole);
        }
    }
}
