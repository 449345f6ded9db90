using System.Diagnostics;
using System.Globalization;

namespace Bench;

/// <summary>Takes times and prints them, a line for each thing measured.</summary>
public sealed class Table
{
    public Table() => Print("milliseconds", "times", "median", "9 of 10", "limit", "");

    /// <summary>Whether something took longer than it may.</summary>
    public bool HasMissed { get; private set; }

    /// <summary>The milliseconds that an action takes.</summary>
    public static double Time(Action action)
    {
        var start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>Prints the times of one thing. Nine of ten have to stay below the limit: single ones are spoilt by
    /// whatever else the machine does.</summary>
    public void Add(string name, IEnumerable<double> milliseconds, double limit = double.PositiveInfinity)
    {
        var times = milliseconds.Order().ToArray();
        var nearlyWorst = times[(times.Length - 1) * 9 / 10];
        var isMissed = nearlyWorst > limit;
        HasMissed |= isMissed;
        Print(name, $"{times.Length}", Format(times[times.Length / 2]), Format(nearlyWorst), Format(limit),
            isMissed ? "TOO SLOW" : "ok");
    }

    /// <summary>Prints one number that must lie in these bounds.</summary>
    public void AddNumber(
        string name, double number, double least = double.NegativeInfinity, double most = double.PositiveInfinity)
    {
        var isMissed = number < least || number > most;
        HasMissed |= isMissed;
        Print(name, "", Format(number), "", Format(double.IsFinite(least) ? least : most), isMissed ? "MISSED" : "ok");
    }

    private static string Format(double number) =>
        double.IsFinite(number) ? number.ToString("0.000", CultureInfo.InvariantCulture) : "";

    private static void Print(string name, string count, string median, string worst, string limit, string verdict) =>
        Console.WriteLine($"{name,-52}{count,7}{median,10}{worst,11}{limit,10}  {verdict}");
}
