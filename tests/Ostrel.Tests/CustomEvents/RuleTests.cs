/*
 * Checks how a single rule compares a count with its bounds, how a composed rule joins such rules,
 * and how rules are told apart by name. The rules are mostly read from JSON, so missing and null
 * parts are covered as well, and they are checked against the fixed counts of Numbers.
 */
using Engine;
using Ostrel;
using Ostrel.CustomEvents;

namespace OstrelTests;

public class RuleTests
{
    private static readonly Numbers Lib = new();

    /// <summary>
    /// The lower bound belongs to the range and the upper one does not: 10 minutes pass from 10 on,
    /// but fail below 10. A metric may be given by name or number, and an unknown number passes
    /// only without bounds.
    /// </summary>
    [Theory]
    [InlineData("""{"Metric":"LaunchDays","MinValue":2,"MaxValue":3}""", true)]
    [InlineData("""{"Metric":"LaunchDays","MinValue":3,"MaxValue":4}""", false)]
    [InlineData("""{"Metric":"MinutesPlayed","MinValue":9,"MaxValue":10}""", false)]
    [InlineData("""{"Metric":"MinutesPlayed","MinValue":10}""", true)]
    [InlineData("""{"Metric":"EndGameScreen","MinValue":7}""", false)]
    [InlineData("""{"Metric":"InterstitialRatio","MaxValue":0.5}""", true)]
    [InlineData("""{"Metric":"AllAdsRatio","MaxValue":0.5}""", false)]
    [InlineData("""{"Metric":"DaysAfterInstall","MinValue":3}""", true)]
    [InlineData("""{"Metric":"AdRevenue","MinValue":0.5}""", true)]
    [InlineData("""{"Metric":"AdRevenue","MinValue":0.6}""", false)]
    [InlineData("""{"Metric":2}""", true)]
    [InlineData("""{"Metric":9}""", true)]
    [InlineData("""{"Metric":9,"MinValue":0}""", false)]
    public void A_rule_passes_from_its_lower_bound_on_and_below_its_upper_one(string json, bool passes) =>
        Assert.Equal(passes, DataCache.Deserialize<Rule>(json)!.Check(Lib));

    [Fact]
    public void A_lower_bound_of_0_is_none()
    {
        var rule = new Rule(Metric.Launches, 0, 5);
        // Even -3 passes, because 0 sets no lower bound, while 5 fails at the upper one.
        Assert.Equal([true, true, false],
            new long[] { -3, 4, 5 }.Select(launches =>
                rule.Check(new Numbers { NumSessionsPlayedSinceInstallation = launches })));
    }

    /// <summary>
    /// One inner list is enough, but all conditions in it must pass. An empty inner list therefore
    /// passes, and an empty outer list has none that could. A null in any place fails the event
    /// instead of throwing.
    /// </summary>
    [Theory]
    [InlineData("{}", "[[{}]]", true)]
    [InlineData("{}", "[[]]", true)]
    [InlineData("{}", "[]", false)]
    [InlineData("""{"MinValue":9}""", "[[]]", false)]
    [InlineData("{}", """[[{},{"MinValue":9}],[{"MinValue":2}]]""", true)]
    [InlineData("{}", """[[{},{"MinValue":9}]]""", false)]
    [InlineData("null", "[[]]", false)]
    [InlineData("{}", "null", false)]
    [InlineData("{}", "[null]", false)]
    [InlineData("{}", "[[null]]", false)]
    public void An_event_needs_its_limit_and_one_list_of_conditions(string limit, string conditions, bool passes) =>
        Assert.Equal(passes, DataCache.Deserialize<ComposedRule>(
            $$"""{"Name":"a","Limit":{{limit}},"Conditions":{{conditions}}}""")!.Check(Lib));

    [Fact]
    public void Rules_of_one_name_are_one_rule()
    {
        var (one, other) = (new ComposedRule { Name = "Played" }, new ComposedRule { Name = "PLAYED" });
        // Equal names in different case must also give equal hash codes, or a dictionary would
        // keep both rules.
        Assert.True(one == other && one.GetHashCode() == other.GetHashCode());
        Assert.True(new ComposedRule() == new ComposedRule { Name = "" } && one != new ComposedRule() && one != null);
    }

    /// <summary>
    /// A name of 40 characters stays whole, but one of 41 is cut to 39, not to 40.
    /// </summary>
    [Theory]
    [InlineData(40, 40)]
    [InlineData(41, 39)]
    public void Long_names_are_cut(int length, int expected) =>
        Assert.Equal(expected, CustomEventLib.ValidateConditionName(new string('a', length))!.Length);
}
