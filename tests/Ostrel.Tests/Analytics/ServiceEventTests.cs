/*
 * Checks the events that Analytics builds for advertisements, purchases and cross promotion. Each
 * test acts through the facade and reads the result in two places: Sent returns what Firebase has
 * heard during one action, and Attribution lists the calls to the attribution service, of which
 * the newest is last.
 */
using System.Globalization;
using Ostrel;
using Phone;
using static OstrelTests.ReportingGame;

namespace OstrelTests;

/// <summary>What the library's own modules tell through the facade.</summary>
public class ServiceEventTests
{
    /// <summary>
    /// One report becomes three events: a general one with parameters, then two whose names carry
    /// the values themselves, the last with screen and mode.
    /// </summary>
    [Fact]
    public void An_advertisement_is_reported_with_the_screen_that_it_covers()
    {
        using var game = new ReportingGame();
        Assert.Equal(
            [
                "hv_ads, [type: rewarded, event: show, screen: game, mode: default]", "hv_ads_rewarded_show, []",
                "hv_ads_rewarded_show_game_default, []",
            ],
            Sent(() => Analytics.SendAdAnalytics(AdvertisementType.Rewarded, AdvertisementEvent.Show)));
        // The screen shown last decides the name. On the end screen the name stops after the
        // screen, without the mode that `game_default` has.
        Analytics.ShowScreen(AppScreen.EndGame);
        Assert.Equal("hv_ads_medium_rect_click_end_game, []",
            Sent(() => Analytics.SendAdAnalytics(AdvertisementType.MediumRect, AdvertisementEvent.Click))[^1]);
        Assert.Equal(
            [
                "ad_impression, [ad_platform: AppLovin, ad_source: net, ad_unit_name: u, ad_format: f, "
                + "value: double 0.01, currency: USD]",
            ],
            Sent(() => Analytics.SendAdImpression("AppLovin", "net", "u", "f", 0.01, "USD")));
    }

    /// <summary>
    /// The revenue is 70 percent of the price: 4.99 * 0.7 = 3.493 and 1234.50 * 0.7 = 864.15. The
    /// comma in the third price separates thousands.
    /// </summary>
    [Theory]
    [InlineData("4.99", "3.493")]
    [InlineData("1.99", "1.393")]
    [InlineData("1,234.50", "864.15")]
    public void Campaigns_are_judged_by_what_the_store_leaves_of_a_price(string price, string revenue)
    {
        using var game = new ReportingGame();
        // German swaps the roles of point and comma, so the expected values hold only if the price
        // is read, and the revenue written, without regard to the current culture.
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de-DE");
        Analytics.SendAppsFlyerPurchaseEvent("EUR", price, "hints");
        Assert.Equal(
            $"SendEvent(af_purchase, [af_currency: EUR, af_revenue: {revenue}, af_quantity: 1, af_content_id: hints])",
            Attribution[^1]);
        // A price that is no number is not swallowed; the exception reaches the caller.
        Assert.Throws<FormatException>(() => Analytics.SendAppsFlyerPurchaseEvent("EUR", "free", "hints"));
    }

    /// <summary>
    /// Android names the other game by its bundle id, iOS by its track id, and `trackID` is a
    /// parameter on iOS alone.
    /// </summary>
    [Theory]
    [InlineData(Platform.Android, "other.app", "")]
    [InlineData(Platform.Ios, "77", "trackID: 77, ")]
    public void Another_game_of_the_studio_opens_in_the_store_and_is_reported(
        Platform platform, string storeId, string track)
    {
        using var game = new ReportingGame();
        Device.Current.Settings.Platform = platform;
        var app = AppDeclinationManager.AppDeclination!.BundleId;
        Assert.Equal([$"hv_cp_impression, [{track}appID: other.app, media: {app}-icon, compaign: {app}-icon]"],
            Sent(() => Analytics.CrossPromotionResourceImpression("other.app", "77", CrossPromoMediaTypes.Icon)));
        Assert.Equal($"RecordCrossPromotionImpression({storeId}, {app}-icon, [])", Attribution[^1]);
        // This media type yields `Unknown` for both media and campaign, without the app's bundle
        // id in front.
        Assert.Equal([$"hv_cp_click, [{track}appID: other.app, media: Unknown, compaign: Unknown]"],
            Sent(() => Analytics.CrossPromotionResourceClick(
                "other.app", "77", CrossPromoMediaTypes.MiniStorePainelIcons, openStore: true)));
        Assert.Equal($"AttributeAndOpenStore({storeId}, Unknown, [])", Attribution[^1]);
        // With `openStore` set, the click also brings up a card on the phone that shows the same
        // store id.
        Assert.Equal(storeId, Assert.IsType<PhoneCard>(Device.Current.Screen.Top).Text);

        Assert.Equal(["hv_cp_store_app_impression, [appID: a, opened_from: menu]"],
            Sent(() => Analytics.CrossPromotionStoreImpression("a", "menu")));
        Assert.Equal($"RecordCrossPromotionImpression(a, {app}-store, [opened_from: menu])", Attribution[^1]);
        // An empty or null app id sends no event, even when the store was to be opened.
        Assert.Empty(Sent(() => Analytics.CrossPromotionResourceClick("", "77", "x", openStore: true)));
        Assert.Empty(Sent(() => Analytics.CrossPromotionMoreGamesButtonClicked(null, "menu")));
    }
}
