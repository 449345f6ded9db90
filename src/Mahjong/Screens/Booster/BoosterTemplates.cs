/*
 * Builds the popup that offers a booster before a level: a card with title, text, a claim and a
 * skip button, and a row of power-ups above them. Build fills the panel's fields inside the
 * callback and only then lets the panel's EnablePanel listen to the offer event, so an offer opens
 * a finished popup.
 */
using Engine;
using Kit;

namespace Mahjong;

/// <summary>How the offer before a level is built.</summary>
public static class BoosterTemplates
{
    public static BoosterPanel Build(MahjongEventsManager events)
    {
        var panel = PanelTemplate.BuildPopup<BoosterPanel>("Booster", events, booster =>
        {
            var card = booster.AddCard("ma_booster_title", y: 60, height: 860, "ribbon-plum");
            booster.mainPanel = card.Object.Add<CanvasGroup>();
            card.AddText("ma_booster_text", Style.Body, Anchor.Top, 0, -142, 780, 110);
            booster.claimButton = card.AddButton("primary", "ma_booster_claim", "video", Anchor.Top, 0, -590, 720);
            booster.claimButton.Object.Add<TapGuard>();
            booster.skipButton = card.AddButton("quiet", "ma_booster_skip", null, Anchor.Top, 0, -738, 420, 96);
            // Three plates of 232 with gaps of 24 take 744 of the 800; a fourth would need 1000.
            var row = booster.container.Rect!.Add("Contents", Anchor.Center, 0, 149, 800, 262);
            booster.contentsLayout = row.LineUp(gap: 24);
            booster.contents = OfferContents.Build(powerUp => AddItem(row, powerUp));
        });
        events.openBoosterOfferEvent.Listen(panel.EnablePanel);
        return panel;
    }

    /// <summary>
    /// The number starts empty, since the amount depends on the offer.
    /// </summary>
    private static OfferItem AddItem(UiRect row, RewardType powerUp)
    {
        var plate = row.AddPart("reward", Anchor.Center, 0, 0, 232, 262, name: powerUp.Key()).Rect;
        plate.AddDisc(powerUp, 0, 37, 136);
        var number = plate.AddLabel("", Style.Number with { Size = 60 }, Anchor.Center, 0, -85, 202, 80);
        return new OfferItem(powerUp, plate.Object, number);
    }
}
