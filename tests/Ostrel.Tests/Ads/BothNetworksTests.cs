/*
 * Runs one scenario through Admob and Max and expects the same outcome from both. The mediation is
 * set up, initialized and told to build its units, in this order, and the simulated device then
 * serves the advertisements. Payments and callbacks collect in the heard list, which TakeHeard
 * joins and empties after each stage, so that a missing or doubled entry stands out.
 */
using Ostrel;
using Phone;

namespace OstrelTests;

public class BothNetworksTests
{
    private readonly List<string> heard = [];

    [Theory]
    [InlineData(AdsData.AdsMediationType.Admob)]
    [InlineData(AdsData.AdsMediationType.Max)]
    public void Whatever_the_network_each_impression_is_paid_once_and_each_show_ends_once(
        AdsData.AdsMediationType network)
    {
        using var game = new ReportingGame(() => Device.Current.Settings.Platform = Platform.Android);
        var settings = Device.Current.Settings.Ads;
        foreach (var kind in Enum.GetValues<AdKind>())
        {
            // A name of its own for each kind shows in the payments which advertisement was paid.
            settings[kind].Adapter = $"{kind}Adapter";
        }
        EventManager.Instance.OnAdPaidEvent += (_, value, _, adapter) => heard.Add($"{adapter} {value}");
        IMediation mediation = network == AdsData.AdsMediationType.Max ? new MaxMediation() : new AdmobMediation();
        var start = mediation.SetUp(new AdsConfig
        {
            FooterUnitId = "strip",
            MrecUnitId = "card",
            InterstitialUnitId = "page",
            RewardedUnitId = "video",
            Amazon = { AppId = "app", InterstitialUnitId = "slot", RewardedUnitId = "slot" },
        }).InitializeAsync();
        game.RunUntil(() => start.IsCompleted);
        mediation.BuildUnits(game);
        game.Run(2);
        // The units may have loaded by now, but nothing is paid before it is shown.
        Assert.Equal("", TakeHeard());

        mediation.FooterBanner!.SetVisibility(true);
        game.Run(1);
        mediation.MediumRect!.SetVisibility(true);
        // The footer is on view for 18 seconds in all, long enough for one refresh, hence its
        // second payment.
        game.Run(17);
        Assert.Equal("FooterAdapter 400, MrecAdapter 1200, FooterAdapter 400", TakeHeard());
        mediation.FooterBanner.SetVisibility(false);

        Assert.True(mediation.Interstitial!.Show(new(OnAdClosed: isFast => heard.Add($"closed {isFast}"))));
        CloseAfter(1);
        Assert.Equal("InterstitialAdapter 8000, closed False", TakeHeard());
        ShowVideo();
        // Six seconds are enough to earn the reward. The video closed after one second further
        // down is cancelled instead.
        CloseAfter(6);
        Assert.Equal("RewardedAdapter 15000, reward", TakeHeard());

        // The network has one, but doesn't open it.
        settings.Rewarded.Outcome = AdOutcome.FailsToShow;
        ShowVideo();
        game.Run(1);
        Assert.Equal("cancelled", TakeHeard());

        settings.Rewarded.Outcome = AdOutcome.Fill;
        ShowVideo();
        // The units go while the video is still open. Its end must reach the caller all the same,
        // and nothing may load afterwards.
        mediation.Cleanup();
        CloseAfter(1);
        Assert.Equal("RewardedAdapter 15000, cancelled", TakeHeard());
        game.Run(100);
        Assert.False(mediation.RewardedVideo!.IsLoaded || mediation.Interstitial.IsLoaded);
        Assert.Null(Device.Current.Screen.MediumRectangle);

        void ShowVideo() => Assert.True(mediation.RewardedVideo!.Show(new(
            OnRewardUser: () => heard.Add("reward"), OnAdCancelled: () => heard.Add("cancelled"))));

        void CloseAfter(double seconds)
        {
            game.Run(seconds);
            Device.Current.Screen.Top!.Close();
            // The news of the end gets a second to arrive before the list is read.
            game.Run(1);
        }
    }

    /// <summary>
    /// Empties the list, so a stage sees only its own entries.
    /// </summary>
    private string TakeHeard()
    {
        var all = string.Join(", ", heard);
        heard.Clear();
        return all;
    }
}
