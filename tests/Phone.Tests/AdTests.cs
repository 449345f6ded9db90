/*
 * Checks the simulated advertisements by driving them through the Java classes that the app itself
 * uses. A Listener writes each callback as a word into the list heard, and TakeHeard returns and
 * clears it, so a check covers what happened since the one before. The component below lies under
 * the advertisements and counts the clicks that get through to the app. Buttons on an
 * advertisement belong to the phone's own layer and are searched there.
 */
using System.Numerics;
using Engine;
using Phone;

namespace PhoneTests;

/// <summary>The advertisements that the phone simulates, asked for as the app does it.</summary>
public sealed class AdTests : IDisposable
{
    private const string Package = "com.hollin.android.admobmediation.";
    /// <summary>
    /// What a shown video reports before its reward, in this order; the amount is in millionths, so
    /// 15000 is 0.015 dollars.
    /// </summary>
    private const string Seen = "opened, impression, paid 15000 USD";

    private readonly List<string> heard = [];
    private readonly Ear below = new();
    private readonly TestGame game;

    public AdTests() => game = new TestGame(
        () =>
        {
            var screen = new SceneObject("app").Add<Canvas>().Object;
            // The image fills the screen and gives clicks something to hit; they are counted by
            // the component on its parent.
            UiRect.Create("below", screen).Stretch().Object.Add<Image>();
            screen.Add(below);
        },
        [new StartHook(StartPhase.BeforeFirstScene, PhoneView.Start)]);

    private static AdSettings Settings => Device.Current.Settings.Ads;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(AdOutcome.Fill, true, "loaded", $"{Seen}, reward, closed")]
    [InlineData(AdOutcome.Fill, false, "failed: The phone has no network", "closed")]
    [InlineData(AdOutcome.NoFill, true, "failed: No network has an advertisement", "closed")]
    [InlineData(AdOutcome.NoAnswer, true, "", "closed")]
    [InlineData(AdOutcome.FailsToShow, true, "loaded", "closed")]
    public void Each_outcome_is_told_to_the_end(AdOutcome outcome, bool isOnline, string loading, string showing)
    {
        (Settings.Rewarded.Outcome, Settings.Rewarded.LoadSeconds) = (outcome, 2);
        Device.Current.Settings.Network.IsOnline = isOnline;
        using var video = CreateVideo();
        video.Call("Load");
        // A second request while the first is under way must not lead to a second answer.
        video.Call("Load");
        // Just short of the two seconds set above; the next 0.2 s go past them.
        game.Run(1.9);
        Assert.Equal("", TakeHeard());
        game.Run(0.2);
        Assert.Equal(loading, TakeHeard());
        Assert.Equal(loading == "loaded", video.Call<bool>("IsLoaded"));

        // Only loading needs a network.
        Device.Current.Settings.Network.IsOnline = false;
        Assert.Equal(showing != "closed", video.Call<bool>("Show"));
        // Showing uses the video up, whether or not it succeeded.
        Assert.False(video.Call<bool>("IsLoaded"));
        game.Run(6);
        // Nothing is on top if the video was never shown.
        Device.Current.Screen.Top?.GoBack();
        game.Frame(5);
        Assert.Equal(showing, TakeHeard());
    }

    [Fact]
    public void A_request_without_an_answer_gets_one_once_the_settings_allow_it()
    {
        Settings.Rewarded.Outcome = AdOutcome.NoAnswer;
        using var video = CreateVideo();
        video.Call("Load");
        game.Run(60);
        Assert.Equal("", TakeHeard());
        Settings.Rewarded.Outcome = AdOutcome.Fill;
        // Load is not called again: the open request is answered once the setting changes.
        game.Run(1.1);
        Assert.Equal("loaded", TakeHeard());
    }

    [Fact]
    public void Closing_a_video_early_asks_first_and_costs_the_reward()
    {
        ShowVideo();
        Choose("close");
        Choose("ma_phone_ad_keep_watching");
        game.Run(1);
        // Neither the question nor the choice to go on watching is reported to the app.
        Assert.Equal(Seen, TakeHeard());
        Choose("close");
        Choose("hv_button_close");
        game.Frame(2);
        Assert.Equal("closed", TakeHeard());

        ShowVideo();
        Choose("close");
        game.Run(5);
        // By now the reward is earned, so the same button closes at once and no question follows.
        Choose("close");
        game.Frame(2);
        Assert.Equal($"{Seen}, reward, closed", TakeHeard());
    }

    [Fact]
    public void A_video_takes_the_apps_focus_and_no_click_on_it_reaches_the_app()
    {
        ShowVideo();
        Assert.Equal((false, true), (game.Game.HasFocus, game.Game.IsPaused));
        // Returning to the window must not wake the app while the video still covers it.
        game.Game.SetFocus(false);
        game.Game.SetFocus(true);
        game.Game.SetPaused(false);
        Assert.Equal((false, true), (game.Game.HasFocus, game.Game.IsPaused));

        game.Tap(new Vector2(540, 900));
        game.Run(5);
        var close = FindOnPhone("close");
        // The second tap must neither report another end nor fall through to the app beneath.
        game.Tap(close, times: 2);
        game.Frame(2);
        Assert.Equal($"{Seen}, clicked, reward, closed", TakeHeard());
        Assert.Equal((true, false), (game.Game.HasFocus, game.Game.IsPaused));
        Assert.Equal(0, below.Clicks);
        game.Tap(new Vector2(540, 900));
        Assert.Equal(1, below.Clicks);
    }

    [Fact]
    public void The_app_stays_asleep_when_its_window_is_left_before_a_video_ends()
    {
        ShowVideo();
        game.Game.SetFocus(false);
        ((FullScreenAd)Device.Current.Screen.Top!).Close();
        game.Frame(3);
        // The video's end lifts the pause, but the focus stays away until the window itself is
        // entered again.
        Assert.Equal((false, false), (game.Game.HasFocus, game.Game.IsPaused));
        game.Game.SetFocus(true);
        Assert.True(game.Game.HasFocus);
    }

    [Theory]
    [InlineData("KTAdmobFooter", "SetPositionBottom", 540, 50, 400)]
    [InlineData("KTAdmobFooter", "SetPositionTop", 540, 1870, 400)]
    [InlineData("KTAdmobMrec", "SetPositionBottom", 540, 250, 1200)]
    [InlineData("KTAdmobMrec", "SetPosition", 400, 1370, 1200)]
    public void A_banner_stands_where_the_app_puts_it_and_counts_once_it_is_seen(
        string kind, string place, float x, float y, int micros)
    {
        using var banner = CreateBanner(kind);
        banner.Call("Load");
        game.Run(1);
        Assert.Equal("loaded", TakeHeard());
        var middle = new Vector2(x, y);
        game.Tap(middle);
        // Loaded but not shown, the banner reports no impression and lets the tap through.
        Assert.Equal(1, below.Clicks);

        banner.Call(place, place == "SetPosition" ? [100, 300] : []);
        banner.Call("Show");
        game.Run(0.5);
        Assert.Equal($"impression, paid {micros} USD", TakeHeard());
        game.Tap(middle);
        game.Frame(2);
        Assert.Equal("clicked, opened, closed", TakeHeard());

        banner.Call("Load");
        game.Run(1);
        // Loading again while the banner is visible counts as a new impression and is paid again.
        Assert.Equal($"loaded, impression, paid {micros} USD", TakeHeard());

        banner.Call("Hide");
        game.Frame();
        // Still 1: the tap on the visible banner did not reach the app. After Hide the same spot
        // belongs to the app again.
        Assert.Equal(1, below.Clicks);
        game.Tap(middle);
        Assert.Equal(2, below.Clicks);
    }

    [Fact]
    public void An_idle_frame_beside_a_strip_allocates_nothing()
    {
        using var strip = CreateBanner("KTAdmobFooter");
        strip.Call("Load");
        strip.Call("Show");
        game.Run(2);
        // Without a visible banner the measurement would prove nothing. The two seconds before it
        // keep loading and first drawing out of the count.
        Assert.True(Device.Current.Screen.HasBanner);
        var before = GC.GetAllocatedBytesForCurrentThread();
        game.Frame(30);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private JavaObject CreateVideo() =>
        new(Package + "KTAdmobRewarded", FindActivity(), "unit", new Listener(heard));

    private JavaObject CreateBanner(string kind)
    {
        var banner = new JavaObject(Package + kind);
        // Banners get their listener through Initialize, while the video takes it in the
        // constructor.
        banner.Call("Initialize", FindActivity(), "unit", new Listener(heard), false);
        return banner;
    }

    private static JavaObject FindActivity() =>
        new JavaClass("com.hollin.engine.EnginePlayer").GetStatic<JavaObject>("currentActivity");

    private void ShowVideo()
    {
        // Disposed on return, while the video is still on the screen; its later callbacks must
        // arrive all the same.
        using var video = CreateVideo();
        video.Call("Load");
        game.Run(1);
        // Also clears "loaded", so that the tests start with what showing reports.
        Assert.Equal("loaded", TakeHeard());
        video.Call("Show");
        game.Frame(10);
    }

    private string TakeHeard()
    {
        var told = string.Join(", ", heard);
        heard.Clear();
        return told;
    }

    private void Choose(string button) => game.Tap(FindOnPhone(button));

    private Button FindOnPhone(string button) => game.Game.PhoneLayer.Canvas.Object.GetAll<Button>()
        .First(found => found.IsRunning && found.Object.Name == button);

    private sealed class Ear : Component, IPointerClick
    {
        public int Clicks { get; private set; }

        public void OnPointerClick(PointerEvent e) => Clicks++;
    }

    /// <summary>
    /// Nothing here calls these methods directly. They are reached by name from the Java side, so
    /// their names and parameters must stay as they are.
    /// </summary>
    private sealed class Listener(List<string> heard) : JavaProxy("com.example.IListener")
    {
        public void onAdLoaded() => heard.Add("loaded");
        public void onAdFailedToLoad(string reason) => heard.Add("failed: " + reason);
        public void onAdOpened() => heard.Add("opened");
        public void onAdImpressionRecorded() => heard.Add("impression");
        public void onPaidEvent(int precision, long micros, string currency) => heard.Add($"paid {micros} {currency}");
        public void onAdClicked() => heard.Add("clicked");
        public void onUserEarnedReward() => heard.Add("reward");
        public void onAdClosed() => heard.Add("closed");
    }
}
