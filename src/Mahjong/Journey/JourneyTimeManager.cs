using Engine;

namespace Mahjong;

/// <summary>Tells the monthly journey its month and year.</summary>
public sealed class JourneyTimeManager : Component
{
    private static readonly AppValue<JourneyTimeManager?> _instance = new();

    /// <summary>The month of the journey in play; 0 until one is.</summary>
    private int _currentMonthNumber;

    public static JourneyTimeManager? Get => SceneSingleton.Find(_instance);

    public DateTime CurrentTime => Game.Calendar.GetLocalNow().DateTime;

    public void SetSavedMonthNumber(int month) => _currentMonthNumber = month;

    public int GetCurrentMonthNumber() => _currentMonthNumber != 0 ? _currentMonthNumber : CurrentTime.Month;

    public int GetCurrentYearNumber() => CurrentTime.Year;
}
