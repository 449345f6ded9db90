/*
 * Tests the clock of the monthly journey: the text for the time left, the change to the next month
 * and the debug time of developers. Each test starts a SmallGame at a set date, moves the calendar
 * or the clock and then draws frames, since the manager takes notice of a change only in a frame.
 * The results are read from the clock, from the events and from the stored journey data.
 */
using Mahjong;

namespace MahjongTests;

public class JourneyClockTests
{
    /// <summary>
    /// Looked up at each use, so it belongs to the game that the running test has started.
    /// </summary>
    private static JourneyTimeManager Clock => JourneyTimeManager.Get!;

    [Theory]
    [InlineData("2026-06-30 23:30", "0D 0H")]
    [InlineData("2026-03-01 00:00", "31D 0H")]
    [InlineData("2028-02-28 16:20", "1D 7H")]
    [InlineData("2026-02-28 16:20", "0D 7H")]
    [InlineData("2026-12-29 00:01", "2D 23H")]
    public void A_journey_runs_to_the_end_of_its_month(string now, string left)
    {
        // The time left runs to midnight after the month's last day, with whole hours rounded
        // down: from 28 February 16:20 it is 7 h 40 min, so "0D 7H", but in the leap year 2028 a
        // day more.
        using var game = new SmallGame(now: TestCalendar.At(now));
        game.Frame();
        Assert.Equal(left, Clock.RemainingJourneyTime);

        // A finished month shows a word instead of the time, though the date has not moved.
        game.Data.GetMonthlyJourneyData().isFullyCompleted = true;
        game.Frame();
        Assert.Equal("COMPLETE", Clock.RemainingJourneyTime);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void When_the_month_turns_its_journey_gives_way_to_the_next(bool isUnlocked)
    {
        using var game = new SmallGame(now: TestCalendar.At("2026-12-31 23:59"));
        if (isUnlocked)
        {
            game.Data.GetPlayerData().OnUnlockJourney();
        }
        game.Data.GetMonthlyJourneyData().isFullyCompleted = true;
        // This frame passes before anyone listens, so that the changes it brings are not among
        // those heard.
        game.Frame();
        List<string> heard = [];
        game.Events.onJourneyRemainingTimeChange.Listen(heard.Add, Clock);
        game.Events.onThemeSet.Listen(theme => heard.Add(theme.journeyId), Clock);
        game.Events.onMonthChange.Listen(_ => heard.Add("new month"), Clock);

        // From 23:59 to midnight, which changes both the month and the year.
        game.Calendar.Now = game.Calendar.Now.AddMinutes(1);
        game.Frame(3);

        // The theme and the time change for everyone, but the new month is announced only to those
        // who have unlocked the journey.
        Assert.Equal(
            isUnlocked ? ["0D 0H", "month-1", "new month", "31D 0H"] : ["0D 0H", "month-1", "31D 0H"], heard);
        Assert.Equal((1, 2027), (Clock.CurrentMonthNumber, Clock.GetCurrentYearNumber()));
        Assert.Equal("month-12", game.Data.monthlyJourney.GetPreviousTheme()!.journeyId);
        // The data of December is gone; only the month that runs now is kept.
        Assert.Equal(["month-1"], game.Data.GetMonthlyJourneyData().journeysData.Keys);
    }

    [Fact]
    public void A_month_that_borrows_a_journey_does_not_end_at_each_start()
    {
        var journeys = new SmallJourneys();
        ((MonthlyJourneyTheme)journeys.Monthly.themes[5]).isPlayable = false;
        using var game = new SmallGame(journeys, TestCalendar.At("2026-06-15 12:00"));
        game.Frame(2);
        // June is not playable, so the theme of July runs in June. That difference must not be
        // taken for a month that has ended, or there would be a previous theme here.
        Assert.Null(game.Data.monthlyJourney.GetPreviousTheme());
        Assert.Equal("month-7", game.Data.monthlyJourney.GetCurrentJourney().journeyId);
    }

    [Fact]
    public void Developers_move_the_clock_only_when_it_is_theirs()
    {
        using var game = new SmallGame(now: TestCalendar.At("2026-01-31 12:00"));
        // Without useDebugTime the skip has no effect and the clock follows the calendar.
        Clock.SkipOneMonth();
        Assert.Equal(game.Calendar.Now.DateTime, Clock.CurrentTime);

        Clock.useDebugTime = true;
        Clock.SkipOneMonth();
        // There is no 31 February, so a month after 31 January is the 28th.
        Assert.Equal(TestCalendar.At("2026-02-28 12:00").DateTime, Clock.CurrentTime);
        game.Frame();
        Assert.Equal("month-2", game.Data.monthlyJourney.GetCurrentJourney().journeyId);

        // From 28 February back to 28 January, then to the 27th, then on to 2027. No frame comes
        // in between, so the game sees just one change, from month 2 to month 1.
        Clock.RegressOneMonth();
        Clock.RegressOneDay();
        Clock.SkipOneYear();
        Assert.Equal(TestCalendar.At("2027-01-27 12:00").DateTime, Clock.CurrentTime);
        game.Frame();
        Assert.Equal("month-1", game.Data.monthlyJourney.GetCurrentJourney().journeyId);
        Assert.Equal("month-2", game.Data.monthlyJourney.GetPreviousTheme()!.journeyId);
    }
}
