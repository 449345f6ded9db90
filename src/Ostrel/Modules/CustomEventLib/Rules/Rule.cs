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

/// <summary>What a rule can test. Remote rules know the names and the numbers.</summary>
public enum Metric
{
    /// <summary>Days with a session.</summary>
    LaunchDays = 0,

    MinutesPlayed = 1,
    Launches = 2,

    /// <summary>Rounds finished.</summary>
    EndGameScreen = 3,

    /// <summary>Shown interstitials for each one that was wanted.</summary>
    InterstitialRatio = 4,

    AllAdsRatio = 5,
    DaysAfterInstall = 6,

    /// <summary>In whole units of the currency.</summary>
    AdRevenue = 7,
}

/// <summary>Sends the event of its name once its limit and one of its conditions pass. Rules of one name are the same
/// rule, in whatever case it is written.</summary>
public sealed class ComposedRule : IEquatable<ComposedRule>
{
    public string? Name;
    public List<ListOfRule>? Conditions;
    public Rule? Limit;

    /// <summary>Whether there is an event to send and all that the rule tests.</summary>
    internal bool IsComplete => !string.IsNullOrEmpty(Name) && IsTestable;

    private bool IsTestable =>
        Limit is not null && Conditions is not null && Conditions.TrueForAll(list => list?.Contains(null!) == false);

    public static bool operator ==(ComposedRule? one, ComposedRule? other) => one?.Equals(other) ?? other is null;

    public static bool operator !=(ComposedRule? one, ComposedRule? other) => !(one == other);

    public bool Check(ICustomEventLib lib) =>
        IsTestable && Limit!.Check(lib) && Conditions!.Exists(list => list.Check(lib));

    public override bool Equals(object? other) => Equals(other as ComposedRule);

    public bool Equals(ComposedRule? other) => other is not null
        && string.Equals(Name ?? "", other.Name ?? "", StringComparison.InvariantCultureIgnoreCase);

    public override int GetHashCode() =>
        string.IsNullOrEmpty(Name) ? 0 : StringComparer.InvariantCultureIgnoreCase.GetHashCode(Name);

    public override string ToString() => Name ?? "";
}

/// <summary>The events that the studio wants to hear of, in the order in which their rules are tested.</summary>
public sealed class RemoteConfiguration
{
    private const string LogTag = "CEL";

    public List<ComposedRule> Conditions = [];

    /// <summary>What the studio has set; no rules when nothing is set. A rule that makes no sense is left out, and no other
    /// with it.</summary>
    public static RemoteConfiguration Read(IRemoteConfig remoteConfig, string key)
    {
        var rules = remoteConfig.Deserialize<RemoteConfiguration>(key, LogTag)?.Conditions ?? [];
        foreach (var rule in rules.Where(rule => rule is { IsComplete: false }))
        {
            Debug.LogWarning(
                $"[{LogTag}] The rule \"{rule}\" lacks its name, its limit or its conditions, and never fires");
        }
        return new RemoteConfiguration { Conditions = rules.FindAll(rule => rule is { IsComplete: true }) };
    }
}

/// <summary>The numbers that rules test.</summary>
public interface ICustomEventLib
{
    int NumDaysSinceInstallation { get; }
    long TotalDailySessions { get; }
    long TotalMinutesPlayed { get; }
    long NumSessionsPlayedSinceInstallation { get; }
    long TotalStartGame { get; }
    long TotalEndGame { get; }
    float InterstitialRatio { get; }
    float AllAdsRatio { get; }

    /// <summary>In millionths.</summary>
    long CumulativeLtv { get; }
}
