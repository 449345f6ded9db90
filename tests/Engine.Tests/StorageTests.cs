/*
 * Checks that preferences survive restarts, damage, locked files and sudden ends. Each test gets
 * its own game and data folder, changes values through Preferences and then looks at the files:
 * preferences.json, the save before it in ".last", a half-written one in ".new", and files set
 * aside as ".damaged". Flush writes at once and reports whether it worked, while Close and Restart
 * save what is still unsaved. Two saves are thus needed before ".last" differs from the file.
 */
using Engine;

namespace EngineTests;

public sealed class StorageTests : IDisposable
{
    private readonly TestGame game = new();

    /// <summary>
    /// Read anew from the game each time, because a restart replaces the Game and its preferences.
    /// </summary>
    private Preferences Preferences => game.Game.Preferences;

    private string FilePath => Path.Combine(game.DataFolder, "preferences.json");

    public void Dispose() => game.Dispose();

    /// <summary>
    /// While the stream is open, no one else can open the file through .NET, not even within this
    /// process.
    /// </summary>
    private static FileStream Hold(string path) => new(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None);

    [Fact]
    public void Preferences_come_back_in_the_next_run()
    {
        const string Odd = "ä \"quoted\" \n 麻雀 🀄";
        Assert.Equal((0, "", false), (Preferences.GetInt("n"), Preferences.GetText("n"), Preferences.Has("n")));
        Preferences.SetInt("n", int.MinValue);
        Preferences.SetText("t", Odd);
        Preferences.SetText("gone", "x");
        Preferences.Delete("gone");

        game.Restart();

        Assert.Equal((int.MinValue, Odd), (Preferences.GetInt("n"), Preferences.GetText("t")));
        // A value read as the wrong kind gives the same as a missing one: 0 or an empty text.
        Assert.Equal((0, ""), (Preferences.GetInt("t"), Preferences.GetText("n")));
        Assert.False(Preferences.Has("gone"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"n\":2")]
    [InlineData("[1]")]
    [InlineData("{\"n\":1.5}")]
    public void A_damaged_file_is_set_aside_and_the_last_good_copy_used(string damage)
    {
        Preferences.SetInt("n", 1);
        Assert.True(Preferences.Flush());
        // Saved when the game closes; the file then holds 2 and ".last" keeps the 1 flushed
        // before.
        Preferences.SetInt("n", 2);
        game.Close();
        File.WriteAllText(FilePath, damage);

        game.Restart();

        // The value comes from ".last", one save behind the damaged file.
        Assert.Equal(1, Preferences.GetInt("n"));
        Assert.Contains("preferences.json.damaged", Assert.Single(game.Errors).Text);
        Assert.Equal(damage, File.ReadAllText(FilePath + ".damaged"));
        Preferences.SetInt("n", 3);
        game.Close();
        File.WriteAllText(FilePath, damage);
        File.WriteAllText(FilePath + ".last", damage);

        game.Restart();

        // With both copies damaged, the game starts without the value.
        Assert.False(Preferences.Has("n"));
        Assert.Equal(2, game.Errors.Count);
        // ".damaged" is taken by the first damaged file and must not be overwritten, so a number
        // is added.
        Assert.True(File.Exists(FilePath + ".damaged-2"));
    }

    [Fact]
    public void A_file_that_the_disk_cannot_read_is_set_aside_unless_the_last_good_copy_cannot_be_read_either()
    {
        const string unreadable = "/proc/self/mem";
        if (!File.Exists(unreadable))
        {
            // Only Linux has a file whose first bytes nobody can read.
            return;
        }
        Preferences.SetInt("n", 1);
        Assert.True(Preferences.Flush());
        Preferences.SetInt("n", 2);
        game.Close();
        var copy = File.ReadAllText(FilePath + ".last");
        Break(FilePath);
        Break(FilePath + ".last");

        // When neither copy can be read, the game refuses to start and leaves both under their
        // names, instead of beginning empty and saving over them.
        Assert.Throws<ClosedFileException>(game.Restart);
        Assert.Equal([FilePath, FilePath + ".last"], Directory.GetFiles(game.DataFolder, "preferences*").Order());

        // The link must go first, or the text would be written through it into the file it points
        // to.
        File.Delete(FilePath + ".last");
        File.WriteAllText(FilePath + ".last", copy);
        game.Restart();
        Assert.Equal(1, Preferences.GetInt("n"));
        Assert.Contains("preferences.json.damaged", Assert.Single(game.Errors).Text);

        static void Break(string path)
        {
            File.Delete(path);
            File.CreateSymbolicLink(path, unreadable);
        }
    }

    [Fact]
    public void A_file_that_comes_within_reach_after_the_start_is_kept()
    {
        // The game of this test has already started without a file, so it knows nothing of these
        // values.
        File.WriteAllText(FilePath, """{"n":2}""");
        File.WriteAllText(FilePath + ".last", """{"n":1}""");
        Preferences.SetInt("n", 0);
        Assert.True(Preferences.Flush());
        // A file that the game has not read is set aside before the save takes its place, and
        // ".last" stays untouched.
        Assert.Equal("""{"n":2}""", File.ReadAllText(FilePath + ".damaged"));
        Assert.Equal("""{"n":1}""", File.ReadAllText(FilePath + ".last"));
        Assert.Equal("""{"n":0}""", File.ReadAllText(FilePath));
        Assert.Contains("preferences.json.damaged", Assert.Single(game.Errors).Text);
    }

    [Fact]
    public void A_file_that_another_program_holds_is_waited_for_and_never_replaced_by_its_older_copy()
    {
        Preferences.SetInt("n", 1);
        Assert.True(Preferences.Flush());
        Preferences.SetInt("n", 2);
        game.Close();
        var before = File.ReadAllText(FilePath);
        using (Hold(FilePath))
        {
            // A locked file is not a damaged one: taking the 1 from ".last" would lose the 2, so
            // the start fails instead.
            Assert.Throws<ClosedFileException>(game.Restart);
        }
        Assert.Equal(before, File.ReadAllText(FilePath));

        var other = Hold(FilePath);
        var end = new Thread(() =>
        {
            // Shorter than the time for which a start waits for the file, so the restart succeeds
            // with the newest value.
            Thread.Sleep(100);
            other.Dispose();
        });
        end.Start();
        game.Restart();
        end.Join();
        Assert.Equal(2, Preferences.GetInt("n"));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_spare_copy_that_another_program_holds_stops_no_saving()
    {
        File.WriteAllText(FilePath + ".last", "{}");
        using (Hold(FilePath + ".last"))
        {
            for (var i = 1; i < 5; i++)
            {
                Preferences.SetInt("n", i);
                Assert.True(Preferences.Flush());
            }
        }
        // Four saves had no access to the spare copy, but only one message is given, and it is no
        // failure.
        Assert.Contains("spare copy", Assert.Single(game.Messages).Text);
        game.Restart();
        Assert.Equal(4, Preferences.GetInt("n"));
    }

    [Fact]
    public void A_read_only_spare_copy_is_renewed()
    {
        File.WriteAllText(FilePath + ".last", "{}");
        File.SetAttributes(FilePath + ".last", FileAttributes.ReadOnly);
        // The first save has nothing to put aside; the second moves the 1 into ".last", over the
        // read-only file.
        for (var i = 1; i < 3; i++)
        {
            Preferences.SetInt("n", i);
            Assert.True(Preferences.Flush());
        }
        Assert.Equal("""{"n":1}""", File.ReadAllText(FilePath + ".last"));
    }

    [Fact]
    public void What_a_killed_game_has_left_half_written_stops_no_saving_while_another_program_reads_it()
    {
        // A cut-off save from an earlier run, held open so that its name can't be used again.
        File.WriteAllText(FilePath + ".new", "{");
        using (Hold(FilePath + ".new"))
        {
            Preferences.SetInt("n", 1);
            Assert.True(Preferences.Flush());
        }
        Assert.Equal("""{"n":1}""", File.ReadAllText(FilePath));
    }

    [Fact]
    public void What_cannot_replace_a_file_lies_beside_it_until_it_can()
    {
        // A folder whose name leaves no room for another ending can't make way, as a file can't that is open elsewhere.
        var path = Path.Combine(game.DataFolder, new string('n', 248));
        Directory.CreateDirectory(path);
        SafeFile.Write(path, "1"u8);
        SafeFile.Write(path, "2"u8);
        // The newest content counts as the file although it still lies beside the folder under
        // another name.
        Assert.True(SafeFile.Exists(path));
        Assert.Equal("2", SafeFile.ReadAllText(path));

        Directory.Delete(path);
        // Reading moves the waiting content to its place, and nothing is left beside it.
        Assert.Equal("2", SafeFile.ReadAllText(path));
        Assert.Equal("2", File.ReadAllText(path));
        Assert.Equal([path], Directory.GetFiles(game.DataFolder));
    }

    [Fact]
    public void A_folder_in_the_files_place_makes_way()
    {
        game.Close();
        File.Delete(FilePath);
        Directory.CreateDirectory(FilePath);
        game.Restart();
        Assert.Contains("preferences.json.damaged", Assert.Single(game.Errors).Text);
        Preferences.SetInt("n", 1);
        Assert.True(Preferences.Flush());
        game.Restart();
        Assert.Equal(1, Preferences.GetInt("n"));
        Assert.True(Directory.Exists(FilePath + ".damaged"));
    }

    [Fact]
    public void A_folder_that_refuses_is_told_once_and_the_game_goes_on()
    {
        game.Close();
        // A file in the folder's place stops even the administrator.
        var blocked = Path.Combine(game.DataFolder, "blocked");
        File.WriteAllText(blocked, "");
        using var other = new TestGame(dataFolder: blocked);
        for (var i = 1; i < 4; i++)
        {
            other.Game.Preferences.SetInt("n", i);
            // Each save fails and says so, but the values stay in memory and the error is logged
            // only the first time.
            Assert.False(other.Game.Preferences.Flush());
        }
        Assert.Equal(3, other.Game.Preferences.GetInt("n"));
        Assert.Single(other.Errors);
    }

    [Fact]
    public void The_background_writes_what_a_whole_frame_has_changed_and_nothing_of_the_next()
    {
        Preferences.SetInt("spent", 1);
        Preferences.FlushSoon();
        // Set after FlushSoon but within the same frame, so it is written along with "spent": no
        // save may hold one without the other.
        Preferences.SetInt("bought", 1);
        Assert.False(Preferences.IsOnDisk);
        game.Frame();
        Preferences.SetInt("next", 1);

        // Ends the game without the save of an orderly close, so only what the frame has handed
        // over can come back.
        game.KillAndRestart();

        Assert.Equal((1, 1, 0), (Preferences.GetInt("spent"), Preferences.GetInt("bought"), Preferences.GetInt("next")));
        Preferences.SetInt("paid", 1);
        Assert.True(Preferences.Flush());
        Assert.Contains("\"paid\":1", File.ReadAllText(FilePath));
    }

    [Fact]
    public void What_is_changed_together_reaches_the_disk_in_one_piece()
    {
        Assert.True(Preferences.ChangeTogether(() =>
        {
            Preferences.SetInt("paid", 1);
            // Neither a flush nor a nested ChangeTogether writes anything before the outermost
            // call ends; the file doesn't exist even after both.
            Preferences.Flush();
            Preferences.ChangeTogether(() => Preferences.SetInt("noted", 1));
            Assert.False(File.Exists(FilePath));
            Preferences.SetInt("granted", 1);
        }));
        // The keys are written in alphabetical order, not in the order in which they were set.
        Assert.Equal("""{"granted":1,"noted":1,"paid":1}""", File.ReadAllText(FilePath));
    }

    [Fact]
    public void Threads_may_write_and_flush_at_once()
    {
        Parallel.For(0, 400, i =>
        {
            Preferences.SetInt($"n{i}", i);
            if (i % 20 == 0)
            {
                // Twenty flushes run among 400 changes from several threads. What comes after the
                // last of them is saved by the restart.
                Assert.True(Preferences.Flush());
            }
        });
        game.Restart();
        Assert.All(Enumerable.Range(0, 400), i => Assert.Equal(i, Preferences.GetInt($"n{i}")));
    }
}
