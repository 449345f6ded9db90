/*
 * Checks the static key-value cache: the form of its stored values, its list of registered keys,
 * its treatment of damaged texts and the moment it reaches the disk. The tests write through
 * DataCache or DataCacheLite and compare both what the cache reads back and the raw text in the
 * preferences of the simulated game. A TestGame is created before the first cache call, since it
 * supplies those preferences. The expected strings are the storage format itself, so changing one
 * means that values already stored would read differently.
 */
using Ostrel;

namespace OstrelTests;

public class DataCacheTests
{
    public sealed class Item
    {
        /// <summary>
        /// The defaults show how an untouched record is written: DataCache writes B as null,
        /// DataCacheLite as an empty text.
        /// </summary>
        public int A = 1;
        public string? B;
    }

    [Fact]
    public void Values_are_stored_in_the_form_that_every_reader_of_a_key_expects()
    {
        using var game = new TestGame();
        var stored = game.Game.Preferences;
        DataCache.SaveString("text", "ÄB");
        DataCache.SaveData("record", new Item { A = 3, B = "\"" });
        DataCache.SaveInt("int", 7);
        DataCache.SaveLong("long", -5);
        // Texts are stored as Base64 of their UTF-8 bytes: ÄB is C3 84 42, which gives w4RC. A
        // long is stored as plain digits and an int as a number of the preferences.
        Assert.Equal(("w4RC", "-5", 7), (stored.GetText("text"), stored.GetText("long"), stored.GetInt("int")));
        Assert.Equal("""{"A":3,"B":"\""}""", DataCache.LoadString("record"));
        Assert.Equal(("ÄB", -5, 7), (DataCache.LoadString("text"), DataCache.GetLong("long"), DataCache.GetInt("int")));
        Assert.Equal((3, "\""), DataCache.LoadData<Item>("record") is { } item ? (item.A, item.B) : default);

        Assert.Null(DataCache.LoadString("missing"));
        Assert.Null(DataCache.LoadData<Item>("missing"));
        // A missing key reads as 0, and so does a text that is no number, here w4RC.
        Assert.Equal((0, 0), (DataCache.GetInt("missing"), DataCache.GetLong("text")));
        Assert.Equal("", DataCacheLite.LoadString("missing"));
        Assert.Null(DataCacheLite.LoadData<Item>("missing"));
        DataCacheLite.SaveData("lite", new Item());
        Assert.Equal("""{"A":1,"B":""}""", DataCache.LoadString("lite"));
        Assert.Equal(1, DataCacheLite.DecodeAndDeserialize<Item>(stored.GetText("lite"))!.A);
    }

    [Fact]
    public void Another_storage_holds_the_same_values_and_leaves_the_preferences_alone()
    {
        using var game = new TestGame();
        DataCache.Storage = new DataCacheStorageDict();
        DataCache.SaveData("record", new Item { A = 3 }, storeId: true);
        DataCache.SaveInt("int", -7);
        DataCache.SaveLong("long", long.MinValue);
        Assert.Equal((3, -7, long.MinValue),
            (DataCache.LoadData<Item>("record")!.A, DataCache.GetInt("int"), DataCache.GetLong("long")));
        // long.MinValue does not fit into an int and the record is no number, so both read as 0
        // instead of throwing.
        Assert.Equal((0, 0, null),
            (DataCache.GetInt("long"), DataCache.GetLong("record"), DataCache.LoadString("missing")));
        DataCache.RemoveData("record");
        Assert.False(DataCache.HasData("record"));
        // Because of storeId the cache has also written its key list, which must go to the other
        // storage together with the values.
        Assert.DoesNotContain(
            new[] { "record", "int", "long", "data_cache_keylist" }, game.Game.Preferences.Has);
    }

    [Fact]
    public void Registered_keys_stand_once_in_their_first_order_until_they_are_removed()
    {
        using var game = new TestGame();
        Assert.Empty(DataCache.GetSnapshot(prettyJson: true).Entries);
        DataCache.SaveData("b", new Item { A = 2 }, storeId: true);
        DataCache.SaveString("a", "1.4.2", storeId: true);
        // Saving b a second time replaces its data but keeps its place, so the list stays b, a.
        DataCache.SaveData("b", new Item(), storeId: true);
        // Saved without storeId, this key is not in the list, and removing it must leave the list
        // as it is.
        DataCache.SaveString("hidden", "x");
        DataCache.RemoveData("hidden");
        Assert.Equal("""{"Ids":["b","a"]}""", DataCache.LoadString("data_cache_keylist"));
        Assert.Equal("""{"Entries":[{"Id":"b","Data":"{\"A\":1,\"B\":null}"},{"Id":"a","Data":"1.4.2"}]}""",
            DataCache.GetSnapshotString(prettyJson: false));
        // Pretty printing parses the registered texts as JSON, and 1.4.2 is not JSON. The empty
        // snapshot above had nothing to parse.
        Assert.ThrowsAny<Exception>(() => DataCache.GetSnapshot(prettyJson: true));
        DataCache.RemoveData("a");
        Assert.Equal(["b"], DataCache.GetIdsList()!.Ids);
        Assert.Equal("{\n    \"A\": 1,\n    \"B\": null\n}", DataCache.LoadAsPrettyJson("b"));
    }

    /// <summary>
    /// The first text is not Base64 at all. The second is well-formed Base64 and fails later, when
    /// its content is read as a record.
    /// </summary>
    [Theory]
    [InlineData("?")]
    [InlineData("W10=")]
    public void Damage_is_kept_and_told_once_and_whoever_asks_for_that_begins_anew(string damage)
    {
        using var game = new TestGame();
        var stored = game.Game.Preferences;
        foreach (var key in new[] { "record", "lite", "data_cache_keylist" })
        {
            stored.SetText(key, damage);
        }
        Assert.ThrowsAny<Exception>(() => DataCache.LoadData<Item>("record"));
        Assert.Equal(damage, stored.GetText("record"));

        // The first call moves the damaged text to record-damaged and logs an error. The second
        // finds the key empty and has nothing more to tell.
        Assert.Null(DataCache.LoadDataOrNone<Item>("record"));
        Assert.Null(DataCache.LoadDataOrNone<Item>("record"));
        Assert.Null(DataCacheLite.LoadDataOrNone<Item>("lite"));
        Assert.Null(DataCache.LoadDataOrNone<Item>("missing"));
        DataCache.SaveString("empty", "");
        Assert.Null(DataCache.LoadDataOrNone<Item>("empty"));
        // Registering the key reads the damaged list, which is set aside too. This is the third
        // error, after record and lite, and the new list holds just this key.
        DataCache.SaveString("new", "x", storeId: true);

        Assert.Equal((true, false), (DataCache.Storage.IsSetAside("record"), DataCache.Storage.IsSetAside("missing")));
        Assert.Equal(3, game.Errors.Count);
        Assert.Equal((damage, damage), (stored.GetText("record-damaged"), stored.GetText("lite-damaged")));
        Assert.Equal(["new"], DataCache.GetIdsList()!.Ids);

        // A list that parses but has null for its Ids must also be replaced by a new one when the
        // next key is registered.
        DataCache.SaveData("data_cache_keylist", new DataCache.IdsList { Ids = null! });
        DataCache.SaveString("newer", "x", storeId: true);
        Assert.Equal(["newer"], DataCache.GetIdsList()!.Ids);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("{\"A\":\"one\"}")]
    public void A_remote_text_that_is_no_record_is_logged_and_gives_none(string? json)
    {
        using var game = new TestGame();
        Assert.False(DataCache.TryDeserialize<Item>(json, out var item, out var exception));
        Assert.Null(item);
        // TryDeserialize logs the failure itself, once, so a caller that logged it again would
        // double the message.
        Assert.Equal(
            HandledException.GetMessageString(exception, null, "Error deserializing json"),
            Assert.Single(game.Errors).Text);
    }

    [Fact]
    public void Texts_reach_the_disk_when_the_app_loses_focus()
    {
        using var game = new TestGame();
        var file = Path.Combine(game.DataFolder, "preferences.json");
        // An int alone does not make the loss of focus write the file; a saved text does.
        DataCache.SaveInt("int", 1);
        game.Game.SetFocus(false);
        Assert.False(File.Exists(file));
        game.Game.SetFocus(true);
        // The text is saved while one scene loads and a second scene then replaces it, so the
        // pending write must outlive the scene in which it was asked for.
        game.Game.Scenes.Load(new AdHocScene(() => DataCache.SaveString("text", "x")));
        game.Frame();
        game.Game.Scenes.Load(new AdHocScene(() => { }));
        game.Frame();
        Assert.False(File.Exists(file));
        game.Game.SetFocus(false);
        Assert.Contains("\"text\"", File.ReadAllText(file));
    }
}
