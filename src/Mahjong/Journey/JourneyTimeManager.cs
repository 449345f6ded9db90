using Engine;

namespace Mahjong;

/// <summary>
/// The calendar of the monthly journey: tells its month and year and how long it still runs, and starts the next one
/// when the month turns.
/// </summary>
public sealed class JourneyTimeManager : Component
{
    private static readonly AppValue<JourneyTimeManager?> _instance = new();

    public MonthlyJourney monthlyJourney = null!;

    /// <summary>Developers' switch: the date is one that they can move.</summary>
    public bool useDebugTime;

    private DateTime _debugTime;
    private string remainingJourneyTime = "";

    /// <summary>The latest count of hours as text, which is asked for in every frame.</summary>
    private (int Hours, string Words) hoursInWords = (-1, "");

    /// <summary>The year of the month in play.</summary>
    private int currentYearNumber;

    /// <summary>The journey in play is that of another month now.</summary>
    public event Action? JourneyChanged;

    /// <summary>A month has ended while the game runs, and the next one's journey is in play.</summary>
    public event Action? MonthTurned;

    /// <summary>Carries <see cref="RemainingJourneyTime"/>.</summary>
    public event Action<string>? RemainingTimeChanged;

    public static JourneyTimeManager? Get => SceneSingleton.Find(_instance);

    /// <summary>How far the player has come in the journey; none until that is loaded.</summary>
    public Data? Progress { get; set; }

    public DateTime CurrentTime => useDebugTime ? _debugTime : DeviceTime;

    /// <summary>How long the journey still runs, in words; everyone who shows it hears of each change.</summary>
    public string RemainingJourneyTime
    {
        get => remainingJourneyTime;
        set
        {
            if (value != remainingJourneyTime)
            {
                remainingJourneyTime = value;
                Game.Log.Guard(RemainingTimeChanged, value);
            }
        }
    }

    /// <summary>The month of the journey in play; 0 until one is.</summary>
    public int CurrentMonthNumber { get; private set; }

    private bool IsMonthOver =>
        (CalculateMonthNumber(), CalculateYearNumber()) != (GetCurrentMonthNumber(), GetCurrentYearNumber());

    private DateTime DeviceTime => Game.Clock.GetLocalNow().DateTime;

    /// <summary>Takes the month that was loaded, in the year of the calendar; no journey ends by it.</summary>
    public void SetSavedMonthNumber(int month) =>
        (CurrentMonthNumber, currentYearNumber) = (month, CalculateYearNumber());

    public int CalculateMonthNumber() => CurrentTime.Month;

    public int CalculateYearNumber() => CurrentTime.Year;

    public int GetCurrentMonthNumber() => CurrentMonthNumber != 0 ? CurrentMonthNumber : CalculateMonthNumber();

    public int GetCurrentYearNumber() => currentYearNumber != 0 ? currentYearNumber : CalculateYearNumber();

    /// <summary>Goes over to the month of the calendar. When that is another one, the journey ends and the next one
    /// starts.</summary>
    public void UpdateMonthNumber()
    {
        if (IsMonthOver)
        {
            monthlyJourney.SetPreviousTheme();
            SetSavedMonthNumber(CalculateMonthNumber());
            Game.Log.Guard(JourneyChanged);
        }
    }

    public string GetRemainingJourneyTime()
    {
        if (Progress is null)
        {
            return "";
        }
        if (Progress.isFullyCompleted)
        {
            return "COMPLETE";
        }
        var now = CurrentTime;
        var daysLeft = DateTime.DaysInMonth(now.Year, GetCurrentMonthNumber()) - now.Day + 1;
        var hoursLeft = (int)(now.Date.AddDays(daysLeft) - now).TotalHours;
        if (hoursLeft != hoursInWords.Hours)
        {
            hoursInWords = (hoursLeft, $"{hoursLeft / 24}D {hoursLeft % 24}H");
        }
        return hoursInWords.Words;
    }

    public void SkipOneDay() => MoveDebugTime(date => date.AddDays(1));

    public void RegressOneDay() => MoveDebugTime(date => date.AddDays(-1));

    public void SkipOneMonth() => MoveDebugTime(date => date.AddMonths(1));

    public void RegressOneMonth() => MoveDebugTime(date => date.AddMonths(-1));

    public void SkipOneYear() => MoveDebugTime(date => date.AddYears(1));

    public void RegressOneYear() => MoveDebugTime(date => date.AddYears(-1));

    protected override void OnCreated() => _debugTime = DeviceTime;

    protected override void OnFrame()
    {
        if (!IsMonthOver)
        {
            RemainingJourneyTime = GetRemainingJourneyTime();
            return;
        }
        RemainingJourneyTime = "0D 0H";
        UpdateMonthNumber();
        Game.Log.Guard(MonthTurned);
    }

    private void MoveDebugTime(Func<DateTime, DateTime> move)
    {
        if (useDebugTime)
        {
            _debugTime = move(_debugTime);
        }
    }
}
