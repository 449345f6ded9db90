/*
 * Checks the life of interstitials and rewarded videos: loading, showing, paying, ending and
 * retrying. The tests play the network through ScriptedNetwork's Client, which is the client
 * created last, and Take returns and empties the list of what has been reported since. A regular
 * advertisement has to load before Show, whereas a fast one is requested by Show and appears once
 * it has loaded. An end must be told once, whether the network reports it, reports it twice or
 * stays silent.
 */
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public class FullscreenUnitTests
{
    [Fact]
    public void An_interstitial_closes_in_this_order()
    {
        using var game = new ReportingGame();
        Analytics.ShowScreen(AppScreen.EndGame);
        var network = new ScriptedNetwork();
        var unit = network.AddInterstitial();
        // Show refuses while nothing has loaded, and leaves no entry in the list.
        Assert.False(unit.Show(network.ForInterstitial()));
        network.Client.Load();
        // Some networks tell all of their advertisements what becomes of one.
        network.Client.Close();
        // The stray close above has not used up the loaded advertisement.
        Assert.True(unit.Show(network.ForInterstitial()));
        Assert.Equal(["load regular"], network.Take());
        network.Client.Open();
        network.Client.Impress();
        Assert.Equal(
            ["interstitial show", "hub: interstitial", "hub: show", "interstitial impression"], network.Take());
        // Kept in a variable because closing loads the next advertisement with a new client, and
        // Client then returns that one.
        var closed = network.Client;
        closed.Close();
        // The second close adds nothing to the list.
        closed.Close();
        // Sound comes back first, then the caller hears of the end, and the next load starts
        // before the close is reported.
        Assert.Equal(
            ["audio", "closed False", "load regular", "interstitial close", "hub: close"], network.Take());
        Assert.True(closed.IsDestroyed);
    }

    [Fact]
    public void Only_a_video_watched_to_the_reward_earns_one_and_never_for_the_next()
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        var unit = network.AddRewarded();
        network.Client.Load();
        Assert.Equal(["load regular", "hub: ready"], network.Take());
        unit.Show(network.ForVideo());
        network.Client.Open();
        // Another request meanwhile takes nothing from the first.
        Assert.False(unit.Show(network.ForVideo("other ")));
        network.Client.Earn();
        network.Client.Close();
        // The reward is told only after the close, although it was earned before. No entry starts
        // with "other ", so the refused request has not replaced the first one's callbacks.
        Assert.Equal(
            [
                "shown False", "rewarded show", "hub: video", "audio", "closed False", "reward", "hub: reward",
                "load regular", "rewarded close",
            ],
            network.Take());

        network.Client.Load();
        // This reward comes before the video is shown. It must not count for the showing that
        // follows, which ends as cancelled.
        network.Client.Earn();
        unit.Show(network.ForVideo());
        network.Take();
        network.Client.Close();
        Assert.Equal(
            ["audio", "closed False", "cancelled", "hub: cancelled", "load regular", "rewarded close"],
            network.Take());
    }

    [Fact]
    public void Who_has_shown_a_video_hears_of_its_end_though_the_unit_has_gone()
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        var unit = network.AddRewarded(isFast: true);
        network.Client.Load();
        unit.Show(network.ForVideo());
        network.Client.Open();
        // The unit goes while its video is open, so the client has to live on until the close.
        unit.DestroyAdUnit();
        network.Take();
        network.Client.Earn();
        network.Client.Close();
        // The end is reported as usual, but without "load regular", since a destroyed unit asks
        // for nothing more.
        Assert.Equal(
            ["audio", "closed False", "reward", "hub: reward", "rewarded close"], network.Take());
        Assert.True(network.Client.IsDestroyed);
        Assert.False(unit.IsLoaded);
        // The unit has a fast id, yet once destroyed it does not request a fast advertisement
        // either.
        Assert.False(unit.Show(network.ForVideo()));
        Assert.Empty(network.Take());
    }

    [Fact]
    public void A_failed_load_is_repeated_with_a_new_client_until_the_unit_goes()
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        var unit = network.AddInterstitial();
        network.Client.Fail();
        // Some networks are asked twice, and find one then.
        network.Client.Load();
        // The load has made up for the failure, so 20 seconds bring no second client.
        game.Run(20);
        network.Client.Fail();
        game.Run(5);
        // A second failure starts the wait of ten seconds anew: 5 + 9.9 seconds after the first
        // one there is still only one client.
        network.Client.Fail();
        game.Run(9.9);
        Assert.Equal(1, network.Clients);
        game.Run(0.2);
        Assert.Equal(2, network.Clients);
        network.Client.Fail();
        // Destroying the unit also ends the wait that the failure has just begun.
        unit.DestroyAdUnit();
        // The network may have sent this before it was told.
        network.Client.Load();
        game.Run(20);
        Assert.Equal(2, network.Clients);
        Assert.True(network.Client.IsDestroyed);
    }

    [Fact]
    public void What_loads_or_fails_behind_a_shown_video_does_not_cost_its_end()
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        var unit = network.AddRewarded();
        network.Client.Load();
        unit.Show(network.ForVideo());
        network.Client.Open();
        // The client reports another load while its video is open. That must neither allow a
        // second showing nor replace the callbacks.
        network.Client.Load();
        Assert.False(unit.Show(network.ForVideo("other ")));
        network.Client.Fail();
        // Twice the usual wait brings no retry, because the client still belongs to the open
        // video. The second one comes with the close.
        game.Run(20);
        network.Take();
        network.Client.Close();
        Assert.Equal(["audio", "closed False", "cancelled"], network.Take()[..3]);
        Assert.Equal(2, network.Clients);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_video_that_never_opens_is_over_after_ten_seconds(bool isFast)
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        var unit = network.AddRewarded(isFast);
        // A fast video is requested by Show and appears when it loads, so Show comes first. A
        // regular one must have loaded before.
        if (isFast)
        {
            unit.Show(network.ForVideo());
        }
        var client = network.Client;
        client.Load();
        if (!isFast)
        {
            unit.Show(network.ForVideo());
        }
        game.Run(9.9);
        Assert.DoesNotContain($"closed {isFast}", network.Take());
        game.Run(0.2);
        // Only the first four entries are compared, because what follows differs between the two
        // kinds.
        Assert.Equal(["audio", $"closed {isFast}", "cancelled", "hub: cancelled"], network.Take()[..4]);
        Assert.True(client.IsDestroyed);
        // News from the network after the time limit must not end the showing a second time.
        client.Open();
        client.Earn();
        client.Close();
        Assert.Empty(network.Take());
    }

    [Theory]
    [InlineData(true, "reward")]
    [InlineData(false, "cancelled")]
    public void A_video_whose_end_nobody_tells_is_over_when_the_player_taps_in_the_game(bool hasEarned, string expected)
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        var unit = network.AddRewarded();
        network.Client.Load();
        unit.Show(network.ForVideo());
        network.Client.Open();
        if (hasEarned)
        {
            network.Client.Earn();
        }
        // The game lies covered for 100 seconds, as behind a long video. That alone does not end
        // the showing; a tap in the game does.
        game.Game.SetCovered(true);
        game.Run(100);
        game.Game.SetCovered(false);
        network.Take();
        // The news of the end may come a moment after the game.
        game.Tap(Game.Current.Display.Size / 2);
        game.Run(0.5);
        Assert.Empty(network.Take());
        // Half a second after the tap nothing has been reported, so that late news could still
        // arrive. Within the next second the unit ends the showing itself.
        game.Run(1);
        // Without a close from the network, the reward earned earlier still decides between
        // "reward" and "cancelled".
        Assert.Equal(
            ["audio", "closed False", expected, $"hub: {expected}", "load regular", "rewarded close"], network.Take());
    }

    [Fact]
    public void A_fast_advertisement_is_shown_as_soon_as_it_has_loaded_and_earns_for_its_unit()
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        var unit = network.AddRewarded(isFast: true);
        network.Take();
        // Show returns true although nothing has loaded, because it has sent off the request for a
        // fast advertisement.
        Assert.True(unit.Show(network.ForVideo()));
        var fast = network.Client;
        // Nine seconds stay below the limit of ten after which a fast request counts as failed.
        game.Run(9);
        Assert.Equal(["requested", "load fast"], network.Take());
        fast.Load();
        Assert.True(fast.IsVisible);
        fast.Open();
        fast.Pay(50_000);
        fast.Earn();
        fast.Close();
        Assert.Equal(
            [
                "loaded", "hub: ready", "shown True", "fast_rewarded show", "hub: fast video",
                "hub: RewardedVideo 50000 EUR fast.Adapter", "audio", "closed True", "reward", "hub: reward",
                "fast_rewarded close",
            ],
            network.Take());
        Assert.True(fast.IsDestroyed);
        var revenue = Assert.Single(ReportingGame.Firebase, sent => sent.StartsWith("ad_revenue,"));
        // The revenue goes to the regular unit's id, while the adapter named above is that of the
        // fast advertisement.
        Assert.Contains("adunitid: regular", revenue);
        Assert.Contains("type: rewarded_video", revenue);
        // A fast advertisement is requested only by Show, so time brings no successor.
        game.Run(20);
        Assert.Empty(network.Take());

        var fastAds = (IFastAdHandler<RewardedUnit.CallbackActions>)unit;
        Assert.Equal(("fast", "fast.Adapter"), (fastAds.FastAdUnitId, fastAds.LastFastAdAdapterName));
    }

    [Fact]
    public void What_loads_beside_a_fast_advertisement_is_paid_with_its_own_adapter()
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        var unit = network.AddInterstitial(isFast: true);
        // Two clients are in use at once, and the second takes the place of this one in Client.
        var regular = network.Client;
        unit.Show(network.ForInterstitial());
        var fast = network.Client;
        // The regular advertisement loads first. If the adapter loaded last were used for
        // payments, the 20 below would go to the fast one.
        regular.Load();
        fast.Load();
        fast.Pay(10);
        fast.Close();
        unit.Show(network.ForInterstitial());
        regular.Pay(20);
        Assert.Equal(
            ["hub: Interstitial 10 EUR fast.Adapter", "hub: Interstitial 20 EUR regular.Adapter"],
            network.Take().Where(what => what.Contains("EUR")));
    }

    [Fact]
    public void A_fast_interstitial_counts_when_its_impression_is_recorded()
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        network.AddInterstitial(isFast: true).Show(network.ForInterstitial());
        network.Client.Load();
        network.Take();
        network.Client.Open();
        network.Client.Impress();
        network.Client.Close();
        // "hub: interstitial" follows the impression here, whereas a regular interstitial sends it
        // on opening.
        Assert.Equal(
            [
                "shown True", "fast_interstitial show", "hub: show", "fast_interstitial impression",
                "hub: interstitial", "audio", "closed True", "fast_interstitial close", "hub: close",
            ],
            network.Take());
        // The studio's analytics refuse the names that also tell the screen.
        Assert.All(game.Errors, error => Assert.Contains("too long", error.Text));
    }

    [Fact]
    public void A_fast_advertisement_that_comes_too_late_is_not_shown()
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        network.AddInterstitial(isFast: true).Show(network.ForInterstitial());
        network.Take();
        game.Run(9.9);
        Assert.Empty(network.Take());
        game.Run(0.2);
        // The trailing space stands before an empty message, as the network has given none.
        Assert.Equal(["failed Timeout "], network.Take());
        game.Run(2);
        network.Client.Load();
        // The late load is still reported, but the caller's request ended with the timeout, so the
        // client is destroyed instead of shown.
        Assert.Equal(["loaded"], network.Take());
        Assert.False(network.Client.IsVisible);
        Assert.True(network.Client.IsDestroyed);
    }

    [Fact]
    public void A_fast_advertisement_says_why_it_fails()
    {
        using var game = new ReportingGame();
        game.RunUntil(() => RemoteConfig.Instance.Status == Status.Fetched);
        var network = new ScriptedNetwork();
        var unit = network.AddInterstitial(isFast: true);
        unit.Show(network.ForInterstitial());
        network.Take();
        network.Client.Fail();
        // With a connection, the failure counts as Other and carries the network's own message.
        Assert.Equal(["failed Other no fill"], network.Take());
        Assert.True(network.Client.IsDestroyed);

        unit.Show(network.ForInterstitial());
        Device.Current.Settings.Network.IsOnline = false;
        network.Take();
        // The limit of ten seconds passes offline, so the reason is NoInternet instead of Timeout.
        // The network's later failure is reported too, with its message.
        game.Run(10.1);
        network.Client.Fail();
        Assert.Equal(["failed NoInternet ", "failed NoInternet no fill"], network.Take());

        // Offline from the beginning, Show still returns true, but it reports the failure at once
        // and neither "requested" nor "load fast" appears.
        Assert.True(unit.Show(network.ForInterstitial()));
        Assert.Equal(["failed NoInternet "], network.Take());
    }
}
