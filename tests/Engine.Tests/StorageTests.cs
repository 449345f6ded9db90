using Engine;

namespace EngineTests;

public sealed class StorageTests : IDisposable
{
    private readonly TestFolder folder = new();

    private string FilePath => Path.Combine(folder.Path, "preferences.json");

    public void Dispose() => folder.Dispose();

    [Fact]
    public void Preferences_come_back_in_the_next_run()
    {
        const string Odd = "ä \"quoted\" \n 麻雀 🀄";
        using (var game = new TestGame(dataFolder: folder.Path))
        {
            var preferences = game.Game.Preferences;
            Assert.Equal((0, "", false), (preferences.GetInt("n"), preferences.GetText("n"), preferences.Has("n")));
            preferences.SetInt("n", int.MinValue);
            preferences.SetText("t", Odd);
            preferences.SetText("gone", "x");
            preferences.Delete("gone");
        }
        using (var game = new TestGame(dataFolder: folder.Path))
        {
            var preferences = game.Game.Preferences;
            Assert.Equal((int.MinValue, Odd), (preferences.GetInt("n"), preferences.GetText("t")));
            Assert.Equal((0, ""), (preferences.GetInt("t"), preferences.GetText("n")));
            Assert.False(preferences.Has("gone"));
        }
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"n\":2")]
    [InlineData("[1]")]
    [InlineData("{\"n\":1.5}")]
    public void A_damaged_file_is_set_aside_and_the_last_good_copy_used(string damage)
    {
        using (var game = new TestGame(dataFolder: folder.Path))
        {
            game.Game.Preferences.SetInt("n", 1);
            Assert.True(game.Game.Preferences.Flush());
            game.Game.Preferences.SetInt("n", 2);
        }
        File.WriteAllText(FilePath, damage);
        using (var game = new TestGame(dataFolder: folder.Path))
        {
            Assert.Equal(1, game.Game.Preferences.GetInt("n"));
            Assert.Contains("preferences.json.damaged", Assert.Single(game.Errors).Text);
            Assert.Equal(damage, File.ReadAllText(FilePath + ".damaged"));
            game.Game.Preferences.SetInt("n", 3);
        }
        File.WriteAllText(FilePath, damage);
        File.WriteAllText(FilePath + ".last", damage);
        using (var game = new TestGame(dataFolder: folder.Path))
        {
            Assert.False(game.Game.Preferences.Has("n"));
            Assert.Equal(2, game.Errors.Count);
            Assert.True(File.Exists(FilePath + ".damaged-2"));
        }
    }

    [Fact]
    public void A_folder_that_refuses_is_told_once_and_the_game_goes_on()
    {
        // A file in the folder's place stops even the administrator.
        var blocked = Path.Combine(folder.Path, "blocked");
        File.WriteAllText(blocked, "");
        using var game = new TestGame(dataFolder: blocked);
        for (var i = 1; i < 4; i++)
        {
            game.Game.Preferences.SetInt("n", i);
            Assert.False(game.Game.Preferences.Flush());
        }
        Assert.Equal(3, game.Game.Preferences.GetInt("n"));
        Assert.Single(game.Errors);
    }

    [Fact]
    public void Threads_may_write_and_flush_at_once()
    {
        using (var game = new TestGame(dataFolder: folder.Path))
        {
            var preferences = game.Game.Preferences;
            Parallel.For(0, 400, i =>
            {
                preferences.SetInt($"n{i}", i);
                if (i % 20 == 0)
                {
                    Assert.True(preferences.Flush());
                }
            });
        }
        using (var game = new TestGame(dataFolder: folder.Path))
        {
            Assert.All(Enumerable.Range(0, 400), i => Assert.Equal(i, game.Game.Preferences.GetInt($"n{i}")));
        }
    }
}
