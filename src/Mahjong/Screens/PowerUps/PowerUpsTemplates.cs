/*
 * Builds the one popup behind the four power-up offers and hands its parts to the fields of
 * PowerUpsPanel. The texts set here are placeholders, since the panel refills them for each
 * request. Requests arrive through the four events connected at the end of Build.
 */
using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>How the offer of a power-up is built.</summary>
public static class PowerUpsTemplates
{
    public static PowerUpsPanel Build(MahjongEventsManager events)
    {
        var panel = PanelTemplate.BuildPopup<PowerUpsPanel>("Power-ups", events, offer =>
        {
            var card = offer.AddCardWithAdvertisement("ma_power_ups_panel_hint_title", height: 690);
            // Taken before any other text is added, so the first one found is the card's title.
            offer.titleText = card.Object.GetAll<ALocalizedTextBase>().First();
            // Index 0 puts the glow behind the card's other children, the icons among them.
            card.AddPart("glow", Anchor.Top, 0, -236, 460, 460).Object.SiblingIndex = 0;
            offer.closeButton = card.AddCloseButton(Anchor.TopRight, -14, -4);
            // The icons share one place, and Fill in the panel leaves a single one visible.
            offer.powerUpIcons = RewardTypes.All.ToDictionary(kind => kind, kind => AddIcon(card, kind.Key()));
            offer.extraSlotIcon = card.AddPart("picture-extra-slot", Anchor.Top, 0, -233).Object;
            offer.messageText = TextOf(card.AddText(
                "ma_power_ups_panel_power_up_subtitle", Style.Strong, Anchor.Top, 0, -404, 780, 110).Object);
            offer.showAdButton = card.AddButton(
                "primary", "ma_power_ups_panel_watch_video", "video", Anchor.Top, 0, -546, 720);
            // The margins 637 and 53 add up to the card's height of 690, so the row added next
            // brings the height beyond that.
            card.FitToContent(new Margins(0, 637, 0, 53));
            AddDontShowAgain(card, offer);
        });
        events.onExtraUndoPopup.Listen(panel.ExtraUndoRequested);
        events.onExtraHintPopup.Listen(panel.ExtraHintRequested);
        events.onExtraShufflePopup.Listen(panel.ExtraShuffleRequested);
        events.onExtraSlotPopup.Listen(panel.ExtraSlotRequested);
        return panel;
    }

    private static SceneObject AddIcon(UiRect card, string icon)
    {
        var medallion = card.AddPart($"hud-{icon}", Anchor.Top, 0, -230, 216, 216);
        medallion.Rect.AddIcon(icon, Anchor.Center, 0, 0, 116, Look.Color("ivory"));
        return medallion.Object;
    }

    private static void AddDontShowAgain(UiRect card, PowerUpsPanel offer)
    {
        var row = card.Add("Don't show again", Anchor.Center, 0, 0, 600, 110);
        offer.dontShowAgainArea = row.Object;
        // The words hang 258 right of the box, which puts their middle at -160 + 258 = 98 in the
        // row. At 400 wide they end at 298, just inside the row's half width of 300.
        offer.dontShowAgainToggle = row.AddCheckbox(Anchor.Center, -160, 0);
        // The words belong to the box, so that a tap on them ticks it.
        offer.dontShowAgainToggle.Object.Rect!.AddText(
            "ma_power_ups_panel_dont_show_again",
            Style.Body with { Size = 40, Color = Look.Color("ink2"), Alignment = TextAlignment.Left },
            Anchor.Center, 258, -1, 400, 110).CatchesHits = true;
    }

    private static ALocalizedTextBase TextOf(SceneObject label) => label.Get<ALocalizedTextBase>()!;
}
