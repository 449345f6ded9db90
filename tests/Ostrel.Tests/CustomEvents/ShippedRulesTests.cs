/*
 * Plays five launches of one simulated device, with a kill after each, and counts the third-launch
 * calls per launch.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public class ShippedRulesTests
{
    [Fact]
    public void The_third_launch_is_told_to_each_service_within_a_minute_and_never_again()
    {
        using var game = new TestGame(() => new SceneObject("Ostrel").Add<OstrelInitializer>(), OstrelStart.Hooks);
        List<int> told = [];
        for (var launch = 1; launch < 6; launch++)
        {
            game.Run(60);
            told.Add(Device.Current.Calls.All.Count(call => call.Arguments is ["hv_third_launch", ..]));
            game.KillAndRestart();
        }
        // The zeros after the 3 also show that the call record starts empty at each launch.
        Assert.Equal([0, 0, 3, 0, 0], told);
    }
}
