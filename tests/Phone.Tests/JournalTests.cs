/*
 * Tests the journal, a text file in the phone folder that records what the app tells its services,
 * such as analytics, attribution and crash reports. Tests call the services as an app would, close
 * the game, and then read the file. They also cover a journal grown too large and one locked by
 * another program.
 */
using Engine;
using Phone;

namespace PhoneTests;

public class JournalTests
{
    [Fact]
    public void Developers_read_what_each_service_hears_in_order_and_what_it_drops()
    {
        using var game = new TestGame();
        FacebookSdk.Initialize(new FacebookOptions { AppId = "app-key", ClientToken = "token" }, () => { });
        AttributionService.Instance.Initialize("developer-key", null, null!);
        AnalyticsService.LogEvent("early", new AnalyticsParameter("level", 7L));
        AnalyticsService.SetCollectionEnabled(true);
        AnalyticsService.LogEvent("late", new("level", 7L), new("share", 0.25), new("theme", "Sea"));
        FacebookSdk.LogAppEvent("late", null, new Dictionary<string, object> { ["level"] = 7L, ["theme"] = "Sea" });
        AttributionService.Instance.SendEvent("bought", new Dictionary<string, string> { ["af_revenue"] = "3.493" });
        // The refused event makes the service throw to its caller, yet the journal still has to
        // keep the call, marked as refused.
        Device.Current.Settings.Facebook.RefusedEvent = "bad";
        Assert.Throws<ServiceException>(() => FacebookSdk.LogAppEvent("bad"));
        CrashReporter.Log("two\nlines");
        CrashReporter.SetCollectionEnabled(false);
        CrashReporter.SetCustomKey("a", "b");
        // Switching collection off outlives the restart, which is why the line logged afterwards
        // is marked as dropped.
        game.Restart();
        CrashReporter.Log("later");
        game.Close();

        var journal = Read(game);
        // The first line is left out here and checked by its beginning below. From lines with a
        // time stamp 25 characters are cut, 23 of time and two spaces; the second half of the
        // broken message has no stamp and keeps its indent. The empty last line comes from the
        // line break that ends the file.
        Assert.Equal(
            """
            AttributionService.Initialize(none)
            AnalyticsService.LogEvent("early", [level: long 7])  -- dropped: collection is off
            AnalyticsService.SetCollectionEnabled(bool True)
            AnalyticsService.LogEvent("late", [level: long 7, share: double 0.25, theme: "Sea"])
            FacebookSdk.LogAppEvent("late", none, [level: long 7, theme: "Sea"])
            AttributionService.SendEvent("bought", [af_revenue: "3.493"])
            FacebookSdk.LogAppEvent("bad", none, none)  -- refused
            Crashlytics.Log("two
                lines")
            Crashlytics.SetCollectionEnabled(bool False)
            Crashlytics.SetCustomKey("a", "b")  -- dropped: collection is off
            Crashlytics.Log("later")  -- dropped: collection is off

            """,
            string.Join("\n", journal.Split('\n')[1..].Select(line => line.StartsWith("2026") ? line[25..] : line)));
        Assert.StartsWith("2026-06-15 12:00:00.000  FacebookSdk.Initialize(FacebookOptions (cookie True", journal);
        // The search is case-sensitive, so SetCustomKey passes while any of the keys handed over
        // above would be found.
        Assert.DoesNotContain("key", journal);
        Assert.DoesNotContain("token", journal);
    }

    [Fact]
    public void A_full_journal_makes_room_for_a_new_one()
    {
        using var game = new TestGame();
        // Two million characters overfill the journal. After the restart the new one holds only
        // the short entry, and the full one is kept under the name ending in .old.
        CrashReporter.Log(new string('x', 2_000_000));
        game.Restart();
        CrashReporter.Log("new");
        game.Close();
        Assert.InRange(Read(game).Length, 1, 100);
        Assert.True(File.Exists(Path.Combine(game.DataFolder, "phone", "journal.txt.old")));
    }

    [Fact]
    public void What_is_heard_while_another_program_holds_the_journal_is_written_later()
    {
        using var game = new TestGame();
        CrashReporter.Log("before");
        game.Restart();
        // FileShare.None keeps everyone else out of the file until the block ends. The test waits
        // for the warning, which shows that a write was tried and failed while the lock was held.
        using (new FileStream(
            Path.Combine(game.DataFolder, "phone", "journal.txt"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            CrashReporter.Log("meanwhile");
            game.RunUntil(() => game.Messages.Any(message => message.Level == LogLevel.Warning));
        }
        CrashReporter.Log("afterwards");
        game.Close();
        // Splitting gives one piece more than there are entries, hence the minus one. Three
        // entries mean that the one from the locked time was neither lost nor written twice.
        Assert.Equal(3, Read(game).Split("Crashlytics.Log").Length - 1);
    }

    /// <summary>
    /// Callers close the game first, so that the entries are in the file by then.
    /// </summary>
    private static string Read(TestGame game) =>
        File.ReadAllText(Path.Combine(game.DataFolder, "phone", "journal.txt"));
}
