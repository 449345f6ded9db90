/*
 * Checks the blocker that lies over the game while an interstitial is due, and the crash report
 * key that names the last adapter. The blocker swallows taps until about three seconds have passed
 * or the advertisement has opened, and then a tap runs the action given to ShowBlocker. The second
 * test raises a load event on the bus and waits for the key.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public class AdsUiTests
{
    private static SceneObject Blocker => OstrelConfig.Instance!.Prefabs.FullscreenAdInteractionBlocker;

    [Theory]
    [InlineData(2.9, false, null)]
    [InlineData(3.01, false, "Blocker used, tap at 3.017 interstitial not shown")]
    [InlineData(0.5, true, "Blocker used, tap at 0.500 interstitial shown")]
    public void A_tap_goes_on_after_a_while_or_once_the_advertisement_has_opened(
        double seconds, bool hasOpened, string? log)
    {
        var below = 0;
        using var game = new TestGame(
            () => new SceneObject("below").Add<Canvas>().Object.Add<Button>(button =>
            {
                button.Object.Add<Image>();
                button.Clicked = () => below++;
            }),
            OstrelStart.Hooks);
        var ui = new AdsUi(loadingScreen: null, Blocker);
        ui.ShowLoadingScreen();
        var taps = 0;
        // The first accepted tap shows the blocker anew, and only the second one counts. A tap at
        // 2.9 seconds is ignored, so the later tap is the first accepted one and taps stays 0.
        ui.ShowBlocker(() => ui.ShowBlocker(() => taps++));
        if (hasOpened)
        {
            EventManager.Instance.EmitShowInterstitial();
        }
        // Two frames are left to the tap and the frame after it: 0.5 seconds become 0.467 here,
        // and the log still says 0.500.
        game.Run(seconds - 2 / 60.0);
        game.Tap(Game.Current.Display.Size / 2);
        game.Frame();
        Assert.Equal((0, true), (below, Blocker.IsActive));
        game.Run(3);
        game.Tap(Game.Current.Display.Size / 2);
        Assert.Equal(log is null ? 0 : 1, taps);
        if (log is not null)
        {
            game.RunUntil(() => Device.Current.Calls.Named("Log").Any(call => call.Arguments[0]!.Equals(log)));
        }
        ui.HideBlocker();
        Assert.False(Blocker.IsActive);
    }

    [Fact]
    public void Crash_reports_know_who_has_served_the_last_advertisement()
    {
        using var game = new TestGame(hooks: OstrelStart.Hooks);
        var bus = MediatorLocator.Resolve<ICoreEvent>()!;
        _ = new AdsCrashlyticsKeysHandler(bus);
        // Only the part after the last dot of the adapter's name reaches the crash report.
        bus.Raise(new AdLoadedEvent(AdvertisementType.MediumRect, "A.B.MrecAdapter"));
        game.RunUntil(() => Device.Current.Calls.Named("SetCustomKey").Any(call =>
            call.Arguments is ["kt-last-mrec", "MrecAdapter"]));
    }
}
