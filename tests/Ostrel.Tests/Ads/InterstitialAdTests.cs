/*
 * Checks that each event counts toward its own target, that a target of 0 is met at once, and that
 * counts reach the next instance only through SaveData.
 */
using Ostrel;

namespace OstrelTests;

public class InterstitialAdTests
{
    [Fact]
    public void Only_events_with_a_target_count_and_each_target_begins_anew()
    {
        using var game = new TestGame(hooks: OstrelStart.Hooks);
        var events = new CustomInterstitialShowEvents(new() { ["map"] = 3, ["shop"] = 0 });
        Assert.Equal(
            [false, false, true, false], Enumerable.Range(0, 4).Select(_ => events.RegisterEvent("map")).ToArray());
        Assert.Equal((true, false), (events.RegisterEvent("shop"), events.RegisterEvent("other")));
        Assert.Empty(new CustomInterstitialShowEvents([]).EventCounters);
        events.SaveData();
        // The third call restarted the count, so the fourth left 1.
        Assert.Equal(1, new CustomInterstitialShowEvents([]).EventCounters["map"]);
    }
}
