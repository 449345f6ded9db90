namespace Phone;

public sealed class ClockSettings
{
    private const double Most = 36_500;
    private const double HoursOfMistake = 5;

    /// <summary>Moves the phone's date and that of the time server: 1 shows tomorrow, -0.5 what was twelve hours
    /// ago.</summary>
    public double DaysAhead { get; set => field = Math.Clamp(value, -Most, Most); }

    /// <summary>How the player has set the phone's clock. The time server knows better.</summary>
    public ClockAccuracy Accuracy { get; set; }

    public TimeServerOutcome Server { get; set; }

    /// <summary>How far the phone's clock is ahead of the right time.</summary>
    internal TimeSpan PlayersMistake => TimeSpan.FromHours(Accuracy switch
    {
        ClockAccuracy.FiveHoursSlow => -HoursOfMistake,
        ClockAccuracy.FiveHoursFast => HoursOfMistake,
        _ => 0,
    });
}

public enum ClockAccuracy
{
    Right,
    FiveHoursSlow,
    FiveHoursFast,
}

public enum TimeServerOutcome
{
    Success,

    /// <summary>The answer holds no time.</summary>
    NoTime,

    /// <summary>It never answers.</summary>
    Silent,
}
