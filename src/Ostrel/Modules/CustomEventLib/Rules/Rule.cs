namespace Ostrel.CustomEvents;

/// <summary>Passes from the lower bound on and below the upper one. A bound of 0 or less is none, but a rule without an
/// upper one compares with its lower one all the same.</summary>
public sealed class Rule
{
    public const double FromMicros = 1e-06;

    public Metric Metric;
    public float MinValue = -1;
    public float MaxValue = -1;

    public Rule()
    {
    }

    public Rule(Metric metric, int min, int max) => (Metric, MinValue, MaxValue) = (metric, min, max);

    public bool Check(ICustomEventLib lib)
    {
        var value = ValueFrom(lib);
        return MaxValue > 0 ? value < MaxValue && (MinValue <= 0 || value >= MinValue) : value >= MinValue;
    }

    private float ValueFrom(ICustomEventLib lib) => Metric switch
    {
        Metric.LaunchDays => lib.TotalDailySessions,
        Metric.MinutesPlayed => lib.TotalMinutesPlayed,
        Metric.Launches => lib.NumSessionsPlayedSinceInstallation,
        Metric.EndGameScreen => lib.TotalEndGame,
        Metric.InterstitialRatio => lib.InterstitialRatio,
        Metric.AllAdsRatio => lib.AllAdsRatio,
        Metric.DaysAfterInstall => lib.NumDaysSinceInstallation,
        Metric.AdRevenue => (float)(lib.CumulativeLtv * FromMicros),
        _ => -1,
    };
}

/// <summary>Passes when each of its rules does, also without any.</summary>
public sealed class ListOfRule : List<Rule>
{
    public ListOfRule()
    {
    }

    public ListOfRule(IEnumerable<Rule> rules) : base(rules)
    {
    }

    public bool Check(ICustomEventLib lib) => TrueForAll(rule => rule.Check(lib));
}
