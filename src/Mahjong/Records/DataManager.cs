/*
 * Holds the main and monthly journeys behind a static lookup whose result may be null.
 */
using Engine;

namespace Mahjong;

/// <summary>The progress store.</summary>
public sealed class DataManager : Component
{
    private static readonly AppValue<DataManager?> _instance = new();

    /// <summary>
    /// Stays null until code outside this class assigns it.
    /// </summary>
    public MainJourney mainJourney = null!;
    public MonthlyJourney monthlyJourney = null!;

    public static DataManager? Get => SceneSingleton.Find(_instance);

    public BaseJourneyTheme? CurrentJourneyTheme => null;
}
