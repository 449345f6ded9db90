/*
 * Tests a simulated phone through what a running game and its player can see of it: stored
 * records, a full or closed disk, saved games, link cards and vibration. Each test builds its own
 * TestGame and disposes it at the end, and reaches the phone through the static Device.Current.
 * Time passes only when a test asks for it with Frame, Run or RunUntil, so whatever arrives later
 * has to be waited for that way. Failures are staged with real files and links in the game's data
 * folder.
 */
using Engine;
using Phone;

namespace PhoneTests;

public sealed class DeviceTests
{
    [Fact]
    public void What_the_phone_remembers_outlives_the_apps_own_records()
    {
        using var game = new TestGame();
        game.Game.Preferences.SetText("progress", "far");
        Device.Current.Storage.Write("purchases", new List<string> { "no-ads" });
        // The game is closed before its preferences file is deleted, so that the running game
        // cannot write the file again before the restart.
        game.Close();
        File.Delete(Path.Combine(game.DataFolder, "preferences.json"));

        // An orderly restart and a killed one follow each other, and the phone's record has to
        // come through both.
        game.Restart();
        game.KillAndRestart();

        Assert.False(game.Game.Preferences.Has("progress"));
        Assert.Equal(["no-ads"], Device.Current.Storage.Read<List<string>>("purchases"));
        // A key that was never written reads as an empty list, not as null, which Assert.Empty
        // would reject.
        Assert.Empty(Device.Current.Storage.Read<List<string>>("messages"));
    }

    [Theory]
    [InlineData("[")]
    [InlineData("null")]
    [InlineData(@"{ ""Platform"": 7 }")]
    [InlineData(@"{ ""Country"": null }")]
    [InlineData(null)]
    public void What_the_phone_cannot_remember_is_set_aside_and_reported(string? text)
    {
        using var game = new TestGame();
        var path = Path.Combine(game.DataFolder, "phone", "state.json");
        // This first write creates the phone folder; without it the delete and the writes below
        // would fail on a missing directory.
        Device.Current.Storage.Write("state", new PhoneSettings());
        File.Delete(path);
        if (text is null)
        {
            // A link to itself cannot be resolved, so opening it fails even though the name is
            // taken. This stands for a file that exists but cannot be read, as opposed to one with
            // bad contents.
            File.CreateSymbolicLink(path, path);
        }
        else
        {
            File.WriteAllText(path, text);
        }
        Assert.Equal("US", Device.Current.Storage.Read<PhoneSettings>("state").Country);
        // The bad file costs one error and yields the default country US. The write and read that
        // follow show that it does not block the key afterwards.
        Assert.Contains("set aside", Assert.Single(game.Errors).Text);
        Device.Current.Storage.Write("state", new PhoneSettings { Country = "BR" });
        Assert.Equal("BR", Device.Current.Storage.Read<PhoneSettings>("state").Country);
    }

    [Theory]
    [InlineData("/dev", "ma_phone_disk_closed")]
    [InlineData("/dev/full", "ma_phone_disk_full")]
    public void The_player_hears_each_time_that_nothing_can_be_saved_and_why(string inTheWay, string reason)
    {
        if (!Path.Exists(inTheWay))
        {
            // Only Linux has a file that is always full.
            return;
        }
        using var game = new TestGame(hooks: [new(StartPhase.CodeLoaded, PhoneView.Start)]);
        Device.TurnOn();
        // Saving preferences goes through this name, so a link here sends the write to a
        // directory, which cannot be opened as a file, or to a device that reports a full disk.
        var obstacle = Path.Combine(game.DataFolder, "preferences.json.new");
        File.CreateSymbolicLink(obstacle, inTheWay);
        Save(1);
        game.RunUntil(() => Device.Current.Screen.Top is DiskNotice);
        game.Frame(2);
        Assert.Contains(reason, game.Texts);
        // A second refusal while the notice is still open adds neither another notice nor another
        // error: one Close leaves the screen empty.
        Save(2);
        Device.Current.Screen.Top!.Close();
        Assert.Null(Device.Current.Screen.Top);

        File.Delete(obstacle);
        Save(2);
        // The copy is taken while 2 is the last number saved. The later refusals do not touch it,
        // so the restart on it must give 2.
        var disk = game.CopyDisk();
        RefuseAgain(3);
        RefuseAgain(4);
        Device.Current.Screen.Top!.Close();
        Assert.Null(Device.Current.Screen.Top);
        // One error each comes from Save(1), RefuseAgain(3) and RefuseAgain(4). The refused
        // Save(2) adds none because no save had succeeded since the one before it.
        Assert.Equal(3, game.Errors.Count);
        game.RestartOn(disk);
        Assert.Equal(2, game.Game.Preferences.GetInt("wins"));

        void RefuseAgain(int wins)
        {
            // A successful save has to come between two refusals for the second to count as new,
            // so the link is removed, the previous number saved, and the link put back.
            File.Delete(obstacle);
            Save(wins - 1);
            File.CreateSymbolicLink(obstacle, inTheWay);
            Save(wins);
            Assert.IsType<DiskNotice>(Device.Current.Screen.Top);
        }

        void Save(int wins)
        {
            game.Game.Preferences.SetInt("wins", wins);
            game.Game.Preferences.Flush();
        }
    }

    [Fact]
    public async Task A_damaged_saved_game_is_passed_over_and_can_be_saved_anew()
    {
        using var game = new TestGame();
        var path = Path.Combine(game.DataFolder, "phone", "saved-games.json");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // The first entry is null and so damaged, while the second is whole. Opening the first
        // must still succeed, and the second must keep its two bytes.
        File.WriteAllText(path, """{ "Games": { "first": null, "second": { "Data": "AQI=" } } }""");
        await Ask(SavedGames.Instance.Authenticate());
        var (status, first) = await Ask(SavedGames.Instance.Open("first"));
        Assert.Equal(SavedGameStatus.Success, status);
        Assert.Equal(SavedGameStatus.Success, await Ask(SavedGames.Instance.Commit(first!, "", [7])));
        Assert.Equal([7], (await Ask(SavedGames.Instance.Read(first!))).Data!);
        var (_, second) = await Ask(SavedGames.Instance.Open("second"));
        Assert.Equal([1, 2], (await Ask(SavedGames.Instance.Read(second!))).Data!);

        // Runs frames until the answer is there and only then hands it to await; awaiting at once
        // would wait on a game that nobody moves forward.
        Task<T> Ask<T>(Task<T> answer)
        {
            game.RunUntil(() => answer.IsCompleted);
            return answer;
        }
    }

    /// <summary>
    /// The address, subject and body of a mail link are unescaped and joined by blank lines. The
    /// link must be split at &amp; before unescaping, or the body c%26d would break apart at its
    /// own &amp;.
    /// </summary>
    [Theory]
    [InlineData("https://example.com/terms?a=b", PhoneCardKind.WebPage, "https://example.com/terms?a=b")]
    [InlineData("mailto:a%40example.com?subject=A%20b&body=c%26d", PhoneCardKind.Email, "a@example.com\n\nA b\n\nc&d")]
    public void A_link_is_named_on_a_card_and_can_be_copied(string url, PhoneCardKind kind, string text)
    {
        using var game = new TestGame();
        Assert.True(LinkOpener.Open(url));
        var card = Assert.IsType<PhoneCard>(Device.Current.Screen.Top);
        Assert.Equal((kind, text), (card.Kind, card.Text));
        card.Copy();
        Assert.Equal(text, game.Game.Clipboard.Text);
        card.Close();
        Assert.Null(Device.Current.Screen.Top);
    }

    /// <summary>
    /// Refusal is a return value of false, also for empty text and null, and no card appears.
    /// </summary>
    [Theory]
    [InlineData("file:///etc/passwd")]
    [InlineData("javascript:alert(1)")]
    [InlineData("market://details?id=a")]
    [InlineData("example.com")]
    [InlineData("")]
    [InlineData(null)]
    public void Other_links_open_nothing(string? url)
    {
        using var game = new TestGame();
        Assert.False(LinkOpener.Open(url));
        Assert.Null(Device.Current.Screen.Top);
    }

    [Fact]
    public void The_picture_trembles_while_the_phone_vibrates()
    {
        using var game = new TestGame();
        Assert.Equal(0, Device.Current.Shake.Offset.Length());
        using var player = new JavaClass("com.hollin.engine.EnginePlayer");
        using var activity = player.GetStatic<JavaObject>("currentActivity");
        using var vibrator = activity.Call<JavaObject>("getSystemService", "vibrator");
        // The length is a long of 10 milliseconds. One frame later the picture is off its place,
        // and after a further 0.2 seconds it must rest at exactly zero.
        vibrator.Call("vibrate", 10L);
        game.Frame();
        Assert.InRange(Device.Current.Shake.Offset.Length(), 0.01f, 10);
        game.Run(0.2);
        Assert.Equal(0, Device.Current.Shake.Offset.Length());
    }
}
