using Engine;

namespace Mahjong;

/// <summary>The journey that changes with the calendar month.</summary>
[AssetPath("journeys/monthly.json")]
public sealed class MonthlyJourney : MainJourney
{
    private const int MonthsOfAYear = 12;

    private string _previousPlayed = "";

    private IEnumerable<MonthlyJourneyTheme> Months => themes.OfType<MonthlyJourneyTheme>();

    private static int CurrentMonth => JourneyTimeManager.Get!.GetCurrentMonthNumber();

    /// <summary>The theme of this month, or of the next month that can be played.</summary>
    public MonthlyJourneyTheme GetCurrentJourney() =>
        FindMonth(CurrentMonth) is { isPlayable: true } current ? current : GetNextPlayableTheme();

    /// <summary>The year to whose calendar that theme belongs: a month without a journey plays one of a later
    /// month.</summary>
    public int GetYearOfCurrentJourney() => JourneyTimeManager.Get!.GetCurrentYearNumber()
        + (GetCurrentJourney().monthNumber < CurrentMonth ? 1 : 0);

    /// <summary>Always the theme of this month, whatever the id.</summary>
    public override BaseJourneyTheme GetCurrentTheme(string id) => GetCurrentJourney();

    public List<MonthlyJourneyTheme> GetPlayableThemes() => Months.Where(theme => theme.isPlayable).ToList();

    /// <summary>The next playable theme after this month, around the year, without this month itself. When there is
    /// none the first theme must do.</summary>
    public MonthlyJourneyTheme GetNextPlayableTheme() =>
        Enumerable.Range(0, MonthsOfAYear - 1)
            .Select(step => FindMonth((CurrentMonth + step) % MonthsOfAYear + 1))
            .FirstOrDefault(theme => theme is { isPlayable: true })
        ?? Months.First();

    public BaseJourneyTheme? GetThemeWithID(string id) => FindTheme(id);

    /// <summary>Remembers the theme of the month that ends.</summary>
    public void SetPreviousTheme() => _previousPlayed = GetCurrentJourney().journeyId;

    public MonthlyJourneyTheme? GetPreviousTheme() => FindTheme(_previousPlayed) as MonthlyJourneyTheme;

    private MonthlyJourneyTheme? FindMonth(int number) => Months.FirstOrDefault(theme => theme.monthNumber == number);
}
