/*
 * Tests what the monthly themes work out from their data: which month's journey runs, which levels
 * hold a chest, and which title, set and pictures are shown. The tests change the themes or the
 * settings directly and then ask the theme or the monthly journey. Where the result depends on the
 * date, the calendar is set first.
 */
using Engine;
using Mahjong;

namespace MahjongTests;

public class JourneysTests
{
    /// <summary>The current month, the months that can be played, and the one whose journey runs.</summary>
    [Theory]
    [InlineData(6, new[] { 5, 6, 7 }, 6)]
    [InlineData(6, new[] { 2, 5, 9 }, 9)]
    [InlineData(12, new[] { 3, 11 }, 3)]
    [InlineData(4, new int[0], 1)]
    public void A_month_without_a_journey_borrows_the_next_one(int now, int[] playable, int expected)
    {
        var journeys = new SmallJourneys();
        foreach (var theme in journeys.Monthly.themes.Cast<MonthlyJourneyTheme>())
        {
            // The search starts at the current month and goes on past the year's end: in month 12
            // with 3 and 11 playable it finds 3. If no month is playable it gives month 1.
            theme.isPlayable = playable.Contains(theme.monthNumber);
        }
        using var game = new SmallGame(journeys, TestCalendar.At($"2026-{now}-10"));
        Assert.Equal(expected, journeys.Monthly.GetCurrentJourney().monthNumber);
        // A theme asked for by another id still gives the one that runs, whereas GetLevel goes by
        // the id it is given and returns null for an unknown one.
        Assert.Equal($"month-{expected}", journeys.Monthly.GetCurrentTheme("month-8").journeyId);
        Assert.Equal("month-8", journeys.Monthly.GetLevel("month-8", 1)!.levelID[..7]);
        Assert.Null(journeys.Monthly.GetLevel("month-13", 0));
    }

    [Theory]
    [InlineData(30, 3, new[] { 9, 19, 29 })]
    [InlineData(31, 3, new[] { 9, 19, 30 })]
    [InlineData(2, 3, new[] { 0, 1 })]
    [InlineData(30, 1, new[] { 29 })]
    [InlineData(30, 0, new[] { 29 })]
    public void Chests_are_spread_over_the_month_and_end_it(int levels, int chests, int[] expected)
    {
        using var game = new SmallGame();
        SettingsConfiguration.Get.journeyRewardsCount = chests;
        // The entries are null; only their number counts for the places of the chests.
        var theme = new MonthlyJourneyTheme { levelProgressDatas = [.. new LevelProgressData[levels]] };
        // Chests come at equal steps, and the last moves to the final level: 31 levels and 3
        // chests make steps of 10, so 9, 19 and then 30 instead of 29. Two levels take no more
        // than two chests, and a count of zero still leaves the one at the end.
        Assert.Equal(expected, theme.GetRewardsIndexes());
    }

    [Fact]
    public void Themes_show_their_own_faces_and_months_another_look_in_odd_years()
    {
        using var game = new SmallGame(now: TestCalendar.At("2026-12-31 12:00"));
        var december = (MonthlyJourneyTheme)game.Data.monthlyJourney.themes[11];
        december.alternativeThemeAssets = new ThemeAssets { look = "garden", themeTitle = "Odd" };
        Assert.Equal(("MONTH-12", "_setA"), (december.ThemeTitle, december.GetSetOfThemeDependingOnYear()));
        // One day on is 1 January 2027, an odd year, for which the alternative assets are used.
        game.Calendar.Now = game.Calendar.Now.AddDays(1);
        game.Frame();
        Assert.Equal(("Odd", "_setB"), (december.ThemeTitle, december.GetSetOfThemeDependingOnYear()));

        var own = new VectorPicture("own.svg");
        // The first atlas is empty, so the search has to go on to the second.
        december.atlases = [new SpriteAtlas(), new SpriteAtlas { pictures = { ["tile-03"] = own } }];
        var usual = new Sprite("tile-03", new VectorPicture("usual.svg"));
        Assert.Equal(own, december.GetSpriteFromAtlas(usual).Picture);
        var other = usual with { Name = "tile-04" };
        // No atlas has a picture of this name, so the very same sprite comes back, not a copy.
        Assert.Same(other, december.GetSpriteFromAtlas(other));
    }
}
