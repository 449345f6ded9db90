/*
 * Checks that Converter turns the old files and preferences into the current record of custom
 * events. Launch starts a game and writes the old data into its preferences and data folder; the
 * tests then convert, and one goes on to save the result and clear the old data. GetVersion tells
 * the states apart: 0 while old data waits, 1 once the new record is saved, null when there is
 * neither.
 */
using System.Globalization;
using Engine;
using Ostrel;
using Ostrel.CustomEvents;
using Ostrel.OldHVCustomEvents;

namespace OstrelTests;

/// <summary>Versions before the custom events' module have left two files and four preferences.</summary>
public class ConverterTests
{
    /// <summary>
    /// Longer than the 40 characters a condition name may have, so conversion cuts it to 39.
    /// </summary>
    private static readonly string LongName = new('n', 45);

    /// <summary>
    /// Keys and values are parallel lists: the value at an index tells whether the rule at that
    /// index has been triggered. The last name repeats the first in other case and with the
    /// opposite value, to show which of the two wins.
    /// </summary>
    private static readonly string Conditions = $$$"""
        {"keys":[
          {"name":"played_3_days","conditions":[{"values":[{"metric":0,"minValue":3.0,"maxValue":-1.0}]}],
           "limit":{"metric":6,"minValue":-1.0,"maxValue":30.0}},
          {"name":"{{{LongName}}}","conditions":[],"limit":{"metric":0,"minValue":-1.0,"maxValue":-1.0}},
          {"name":"never","conditions":[],"limit":{"metric":0,"minValue":-1.0,"maxValue":-1.0}},
          {"name":"PLAYED_3_DAYS","conditions":[],"limit":{"metric":0,"minValue":-1.0,"maxValue":-1.0}}
        ],"values":[true,true,false,false]}
        """;

    /// <summary>
    /// A null text leaves the file out altogether, which is not the same as an empty or broken
    /// file.
    /// </summary>
    private static TestGame Launch(string? conditions, string? events)
    {
        var game = new TestGame();
        var stored = game.Game.Preferences;
        stored.SetText("PrefsTimeDayInstallationCustomEvents", "3/14/2021 9:26:53 PM");
        stored.SetText("PrefsTotalTimePlayed", "");
        stored.SetText("PrefsStartSessionTimeStamp", "6/15/2026 10:00:00 AM");
        stored.SetText("PrefsDailySessionTimeStamp", "6/14/2026 8:00:00 AM");
        Write("conditions.et", conditions);
        Write("events.et", events);
        return game;

        void Write(string name, string? text)
        {
            if (text is not null)
            {
                File.WriteAllText(Path.Combine(game.DataFolder, name), text);
            }
        }
    }

    [Fact]
    public void Counters_sent_events_and_dates_are_carried_over_once()
    {
        // Each number names a counter: 0 becomes EndGame with 12, 4 becomes SecondsPlayed with
        // 3600. The unknown 99 is dropped together with its 7, without shifting the pairs after
        // it.
        using var game = Launch(Conditions, """{"keys":[0,1,2,99,3,4],"values":[12,5,40,7,9,3600]}""");
        Assert.Equal((0, true), (Converter.GetVersion(), Converter.HasToBeConverted()));
        var converted = Converter.ConvertToTheLatestVersion()!;
        // Only rules whose value is true count as triggered, so "never" is missing.
        Assert.Equal(["played_3_days", LongName[..39]], converted.TriggeredConditions);
        Assert.Empty(converted.WaitingToBeSentEvents);
        Assert.Equal(["DailySession 9", "EndGame 12", "Interstitial 5", "SecondsPlayed 3600", "StartSession 40"],
            converted.Events.Select(counter => $"{counter.Key} {counter.Value}").Order());
        // The old texts hold local time, which is four hours behind UTC here: 9:26:53 PM on March
        // 14 becomes 01:26:53 on the 15th.
        Assert.Equal("2021-03-15 01:26:53Z, 2026-06-14 12:00:00Z", string.Create(CultureInfo.InvariantCulture,
            $"{converted.InstalationDate:u}, {converted.DailySessionTimeStamp:u}"));

        // Saving comes before clearing, so at each moment at least one of the two forms exists.
        CustomEventLib.SaveData(converted);
        Converter.ClearObsoletData();
        Assert.Equal((1, null), (Converter.GetVersion(), Converter.ConvertToTheLatestVersion()));
        CustomEventLib.ClearData();
        Assert.Equal((null, false), (Converter.GetVersion(), Converter.HasToBeConverted()));
        Assert.Empty(Directory.GetFiles(game.DataFolder, "*.et"));
    }

    [Fact]
    public void Old_rules_keep_their_meaning_and_one_name_is_one_rule()
    {
        using var game = Launch(Conditions, events: null);
        var rules = Converter.ConvertConditions();
        // Four stored rules become three, and the first of the two equal names keeps its value,
        // true.
        Assert.Equal([true, true, false], rules.Values);
        var first = rules.Keys.First();
        var limit = first.Limit!;
        // The old metric 6 becomes DaysAfterInstall and 0 becomes LaunchDays; a bound of -1 is
        // carried over unchanged.
        Assert.Equal((Metric.DaysAfterInstall, -1, 30), (limit.Metric, limit.MinValue, limit.MaxValue));
        var condition = Assert.Single(Assert.Single(first.Conditions!));
        Assert.Equal((Metric.LaunchDays, 3, -1), (condition.Metric, condition.MinValue, condition.MaxValue));
    }

    /// <summary>
    /// Lists of unequal length, a repeated key and JSON that breaks off each spoil the whole file
    /// and log one error. A missing file and empty lists log none.
    /// </summary>
    [Theory]
    [InlineData(null, 0)]
    [InlineData("""{"keys":[],"values":[]}""", 0)]
    [InlineData("""{"keys":[4,0],"values":[60]}""", 1)]
    [InlineData("""{"keys":[4,4],"values":[60,60]}""", 1)]
    [InlineData("""{"keys":[4],""", 1)]
    public void A_file_that_cannot_be_read_counts_as_none(string? events, int errors)
    {
        using var game = Launch(conditions: null, events);
        var converted = Converter.ConvertToTheLatestVersion()!;
        Assert.Equal((0, 0), (converted.Events.Count, converted.TriggeredConditions.Count));
        // The dates come from the preferences, so they survive an unreadable events file.
        Assert.Equal(2021, converted.InstalationDate.Year);
        Assert.Equal(errors, game.Errors.Count(error => error.Text.StartsWith("Could not load Event File")));
    }

    [Fact]
    public void A_date_that_cannot_be_read_stops_the_conversion_and_nothing_is_lost()
    {
        using var game = Launch(Conditions, events: null);
        game.Game.Preferences.SetText(nameof(HVCustomPrefsPaths.PrefsDailySessionTimeStamp), "yesterday");
        // Unlike a broken file, a broken date yields no record at all. The old data stays, and the
        // conversion is still due afterwards.
        Assert.Null(Converter.ConvertToTheLatestVersion());
        Assert.Single(game.Errors);
        Assert.True(Converter.HasToBeConverted());
    }
}
