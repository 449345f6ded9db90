/*
 * Checks when footers and cards load, where a card lies, and what is reported of them.
 * ScriptedNetwork creates the unit, and its Client plays the network's part: the tests call Load,
 * Fail, Impress or Pay on it and count the requests in Loads. A footer asks again by a timer that
 * runs only while it is visible, whereas a card asks when it is hidden.
 */
using System.Numerics;
using Engine;
using Ostrel;

namespace OstrelTests;

public class BannerUnitTests
{
    /// <summary>
    /// The refresh time of 15 seconds counts from the request. A load of 8 seconds would leave 7,
    /// but the advertisement stays for at least 10. A load of 2.5 seconds leaves about 13, not
    /// 12.5, as if only its whole seconds were taken off.
    /// </summary>
    [Theory]
    [InlineData(8, 10)]
    [InlineData(2.5, 13)]
    public void A_footer_is_refreshed_by_the_time_of_its_request_but_stays_for_a_while(double load, double next)
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        var unit = network.AddFooter(refreshTime: 15);
        unit.SetVisibility(true);
        game.Run(load);
        network.Client.Load();
        game.Run(next - 0.1);
        Assert.Equal(1, network.Client.Loads);
        game.Run(0.2);
        Assert.Equal(2, network.Client.Loads);
    }

    [Fact]
    public void A_hidden_footer_keeps_its_advertisement_and_the_rest_of_its_time()
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        var unit = network.AddFooter();
        network.Client.Load();
        // Time spent hidden uses up nothing of the 15 seconds.
        game.Run(100);
        Assert.Equal(1, network.Client.Loads);
        unit.SetVisibility(true);
        game.Run(10);
        unit.SetVisibility(false);
        game.Run(100);
        unit.SetVisibility(true);
        // The 10 visible seconds before and these 4.9 make 14.9, just short of the refresh. The
        // next 0.2 seconds pass it.
        game.Run(4.9);
        Assert.Equal(1, network.Client.Loads);
        game.Run(0.2);
        Assert.Equal(2, network.Client.Loads);
    }

    [Fact]
    public void A_footer_without_an_advertisement_tries_again_and_goes_on()
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        var unit = network.AddFooter();
        network.Client.Load();
        unit.SetVisibility(true);
        // This passes the refresh time, so the second request is under way when Fail is called.
        game.Run(15.1);
        network.Client.Fail();
        // Hiding and showing again must neither bring the next attempt forward nor send one at
        // once.
        unit.SetVisibility(false);
        unit.SetVisibility(true);
        game.Run(9.9);
        Assert.Equal(2, network.Client.Loads);
        // The advertisement from the first load stays usable although its refresh has failed.
        Assert.True(unit.IsLoaded);
        game.Run(8);
        Assert.Equal(3, network.Client.Loads);
        network.Client.Load();
        game.Run(9.9);
        Assert.Equal(3, network.Client.Loads);
    }

    [Fact]
    public void A_card_loads_anew_when_an_old_one_is_hidden()
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        var unit = network.AddMrec();
        // The first request is still open, so hiding the card sends no second one.
        ShowFor(1);
        Assert.Equal(1, network.Client.Loads);
        network.Client.Load();
        // Thirty seconds on view do not make the card old enough for a new load; the 31 seconds
        // after them do.
        ShowFor(30);
        Assert.Equal(1, network.Client.Loads);
        ShowFor(31);
        Assert.Equal(2, network.Client.Loads);
        ShowFor(1);
        Assert.Equal(2, network.Client.Loads);
        // After a failure there is no request open, so the next hiding may ask again.
        network.Client.Fail();
        ShowFor(1);
        Assert.Equal(3, network.Client.Loads);
        // Time alone brings no request for a hidden card.
        game.Run(20);
        Assert.Equal(3, network.Client.Loads);

        // Hiding comes last because it is the step that may trigger the load.
        void ShowFor(double seconds)
        {
            unit.SetVisibility(true);
            game.Run(seconds);
            unit.SetVisibility(false);
        }
    }

    [Fact]
    public void A_card_lies_where_it_is_put()
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        var unit = network.AddMrec();
        Assert.Equal(Vector2.Zero, unit.AdSizeInPixels);
        network.Client.Load();
        // The card measures 300 by 250 units, at 3 pixels each here.
        Assert.Equal(new Vector2(900, 750), unit.AdSizeInPixels);
        unit.SetPosition(540, 960, shouldTransposePivotOnTopLeft: true);
        // The given point is the card's centre, and the network wants the top left corner: 540 -
        // 900 / 2 = 90 and 960 - 750 / 2 = 585.
        Assert.Equal((90, 585), network.Client.Place);
        unit.SetPosition(7, 8, shouldTransposePivotOnTopLeft: false);
        Assert.Equal((7, 8), network.Client.Place);
        Assert.True(((MrecUnit)unit).ShowMediumRectWithPercentageOfScreen(1, 0.5f));
        Assert.True(network.Client.IsVisible);
        var size = new Vector2(Native.ConvertDpToPixels(300), Native.ConvertDpToPixels(250));
        var display = Game.Current.Display;
        // The shares refer to the room the card leaves free, not to the whole display: 1 puts it
        // at the right edge, and 0.5 halves the free height.
        Assert.Equal(display.Width - size.X, network.Client.Place.X, 1f);
        Assert.Equal((display.Height - size.Y) / 2, network.Client.Place.Y, 1f);
    }

    [Fact]
    public void A_banner_is_reported_when_it_is_shown_touched_and_paid()
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        var unit = network.AddFooter();
        Assert.False(network.Client.IsVisible);
        Assert.True(unit.SetVisibility(true));
        // The result tells whether anything has changed, so the repeated call returns false and
        // adds no second "banner show".
        Assert.False(unit.SetVisibility(true));
        network.Client.Load();
        network.Client.Impress();
        network.Client.Click();
        network.Client.Pay(300);
        Assert.Equal(
            [
                "load footer", "banner show", "hub: banner", "banner impression", "banner click",
                "hub: Banner 300 EUR footer.Adapter",
            ],
            network.Take());
    }

    [Fact]
    public void A_destroyed_banner_shows_and_loads_nothing_more()
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        var unit = network.AddFooter();
        network.Client.Load();
        unit.SetVisibility(true);
        unit.DestroyAdUnit();
        // Destroying twice must do no harm.
        unit.DestroyAdUnit();
        Assert.False(network.Client.IsVisible);
        Assert.True(network.Client.IsDestroyed);
        Assert.False(unit.SetVisibility(true));
        // The network may have sent this before it was told.
        network.Client.Load();
        network.Client.Fail();
        // Thirty seconds exceed both the refresh time and the wait after a failure, so a timer
        // left running would show up in Loads.
        game.Run(30);
        Assert.Equal(1, network.Client.Loads);
        Assert.False(unit.IsLoaded);
    }
}
