/*
 * Checks how DevicePrefsLocalDataProvider keeps progress in the device's preferences. Records are
 * written under "data_byte_cloud"; an early version's JSON under "data_cloud" is read through
 * SmallSerializer and moved over. The constructor allows the small game's classes before a test
 * reads, since stored type names are looked up among the allowed ones. Whatever cannot be read
 * gives an empty dictionary and an error, and its text is kept.
 */
using Ostrel;
using Ostrel.CloudSave;

namespace OstrelTests.CloudSave;

public sealed class DevicePrefsLocalDataProviderTests : IDisposable
{
    private const string Json = """
        {
          "last_modified": 5250000000000000000,
          "Progress1": { "$type": "Small.Progress1", "level": "7" },
          "Progress0": { "$type": "Ostrel.Modules.DataCloud2.Versioning.ObsoleteVersionable" }
        }
        """;

    private readonly TestGame game = new();
    private readonly DevicePrefsLocalDataProvider provider = new(new SmallSerializer());

    public DevicePrefsLocalDataProviderTests() => StoredClasses.Allow(new SmallConverter().GetAllVersionTypes());

    private Engine.Preferences Preferences => game.Game.Preferences;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_record_of_an_early_version_is_converted_once()
    {
        Preferences.SetText("data_cloud", Json);
        // The first pass converts the JSON and removes its key; the second reads the new record
        // and has to find the same.
        for (var i = 0; i < 2; i++)
        {
            var read = provider.GetData();
            Assert.Equal((5250000000000000000, "7"), (read.LastModified, ((Progress1)read["Progress1"]!).level));
            Assert.IsType<ObsoleteVersionable>(read["Progress0"]);
            Assert.Equal((true, false), (Preferences.Has("data_byte_cloud"), Preferences.Has("data_cloud")));
        }

        // A newer record beside an old one is the only one that counts.
        Preferences.SetText("data_cloud", Json);
        // Saving does not touch the old key, and reading does not mix the two: Progress2 comes
        // back alone. Clearing has to remove both, or the old record would return at the next
        // reading.
        provider.SaveData(new CloudDataDictionary { ["Progress2"] = new Progress2 { level = 8 } });
        Assert.Equal(8, ((Progress2)Assert.Single(provider.GetData()).Value!).level);
        Assert.True(Preferences.Has("data_cloud"));
        provider.ClearData();
        Assert.Equal((0, false), (provider.GetData().Count, Preferences.Has("data_cloud")));
    }

    /// <summary>What the later version knows would be gone with the next save.</summary>
    [Fact]
    public void A_class_may_have_gained_members_since_but_not_lost_any()
    {
        provider.SaveData(new CloudDataDictionary { ["Progress2"] = new EmptyProgress2() });
        // The stored object has no level, so the field keeps the 1 of its initializer.
        Assert.Equal(1, Assert.IsType<Progress2>(provider.GetData()["Progress2"]).level);
        provider.SaveData(new CloudDataDictionary { ["Progress2"] = new LaterProgress2 { level = 8, coins = 9 } });
        // Progress2 has no place for coins, so the whole record is refused rather than read in
        // part.
        Assert.Empty(provider.GetData());
        Assert.Contains("coins", Assert.Single(game.Errors).Text);
    }

    /// <summary>
    /// The JSON cases fail on a class that was not allowed and on a number where Progress1 holds a
    /// text. The byte record is kept under a second key because the next save overwrites its own;
    /// the JSON can stay where it is, as saves go elsewhere.
    /// </summary>
    [Theory]
    [InlineData("data_byte_cloud", "no Base64", "data_byte_cloud-damaged")]
    [InlineData("data_byte_cloud", "AAEAAAD/////AQAAAAAA", "data_byte_cloud-damaged")]
    [InlineData("data_cloud", """{"Progress1":{"$type":"System.IO.FileInfo"}}""", "data_cloud")]
    [InlineData("data_cloud", """{"Progress1":{"$type":"Small.Progress1","level":7}}""", "data_cloud")]
    public void What_cannot_be_read_is_kept_and_the_game_begins_with_nothing(string key, string text, string keptAs)
    {
        Preferences.SetText(key, text);
        Assert.Empty(provider.GetData());
        Assert.Single(game.Errors);
        provider.SaveData([]);
        Assert.Empty(provider.GetData());
        Assert.Equal(text, Preferences.GetText(keptAs));
    }
}
