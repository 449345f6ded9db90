namespace Mahjong;

public static class JourneyScriptableExtensions
{
    /// <summary>Fills a theme from a journey of the editor; its layouts are imported one by one afterwards.</summary>
    /// <param name="theme">What is filled.</param>
    /// <param name="journey">The journey as it was designed.</param>
    /// <param name="existsInProject">Whether the theme ships already; it then keeps its name.</param>
    public static void FromDatabase(this BaseJourneyTheme theme, DatabaseJourney journey, bool existsInProject)
    {
        theme.journeyId = journey.journeyId;
        theme.journeyNameFallback = existsInProject ? theme.journeyName : journey.journeyName;
        theme.levelsInJourney = journey.levelsInJourney;
        theme.levels = [];
    }
}
