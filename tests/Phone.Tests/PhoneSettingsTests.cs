/*
 * Tests the settings file that decides how the simulated phone behaves: how it is read, how wrong
 * values are handled, how changes to it reach a running game, and how a single setting is written
 * back. WriteSettings puts the text in the phone folder, and the result is seen either through
 * Device.Current.Settings or through PhoneSettings.Read, which needs only the data folder. Except
 * in the test of a running game, the file is written before the phone is first used. Errors are
 * gathered in game.Errors.
 */
using Engine;
using Phone;

namespace PhoneTests;

public sealed class PhoneSettingsTests
{
    /// <summary>
    /// The same settings in two layouts, one nested by subject and one mostly flat, and both must
    /// give the same result. The first also has a comment and a trailing comma, the second a byte
    /// order mark at its start.
    /// </summary>
    [Theory]
    [InlineData("""
        {
            "platform": "Ios", // the rest as usual
            "display": { "height": 2340, "safeArea": { "width": 1080, "height": 2240 } },
            "network": { "isOnline": false },
            "purchasing": { "purchaseFailure": "PaymentDeclined", "startFailure": null },
            "remoteConfig": { "remoteValues": { "Record": { "a": [1, "b"] }, "Text": "{\"a\":1}", "Number": 2.50 } },
        }
        """)]
    [InlineData("\uFEFF" + """
        {
            "Platform": "Ios", "Display": { "Height": 2340, "SafeArea": { "Width": 1080, "Height": 2240 } },
            "IsOnline": false, "PurchaseFailure": "PaymentDeclined",
            "RemoteValues": { "Record": "{ \"a\": [1, \"b\"] }", "Text": "{\"a\":1}", "Number": "2.50" }
        }
        """)]
    public void The_settings_file_chooses_how_the_phone_behaves(string text)
    {
        using var game = new TestGame();
        WriteSettings(game, text);
        var settings = Device.Current.Settings;
        Assert.Equal((Platform.Ios, "US", false), (settings.Platform, settings.Country, settings.Network.IsOnline));
        // Null is a proper value for startFailure and means no failure, whereas for the platform
        // it is an error.
        Assert.Equal(
            (PurchaseFailureReason.PaymentDeclined, null),
            (settings.Purchasing.PurchaseFailure, settings.Purchasing.StartFailure));
        // Remote values all become text: a record keeps its JSON as written, a string loses its
        // quotes and escapes, and 2.50 keeps its final zero.
        Assert.Equal(
            new() { ["Record"] = """{ "a": [1, "b"] }""", ["Text"] = """{"a":1}""", ["Number"] = "2.50" },
            settings.RemoteConfig.RemoteValues);
        var display = PhoneSettings.Read(game.DataFolder).Display.Create();
        Assert.Equal((1080, 2340, 2240), (display.Width, display.Height, display.SafeArea.YMax));
    }

    /// <summary>
    /// The second argument is the path that the error must name. It can stop above the wrong value
    /// itself: a bad width inside safeArea is reported as display.safeArea, and the whole safe area
    /// falls back to its default.
    /// </summary>
    [Theory]
    [InlineData(""" "platform": null """, "platform")]
    [InlineData(""" "platform": 1 """, "platform")]
    [InlineData(""" "platfrom": "Ios" """, "platfrom")]
    [InlineData(""" "display": null """, "display")]
    [InlineData(""" "display": { "safeArea": { "width": "all" } } """, "display.safeArea")]
    [InlineData(""" "ads": { "rewarded": { "outcome": "Never" }, "winsBids": false } """, "ads.rewarded.outcome")]
    [InlineData(""" "ads": { "winsBids": false, "videos": "None" } """, "ads.videos")]
    [InlineData(""" "apps": { "installedApps": null } """, "apps.installedApps")]
    [InlineData(""" "apps": ["a"] """, "apps")]
    [InlineData(""" "purchasing": { "purchaseFailure": "Declined" } """, "purchasing.purchaseFailure")]
    [InlineData(""" "remoteConfig": { "remoteValues": { "Wrong": null } } """, "remoteConfig.remoteValues.Wrong")]
    [InlineData(""" "remoteConfig": { "remoteValues": { "Half": "\ud800" } } """, "remoteConfig.remoteValues.Half")]
    public void A_wrong_value_is_named_and_leaves_all_others_in_force(string wrong, string name)
    {
        using var game = new TestGame();
        // With two dollar signs only the doubled braces insert a value, and single ones are plain
        // JSON. The nested and the flat layout are mixed on purpose, since good values of both
        // kinds must survive beside the wrong one.
        WriteSettings(game, $$"""
            { {{wrong}}, "network": { "isOnline": false }, "WinsBids": false, "RemoteValues": { "Right": 1 } }
            """);
        var settings = Device.Current.Settings;
        Assert.Contains($"\"{name}\"", Assert.Single(game.Errors).Text);
        Assert.Equal((Platform.Android, AdOutcome.Fill), (settings.Platform, settings.Ads.Rewarded.Outcome));
        Assert.Equal((1080, 1080), (settings.Display.Width, settings.Display.Create().SafeArea.Width));
        Assert.Equal(new AppSettings().InstalledApps, settings.Apps.InstalledApps);
        Assert.Equal((false, false), (settings.Network.IsOnline, settings.Ads.WinsBids));
        Assert.Equal(new() { ["Right"] = "1" }, settings.RemoteConfig.RemoteValues);
    }

    /// <summary>
    /// Broken JSON, no text at all, a bare null, and a name that is half a surrogate pair. Each
    /// gives the defaults and one error naming the path, and the file keeps its contents for its
    /// owner to repair.
    /// </summary>
    [Theory]
    [InlineData("""{ "platform": """)]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("""{ "\ud800": 1 }""")]
    public void A_file_that_holds_no_settings_is_reported_and_left_alone(string text)
    {
        using var game = new TestGame();
        var path = WriteSettings(game, text);
        Assert.Equal(Platform.Android, Device.Current.Settings.Platform);
        Assert.Contains(path, Assert.Single(game.Errors).Text);
        Assert.Equal(text, File.ReadAllText(path));
    }

    /// <summary>
    /// A width of -5 is raised to 320 and 2147483647 lowered to 10000. The safe width, one too
    /// large for a double and the other zero, then becomes the full width of the display.
    /// </summary>
    [Theory]
    [InlineData("-5", "1e999", 320)]
    [InlineData("2147483647", "0", 10_000)]
    public void A_senseless_display_becomes_one_that_can_be_played_on(string width, string safeWidth, int expected)
    {
        using var game = new TestGame();
        WriteSettings(game, $$"""
            { "display": { "width": {{width}}, "safeArea": { "width": {{safeWidth}}, "height": 1920 } } }
            """);
        Assert.Equal(new Rect(0, 0, expected, 1920), PhoneSettings.Read(game.DataFolder).Display.Create().SafeArea);
    }

    [Fact]
    public void A_senseless_wait_becomes_one_that_a_clock_can_hold()
    {
        using var game = new TestGame();
        // 1e300 fits a double but no TimeSpan, and 1e999 does not even fit a double. Every wait
        // must end between one second and a million.
        WriteSettings(game, """
            {
                "ads": { "startSeconds": 1e300, "footer": { "loadSeconds": 1e300 } },
                "purchasing": { "startSeconds": 1e300 }, "updates": { "downloadSeconds": 1e999 }
            }
            """);
        var settings = Device.Current.Settings;
        Assert.All(
            [
                settings.Ads.StartSeconds, settings.Ads.Footer.LoadSeconds,
                settings.Purchasing.StartSeconds, settings.Updates.DownloadSeconds,
            ],
            seconds => Assert.InRange(seconds, 1, 1e6));
    }

    [Fact]
    public void A_change_of_the_file_acts_in_the_running_game()
    {
        using var game = new TestGame();
        Device.TurnOn();
        var now = game.Game.Clock.GetUtcNow();
        WriteSettings(game, """{ "clock": { "daysAhead": 1.5 }, "country": "BR" }""");
        game.RunUntil(() => Device.Current.Settings.Country == "BR");
        // One and a half days are 36 hours. The comparison is exact, so the frames run while
        // waiting must not move the calendar.
        Assert.Equal(now.AddHours(36), game.Game.Clock.GetUtcNow());

        var path = WriteSettings(game, "{ half a fi");
        game.RunUntil(() => game.Errors.Count > 0);
        // A file caught half written leaves the last good settings in force. Running on for two
        // seconds shows that the same broken text is reported once and not at each look.
        game.Run(2);
        Assert.Equal("BR", Device.Current.Settings.Country);
        Assert.Single(game.Errors);

        // Without a file the defaults return, and the clock goes back to where it was.
        File.Delete(path);
        game.RunUntil(() => Device.Current.Settings.Country == "US");
        Assert.Equal(now, game.Game.Clock.GetUtcNow());
    }

    /// <summary>
    /// Each pair gives the file before and after. The new text goes in where the setting belongs,
    /// and comments, trailing commas, number formats and the spelling of existing names stay as
    /// they were. A missing group is added, and a null one is replaced.
    /// </summary>
    [Theory]
    [InlineData(null, """{ "ads": { "footer": { "outcome": "NoFill" } } }""")]
    [InlineData("\uFEFF{}", """{ "ads": { "footer": { "outcome": "NoFill" } }}""")]
    [InlineData(
        """{ "country": "BR", /* home */ }""",
        """{ "country": "BR", "ads": { "footer": { "outcome": "NoFill" } }, /* home */ }""")]
    [InlineData(
        """
        {
          // Every day another one
          "Ads": { "winsBids": false, "Footer": { "Outcome": "NoAnswer", "revenue": 1.50 }, "mrec": {} },
          "country": "BR"
        }
        """,
        """
        {
          // Every day another one
          "Ads": { "winsBids": false, "Footer": { "Outcome": "NoFill", "revenue": 1.50 }, "mrec": {} },
          "country": "BR"
        }
        """)]
    [InlineData(
        """{ "ads": { "winsBids": false // none\n}, "country": "é" }""",
        """{ "ads": { "winsBids": false, "footer": { "outcome": "NoFill" } // none\n}, "country": "é" }""")]
    [InlineData("""{ "ads": null }""", """{ "ads": { "footer": { "outcome": "NoFill" } } }""")]
    public void A_single_setting_changes_at_once_and_leaves_the_rest_of_the_file_alone(string? before, string after)
    {
        using var game = new TestGame();
        // In the raw strings \n is two characters, and here it becomes a real line break, without
        // which the // comment would swallow the rest. For null an empty file is written and
        // deleted again, which leaves the folder but no file.
        var path = WriteSettings(game, before?.Replace("\\n", "\n") ?? "");
        if (before is null)
        {
            File.Delete(path);
        }
        Device.Current.Change(phone => phone.Ads.Footer.Outcome, AdOutcome.NoFill);
        // No frame runs in between, so the change must be in force as soon as Change returns.
        Assert.Equal(AdOutcome.NoFill, Device.Current.Settings.Ads.Footer.Outcome);
        Assert.Equal(after.Replace("\\n", "\n"), File.ReadAllText(path));
        Assert.Equal(AdOutcome.NoFill, PhoneSettings.Read(game.DataFolder).Ads.Footer.Outcome);
        // Assert.All also holds for an empty list; an error is accepted only if it is the
        // complaint about a null group.
        Assert.All(game.Errors, error => Assert.Contains("null is wrong there", error.Text));
    }

    /// <summary>
    /// Change must not overwrite what it cannot understand: the text stays, and so does the old
    /// outcome in the running game.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("[]")]
    [InlineData("""{ "\ud800": 1 }""")]
    [InlineData("""{ "ads": { "footer": { "outcome": "Fill" } }, """)]
    public void No_setting_changes_in_a_file_that_cannot_be_read(string text)
    {
        using var game = new TestGame();
        var path = WriteSettings(game, text);
        Device.Current.Change(phone => phone.Ads.Footer.Outcome, AdOutcome.NoFill);
        Assert.Equal((text, AdOutcome.Fill), (File.ReadAllText(path), Device.Current.Settings.Ads.Footer.Outcome));
        // Reading the broken file can report an error of its own first, so only the last one is
        // checked.
        Assert.Contains("cannot be changed", game.Errors[^1].Text);
    }

    private static string WriteSettings(TestGame game, string text)
    {
        var path = Path.Combine(game.DataFolder, "phone", "settings.json");
        // A new game may not have a phone folder yet, and writing the file would fail without it.
        // Creating one that exists does nothing.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        return path;
    }
}
