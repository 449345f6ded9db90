/*
 * Checks the event hub EventManager and the priority queue UserDistractionsHandler. The hub tests
 * attach listeners that write to a local list, call the Emit methods and compare the list; the
 * last test drives a queue directly, without a game. A popup is a function that returns a bool:
 * with true it counts as shown and leaves the queue, with false it stays for a later calm moment.
 */
using System.Text;
using Ostrel;

namespace OstrelTests;

public class EventManagerTests
{
    [Fact]
    public void Advertisements_are_counted_before_anyone_hears_of_them()
    {
        using var game = new TestGame();
        var hub = EventManager.Instance;
        var heard = new List<int>();
        // Reads the counter inside the listener: were it raised after the event, the list would be
        // 0, 1 instead of 1, 2.
        hub.OnImpressionInterstitial += () => heard.Add(hub.ImpressionInterstitial);
        hub.EmitImpressionInterstitial();
        hub.EmitImpressionInterstitial();
        hub.EmitImpressionBanner();
        hub.EmitClickBanner();
        hub.EmitDesiredImpressionInterstitial();
        hub.EmitAdPaidEvent(HVAdType.Banner, 1200, "USD", "adapter");
        Assert.Equal([1, 2], heard);
        // Two interstitials and one banner make 3; the click, the desired impression and the paid
        // event add nothing to the sum.
        Assert.Equal((3, 1), (hub.SumOfAdsImpressions(), hub.ClickBanner));
        hub.EmitImpressionFastRewardedVideo();
        hub.EmitImpressionRewardedVideo();
        Assert.Equal((5, 2), (hub.SumOfAdsImpressions(), hub.AllRewardedVideoImpressions));
    }

    [Fact]
    public void Whoever_fails_on_hearing_something_stops_neither_the_others_nor_the_sender()
    {
        using var game = new TestGame();
        var hub = EventManager.Instance;
        var heard = new List<string>();
        // The failing listener is attached first, so a plain delegate call would stop at it and
        // never reach the second one.
        hub.OnRewardUser += () => throw new IOException();
        hub.OnRewardUser += () => heard.Add("reward");
        hub.GameRoundStarted += _ => throw new IOException();
        hub.GameRoundStarted += heard.Add;
        hub.GameRoundFinished += (_, _) => throw new IOException();
        hub.GameRoundFinished += (mode, score) => heard.Add($"{mode} {score}");
        // Priority 2 is tried before 1, so the failing popup comes first, and the same calm moment
        // must still go on to the next one.
        hub.EnqueueDistraction(() => throw new IOException(), 2);
        hub.EnqueueDistraction(() => Show("popup"), 1);
        hub.EmitRewardUser();
        hub.EmitGameRoundStarted("classic");
        hub.EmitGameRoundFinished("classic", 30);
        hub.EmitOnCanDistractUser();
        Assert.Equal(["reward", "classic", "classic 30", "popup"], heard);
        Assert.Equal(
            [
                "A listener of OnRewardUser failed", "A listener of GameRoundStarted failed",
                "A listener of GameRoundFinished failed", "A popup failed to show",
            ],
            game.Errors.Select(error => error.Text));

        bool Show(string what)
        {
            heard.Add(what);
            return true;
        }
    }

    [Fact]
    public void Every_popup_waits_for_its_own_calm_moment()
    {
        using var game = new TestGame();
        var shown = new List<string>();
        var isUpdateWilling = false;
        bool Rating() => Show("rating");
        bool Permission() => Show("permission");
        bool Update() => isUpdateWilling && Show("update");
        bool Show(string what)
        {
            shown.Add(what);
            return true;
        }
        var hub = EventManager.Instance;
        // Nothing is waiting yet, and this moment is not saved up for the popups queued below.
        hub.EmitOnCanDistractUser();
        hub.EnqueueDistraction(Rating, 0);
        // Priority 0 is taken by Rating, so Permission moves above it and is shown earlier.
        hub.EnqueueDistraction(Permission, 0);
        hub.EnqueueDistraction(Update, int.MaxValue);
        // Update has the highest priority and is asked first, but declines; Permission is then
        // shown and ends this moment, so Rating has to wait.
        hub.EmitOnCanDistractUser();
        Assert.Equal(["permission"], shown);
        isUpdateWilling = true;
        hub.EmitOnCanDistractUser();
        hub.EmitOnCanDistractUser();
        // Update and Rating have used up the two moments before, so this one finds an empty queue
        // and must show nothing twice.
        hub.EmitOnCanDistractUser();
        Assert.Equal(["permission", "update", "rating"], shown);
    }

    [Fact]
    public void A_popup_moves_above_a_taken_priority_and_leaves_the_queue_with_all_its_entries()
    {
        var queue = new UserDistractionsHandler();
        queue.EnqueueDistraction(Decline, uint.MaxValue);
        // uint.MaxValue is taken and one more wraps round to 0, so this entry ends up last in the
        // log below.
        queue.EnqueueDistraction(DeclineToo, uint.MaxValue);
        queue.EnqueueDistraction(Decline, 7);
        // The text "old" is missing from the result, so the log clears the builder it is given
        // before writing.
        Assert.Equal(
            "Priority: 4294967295 Name: Decline\nPriority: 7 Name: Decline\nPriority: 0 Name: DeclineToo\n",
            queue.LogOfDistractions(new StringBuilder("old")));
        queue.DequeueDistraction(Decline);
        Assert.Equal("Priority: 0 Name: DeclineToo\n", queue.LogOfDistractions(new StringBuilder()));
    }

    private static bool Decline() => false;

    private static bool DeclineToo() => false;
}
