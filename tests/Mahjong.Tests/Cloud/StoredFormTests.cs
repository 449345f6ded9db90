/*
 * These tests guard the stored form of the cloud data, so that records of earlier versions stay
 * readable and broken ones do little harm. Store puts a sample into the preferences, optionally
 * damaged, and the device provider reads it back, after which the converter raises it to
 * CloudDataV4. Other tests skip the preferences and work on the bytes of the samples directly.
 * They compare the written form byte for byte, or change single numbers in it and expect a
 * FormatException at worst.
 */
using System.Text;
using EarlierGame;
using Engine;
using Mahjong;
using Ostrel;
using Ostrel.CloudSave;

namespace MahjongTests;

/// <summary>What earlier versions of the game stored, against what this one reads and writes.</summary>
public sealed class StoredFormTests : IDisposable
{
    /// <summary>
    /// The record under this key is binary data in Base64, the one under LegacyKey is JSON text. A
    /// binary record that cannot be read is kept under the same key with "-damaged" appended.
    /// </summary>
    private const string Key = "data_byte_cloud";
    private const string LegacyKey = "data_cloud";

    private readonly TestGame game = new();
    private readonly MahjongVersionableConverter converter = new();
    private readonly DevicePrefsLocalDataProvider device = new(new DataCacheSerializer());

    /// <summary>
    /// Only registered classes may be created from stored bytes, so they have to be registered
    /// before anything is read. The test framework runs the constructor before each test.
    /// </summary>
    public StoredFormTests() => StoredClasses.Allow(converter.GetAllVersionTypes());

    private Preferences Preferences => game.Game.Preferences;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The samples hold the same progress, so the checks are shared. Sound and the endless records
    /// differ between them and are given as arguments.
    /// </summary>
    [Theory]
    [InlineData("V1", true, "", 0)]
    [InlineData("V2", true, "", 0)]
    [InlineData("V3", false, "", 0)]
    [InlineData("V4", false, "coral", 6)]
    [InlineData("old names", false, "coral", 6)]
    [InlineData("JSON", false, "", 0)]
    public void Progress_of_every_earlier_version_arrives(
        string sample, bool useSound, string endlessTheme, int endlessLevels)
    {
        Store(sample);
        var stored = device.GetData();
        // The conversion changes the dictionary in place: the payload appears under the newest
        // key.
        converter.MigrateCloudDataIfRequired(stored);

        Assert.Equal(Samples.LastModified, stored.LastModified);
        var payload = Assert.IsType<CloudDataV4>(stored["CloudDataV4"]);
        var levels = payload.mainGameDto.levelProgressData;
        Assert.Equal((2, true, false), (levels.Count, levels[0].isComplete, levels[1].isComplete));
        Assert.Equal((120, 3, 41), (levels[0].userHighScore, levels[0].stars, levels[0].bestTime));
        var player = payload.playerDto;
        Assert.Equal((true, 5, 4, 3), (player.isJourneyUnlocked, player.undos, player.hints, player.shuffles));
        Assert.Equal([0, 1, 2], payload.tutorialDto.stepsCompleted);
        Assert.Equal([7], payload.journeyRewardsDto.remainingAds);
        Assert.Equal([8, 9], payload.journeyRewardsDto.remainingRewards);
        Assert.Equal((true, useSound), (payload.settingsDto.useVibration, payload.settingsDto.useSound));
        Assert.Equal(
            (endlessTheme, endlessLevels),
            (payload.endlessDto.mainJourneyIdToUseThemeFrom, payload.endlessDto.levelsCompleted));
        // An old entry is not removed but replaced by an empty marker class.
        Assert.IsType<ObsoleteVersionable>(stored["CloudDataV3"]);
    }

    [Theory]
    [InlineData("V2")]
    [InlineData("V3")]
    [InlineData("V4")]
    [InlineData("nothing")]
    public void A_dictionary_is_written_byte_for_byte_as_the_framework_itself_would(string sample)
    {
        var bytes = Samples.Save(Samples.ByName[sample]);
        // The bytes are read and written again, so an error in either direction shows as a
        // difference.
        Assert.Equal(bytes, bytes.Deserialize<CloudDataDictionary>().SerializeToByteArray());
    }

    [Fact]
    public void The_form_of_the_first_versions_can_still_be_written()
    {
        Store("V4");
        var dictionary = device.GetData();
        var serializer = new DataCacheSerializer();
        // The dictionary goes through the text form and back. Comparing the bytes covers its whole
        // content without listing the fields.
        Assert.Equal(
            dictionary.SerializeToByteArray(),
            serializer.Deserialize(serializer.Serialize(dictionary)).SerializeToByteArray());
    }

    /// <summary>Foreign classes, and lists that claim more places than there is memory.</summary>
    [Fact]
    public void Stored_bytes_create_nothing_but_the_games_own_classes()
    {
        const int places = 70_001;
        var list = new Core.Data.Cloud.CloudDataV4();
        // A list is stored with the length of its inner array, which is its capacity. An unusual
        // number can be found in the bytes and then be replaced by a billion, a claim that must be
        // refused before memory is reserved for it.
        list.mainGameDto.levelProgressData.Capacity = places;
        var endless = Samples.Save(new Hollin.CloudData.CloudDataDictionary { ["CloudDataV4"] = list });
        Replace(endless, BitConverter.GetBytes(places), BitConverter.GetBytes(1_000_000_000));
        Assert.Throws<FormatException>(() => endless.Deserialize<CloudDataDictionary>());

        // Harmless framework classes are used on purpose, as being unregistered is reason enough
        // to be refused.
        foreach (var foreign in new object[] { new Version(1, 2), new List<int> { 1 }, new DateTime(2026, 1, 1) })
        {
            var bytes = Samples.Save(new Hollin.CloudData.CloudDataDictionary { ["x"] = foreign });
            Assert.Throws<FormatException>(() => bytes.Deserialize<CloudDataDictionary>());
        }
    }

    /// <summary>Each record refers to each other one, also to those in which it lies.</summary>
    [Fact]
    public void Records_that_hold_themselves_are_refused()
    {
        const byte reference = 9;
        var bytes = Samples.Save(Samples.ByName["V4"]);
        var refused = 0;
        // A reference takes five bytes, one for its kind and four for the id it points to. The
        // search tries each offset, as a matching byte with a small number after it is enough to
        // count as one.
        for (var at = 0; at + 5 <= bytes.Length; at++)
        {
            var known = BitConverter.ToInt32(bytes, at + 1);
            // The test of the kind and the range sits in the loop condition, so at other offsets
            // the loop does not run at all. Otherwise the reference is pointed at each id from 1
            // to 49.
            for (var id = 1; bytes[at] == reference && known is > 0 and < 50 && id < 50; id++)
            {
                byte[] changed = [.. bytes[..(at + 1)], .. BitConverter.GetBytes(id), .. bytes[(at + 5)..]];
                var error = Record.Exception(() => changed.Deserialize<CloudDataDictionary>());
                // Some changed references still give a readable record, so no error is fine too,
                // but no other exception is. The final check makes sure that at least one was
                // refused.
                Assert.True(error is null or FormatException, $"{known} at {at} refers to {id}: {error}");
                refused += error is null ? 0 : 1;
            }
        }
        Assert.NotEqual(0, refused);
    }

    [Fact]
    public void Damage_of_any_kind_costs_no_more_than_the_record()
    {
        const int rounds = 400;
        // 4 MiB, which a length made up by the damage would soon exceed if memory were reserved
        // for it unchecked.
        const long mostMemory = 4 << 20;
        // A fixed seed repeats the same damage in each run, so a failure can be reproduced.
        var random = new Random(1);
        var damaged = 0;
        foreach (var sample in Samples.ByName.Keys.Append("JSON"))
        {
            for (var round = 0; round < rounds; round++)
            {
                Store(sample, bytes => Damage(bytes, random));
                // The text is noted before reading, because reading may move a damaged record to
                // another key.
                var text = Preferences.GetText(sample == "JSON" ? LegacyKey : Key);
                var errors = game.Errors.Count;
                var memory = GC.GetAllocatedBytesForCurrentThread();

                var read = device.GetData();

                Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - memory, 0, mostMemory);
                converter.MigrateCloudDataIfRequired(read);
                // Damage can go unnoticed and still leave a readable payload. It must then have no
                // missing parts, which would show as null in its JSON form.
                if (read.DoesKeyExistAndHasValidData("CloudDataV4", out var payload))
                {
                    Assert.DoesNotContain("null", DataCache.Serialize((CloudDataV4)payload));
                }
                if (game.Errors.Count > errors)
                {
                    damaged++;
                    Assert.Equal(errors + 1, game.Errors.Count);
                    // The unreadable text must be preserved unchanged: JSON under its own key,
                    // binary data under the damaged one.
                    Assert.Equal(text, Preferences.GetText(sample == "JSON" ? LegacyKey : Key + "-damaged"));
                }
                // A copy left from this round could otherwise satisfy the checks of the next.
                foreach (var key in new[] { Key, Key + "-damaged", LegacyKey })
                {
                    Preferences.Delete(key);
                }
            }
        }
        // At least 400 of the rounds must have reported damage, or the test would prove little.
        // The upper bound is 7 times 400, or 2800.
        Assert.InRange(damaged, rounds, 7 * rounds);
    }

    /// <summary>
    /// Cuts the end off, leaves a piece out, repeats a piece or overwrites one to five bytes. For
    /// 10 bytes with at = 3 and end = 6 the first three give 3, 7 and 13 bytes. As end may equal
    /// at, the bytes can also stay as they are.
    /// </summary>
    private static byte[] Damage(byte[] bytes, Random random)
    {
        var at = random.Next(bytes.Length);
        var end = random.Next(at, bytes.Length);
        switch (random.Next(4))
        {
            case 0:
                return bytes[..at];
            case 1:
                return [.. bytes[..at], .. bytes[end..]];
            case 2:
                return [.. bytes[..end], .. bytes[at..]];
            default:
                for (var i = random.Next(1, 6); i > 0; i--)
                {
                    bytes[random.Next(bytes.Length)] = (byte)random.Next(256);
                }
                return bytes;
        }
    }

    /// <summary>
    /// Overwrites each occurrence in place, so both patterns should have the same length. The
    /// search starts from the front each time and would not end if the new bytes contained the old
    /// ones.
    /// </summary>
    private static void Replace(byte[] bytes, byte[] old, byte[] changed)
    {
        for (var at = bytes.AsSpan().IndexOf(old); at >= 0; at = bytes.AsSpan().IndexOf(old))
        {
            changed.CopyTo(bytes, at);
        }
    }

    private void Store(string sample, Func<byte[], byte[]>? change = null)
    {
        change ??= bytes => bytes;
        if (sample == "JSON")
        {
            // Latin1 maps each byte to one character and back, so damaged bytes of any value
            // survive as text.
            Preferences.SetText(LegacyKey, Encoding.Latin1.GetString(change(Encoding.Latin1.GetBytes(Samples.Json))));
        }
        else
        {
            Preferences.SetText(Key, Convert.ToBase64String(change(Samples.Save(Samples.ByName[sample]))));
        }
    }
}
