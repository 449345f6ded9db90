/*
 * Gives testers buttons that show, move and hide the footer, and tells what has become of it. The
 * buttons act on the Footer of Ads, while the state comes from the mediation's FooterBanner;
 * either can be missing.
 */
using System.Text;
using Ostrel.DebugSystem;

namespace Ostrel;

internal sealed class FooterAdDebugPageData()
    : AAdsDebugPageData("Footer", "Footer", "STATUS: Footer Ad not initialized", HVAdType.Banner)
{
    protected override IAdMediationUnit? Unit => AdsDebugPage.Mediation?.FooterBanner;

    private static FooterAd? Footer => Ads.UnsafeInstance?.Footer;

    protected override void AddControls(DebugMenuPage page)
    {
        // Footer is looked up at each press, so the buttons find one that was created after the
        // page was built, and do nothing while there is none.
        page.AddButton("Show Footer", () => Footer?.Show(), shouldBeGrouped: true);
        page.AddButton("Hide footer", () => Footer?.Hide(), shouldBeGrouped: true);
        page.AddButton("Show Footer Top Centered", () => Footer?.ShowOnTop(), shouldBeGrouped: true);
        page.AddButton("Show Footer Bottom Centered", () => Footer?.ShowOnBottom(), shouldBeGrouped: true);
        page.AddButton("Remove all Footer visibility bans", RemoveAllBans);
    }

    protected override string GetFiredEvents() => new StringBuilder()
        .AppendValue("impressionBanner", Hub.ImpressionBanner).AppendValue("clickBanner", Hub.ClickBanner).AppendLine()
        .AppendValue("showFullScreenBanner", Hub.ShowFullScreenBanner)
        .AppendValue("closeFullScreenBanner", Hub.CloseFullScreenBanner).ToString();
}
