namespace Phone;

public sealed class ClockSettings
{
    private const double Most = 36_500;

    /// <summary>Moves the phone's date: 1 shows tomorrow, -0.5 what was twelve hours ago.</summary>
    public double DaysAhead { get; set => field = Math.Clamp(value, -Most, Most); }
}
