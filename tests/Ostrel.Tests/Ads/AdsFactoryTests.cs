/*
 * Checks when the factory replaces an advertisement unit and what a new unit can do before
 * anything has loaded. The first test passes the type of the existing unit, the permission and the
 * ids to ShouldCreateNewFooter, then compares the answer, the unit and the logged reason. The
 * second builds an interstitial and a video through one factory and shows them at once, so only a
 * fast advertisement can make Show succeed.
 */
using Ostrel;

namespace OstrelTests;

public class AdsFactoryTests
{
    /// <summary>
    /// A null expected type means that the existing unit stays: the factory returns false and no
    /// unit. The id in use is "id", and "ID" counts as changed, so the comparison heeds case.
    /// </summary>
    [Theory]
    [InlineData(null, true, "id", typeof(FooterUnit), "ShouldBeNonEmptyWhenEmptyOrNull")]
    [InlineData(null, false, "id", typeof(EmptyFooterUnit), "NotAllowedWhenNonEmpty")]
    [InlineData(null, true, "", typeof(EmptyFooterUnit), "EmptyUnitIdWhenNonEmpty")]
    [InlineData(typeof(FooterUnit), true, "id", null, "ShouldBeNonEmptyWhenNonEmptyAndNonNull")]
    [InlineData(typeof(FooterUnit), true, "ID", typeof(FooterUnit), "ShouldBeNonEmptyWhenNonEmptyAndUnitIdChanged")]
    [InlineData(typeof(FooterUnit), true, null, typeof(EmptyFooterUnit), "EmptyUnitIdWhenNonEmpty")]
    [InlineData(typeof(FooterUnit), false, "", typeof(EmptyFooterUnit), "NotAllowedWhenNonEmpty")]
    [InlineData(typeof(EmptyFooterUnit), true, "id", typeof(FooterUnit), "ShouldBeNonEmptyWhenEmptyOrNull")]
    [InlineData(typeof(EmptyFooterUnit), true, "", null, "EmptyUnitIdWhenEmpty")]
    [InlineData(typeof(EmptyFooterUnit), false, "id", null, "NotAllowedWhenEmpty")]
    public void A_unit_makes_room_when_the_player_may_get_another(
        Type? existing, bool isAllowed, string? id, Type? expected, string reason)
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        var isReplaced = network.CreateFactory().ShouldCreateNewFooter(
            existing, isAllowed, "id", id, "", network.Revenue, ScriptedNetwork.Bus, 15, 10, out var unit);
        // The flag and the unit are compared together, since a true answer must come with a unit
        // and a false one with null.
        Assert.Equal((expected is not null, expected), (isReplaced, unit?.GetType()));
        Assert.Contains(game.Messages, message => message.Text == $"ShouldCreateNewFooter resolved to {reason}");
    }

    [Theory]
    [InlineData("", false)]
    [InlineData("fast", true)]
    public void Without_an_id_for_them_a_unit_has_no_fast_advertisements(string fastId, bool hasFastAds)
    {
        using var game = new ReportingGame();
        var network = new ScriptedNetwork();
        var factory = network.CreateFactory();
        factory.ShouldCreateNewInterstitial(
            null, true, null, "interstitial", "", network.Revenue, fastId, ScriptedNetwork.Bus, 10, null,
            out var interstitial);
        factory.ShouldCreateNewRewarded(
            null, true, null, "video", "", network.Revenue, ScriptedNetwork.Bus, 10, fastId, null, out var video);
        // Creating a unit requests only its regular advertisement. The fast one is requested by
        // Show, which is why its entries appear only after the two calls below.
        Assert.Equal(["load interstitial", "load video"], network.Take());
        Assert.Equal(hasFastAds, interstitial!.Show(network.ForInterstitial()));
        Assert.Equal(hasFastAds, video!.Show(network.ForVideo()));
        Assert.Equal(hasFastAds ? ["requested", "load fast", "requested", "load fast"] : [], network.Take());
    }
}
