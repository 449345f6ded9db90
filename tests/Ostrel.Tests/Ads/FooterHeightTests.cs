/*
 * Checks that a strip of the layout keeps room for the footer, and gives it up when an item
 * removes the footer. The start builds the initializer and a canvas whose strip carries
 * BannerHeightHelper; the test then reads the height and the strip's place.
 */
using System.Numerics;
using Engine;
using Ostrel;
using Phone;

namespace OstrelTests;

public class FooterHeightTests
{
    [Fact]
    public void Room_is_left_for_the_footer_until_the_player_gets_none()
    {
        UiRect strip = null!;
        using var game = new TestGame(
            () =>
            {
                new SceneObject("Ostrel").Add<OstrelInitializer>();
                var canvas = new SceneObject("canvas").Add<Canvas>(canvas => canvas.ReferenceSize = new(540, 960));
                strip = UiRect.Create("strip", canvas.Object);
                strip.Object.Add<BannerHeightHelper>(
                    helper => (helper.rectTransform, helper.parentCanvas) = (strip, canvas));
            },
            OstrelStart.Hooks,
            change: setup => setup with { Display = new Display(1080, 1920, new Rect(0, 60, 1080, 1800)) });
        game.RunUntil(() => Ads.Instance.Status == ModuleStatus.Ready);
        // The display is 1080 pixels wide and the canvas 540 units, so two pixels make one unit:
        // the footer's 100 pixels become 50, and the 60 below the safe area become 30.
        Assert.Equal((100, 50, 30), (BannerHeightProvider.FooterHeight, strip.SizeDelta.Y, strip.AnchoredPosition.Y));

        Inventory.Instance!.AddItem(InventoryAdsExtension.ItemNoFooters, 1);
        game.RunUntil(() => BannerHeightProvider.FooterHeight == 0, atMost: 1);
        Assert.Equal(0, strip.SizeDelta.Y);
        game.Restart();
        // The height is 0 straight after the start, without waiting for the module to be ready.
        Assert.Equal(0, BannerHeightProvider.FooterHeight);
    }
}
