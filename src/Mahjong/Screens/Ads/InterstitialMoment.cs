namespace Mahjong;

/// <summary>The moments around a level in which a full-screen advertisement may come.</summary>
public enum InterstitialMoment
{
    BeforeResults,
    AfterResults,
    AfterJourneyResults,

    /// <summary>As that, once a month has ended over such results.</summary>
    AfterLaterJourneyResults,
    BeforeRestart,

    /// <summary>The player has chosen a level from the list.</summary>
    BeforeListedLevel,

    /// <summary>The player has chosen a level from the map of the month.</summary>
    BeforeMonthlyLevel,
    AfterDeclinedOffer,
}
