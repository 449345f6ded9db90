/*
 * Builds the pause card and the restart question, and ties both to the game's events. Each method
 * lets PanelTemplate make the popup, fills it in the callback and only then listens for the event
 * that opens it. The two panels don't know each other: replaying from the pause card raises the
 * event that BuildRestart listens to.
 */
using Engine;
using Kit;

namespace Mahjong;

/// <summary>How the pause panel and the question before a restart are built.</summary>
public static class PauseTemplates
{
    private const float ButtonWidth = 720;

    public static PausePanel BuildPause(MahjongEventsManager events)
    {
        var panel = PanelTemplate.BuildPopup<PausePanel>("Pause", events, pause =>
        {
            var card = pause.AddCard("ma_pause_title", y: 54, height: 812);
            // Takes the newest child of the card as its title, so this must run before anything
            // else is added.
            var title = card.Object.Children[^1];
            pause.journeyTitle = card.AddLabel("", Style.Title, Anchor.Top, 0, -14, 720, 80);
            // What is on the card by now, both titles included, keeps its fixed place. Whatever
            // follows joins the column in the order it is added, and the card's height follows
            // from it.
            card.FitToContent(new Margins(0, 122, 0, 82));

            // The plate stands a little apart from the buttons.
            var journeyArea = card.Add("Journey", Anchor.Center, 0, 0, ButtonWidth, 192);
            // The plate reaches from 72 below the area's middle to 108 above it. That leaves 24
            // free at the bottom, which with the column's spacing of 32 makes 56 to the next
            // button.
            var journey = journeyArea.AddPart("well", Anchor.Center, 0, 18, ButtonWidth, 180).Rect;
            pause.journeyIcon = journey.Add("Emblem", Anchor.Left, 108, 1, 164, 164).Object.Add<Image>();
            journey.AddText("ma_journey_map_info_title", Style.Caption, Anchor.Left, 450, 32, 460, 50);
            pause.remainingJourneyTime = journey.AddLabel(
                "", Style.Number with { Alignment = TextAlignment.Left }, Anchor.Left, 450, -30, 460, 70);
            pause.resumeGameButton = AddButton(card, "primary", "ma_pause_resume", "play");
            pause.journeyButton = AddButton(card, "secondary", "ma_pause_journey", "map");
            pause.replayLevelButton = AddButton(card, "secondary", "ma_pause_replay", "restart");
            pause.levelsButton = AddButton(card, "secondary", "ma_pause_levels", "levels");
            pause.settingsButton = AddButton(card, "secondary", "ma_pause_settings", "settings");
            // Resume, replay and settings are in neither list and so show in both modes.
            pause.normalExclusiveObjects = [title, pause.levelsButton.Object];
            pause.inJourneyExclusiveObjects =
                [pause.journeyTitle.Object, journeyArea.Object, pause.journeyButton.Object];
        });
        events.onPauseGame.Listen(panel.EnablePanel);
        events.onMonthChange.Listen(panel.OnMonthChange);
        events.onJourneyRemainingTimeChange.Listen(panel.UpdateJourneyTimer);
        return panel;
    }

    public static RestartPanel BuildRestart(MahjongEventsManager events)
    {
        var panel = PanelTemplate.BuildPopup<RestartPanel>("Restart", events, restart =>
        {
            // The card hangs from 630 above the middle of the display, so a height of 680 ends 50
            // below it, with the advertisement underneath.
            var card = restart.AddCardWithAdvertisement("ma_restart_title", height: 680);
            restart.closeButton = card.AddCloseButton(Anchor.TopRight, -14, -4);
            var medallion = card.AddPart("hud-plain", Anchor.Top, 0, -201, 170, 170).Rect;
            medallion.AddIcon("restart", Anchor.Center, 0, 0, 104, Look.Color("persimmon"));
            card.AddText("ma_restart_text", Style.Body, Anchor.Top, 0, -364, 760, 110);
            // Centres 416 apart and widths of 392 leave 24 between the two buttons.
            restart.cancelButton = card.AddButton(
                "secondary", "ma_restart_cancel", null, Anchor.Top, -208, -534, 392);
            restart.restartButton = card.AddButton("primary", "ma_restart_confirm", null, Anchor.Top, 208, -534, 392);
        });
        events.onRestartGamePopup.Listen(panel.EnablePanel);
        return panel;
    }

    /// <summary>
    /// The position is zero because the card's column places the button.
    /// </summary>
    private static Button AddButton(UiRect card, string kind, string key, string icon) =>
        card.AddButton(kind, key, icon, Anchor.Center, 0, 0, ButtonWidth);
}
