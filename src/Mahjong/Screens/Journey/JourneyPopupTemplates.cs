/*
 * Creates the three journey popups up front and hands the EnablePanel of each to the event that
 * opens it, so an event only fills and shows a popup that exists already. The private Build sets
 * what they share, then runs the given lambda to add the card and store its controls in the
 * popup's fields. Emblems and names start empty here, because EnablePanel sets them from the
 * current journey at each showing.
 */
using Engine;
using Kit;

namespace Mahjong;

/// <summary>How the popups around the monthly journey are built.</summary>
public static class JourneyPopupTemplates
{
    public static void Build(MahjongEventsManager events)
    {
        events.showNewJourneyPopup.Listen(Build<NewJourneyPopup>("New journey", popup =>
        {
            // Goes on the container's parent, not on the card. The field must be set here, since
            // NewJourneyPopup.EnablePanel calls Begin on it just before it shows the panel.
            popup.tapGuard = popup.container.Parent!.Add<TapGuard>();
            var card = popup.AddCard("ma_new_journey_title", y: 20, height: 880, "ribbon-persimmon");
            popup.closeButton = card.AddCloseButton(Anchor.TopRight, -14, -4);
            (popup.journeyIcon, popup.journeyName) = AddJourney(card);
            card.AddText("ma_new_journey_text", Text, Anchor.Center, 0, -136, 760, 120);
            popup.playNowButton = card.AddButton("primary", "ma_new_journey_play", "play", Anchor.Center, 0, -296, 720);
        }).EnablePanel);
        events.showEndOfJourneyPopup.Listen(Build<EndJourneyPopup>("End of the journey", popup =>
        {
            var card = popup.AddCard("ma_end_journey_title", y: 20, height: 880);
            (popup.journeyIcon, popup.journeyName) = AddJourney(card);
            card.AddText("ma_end_journey_text", Text, Anchor.Center, 0, -136, 760, 120);
            popup.okButton = card.AddButton("primary", "ma_end_journey_ok", null, Anchor.Center, 0, -296, 720);
        }).EnablePanel);
        events.openLevelUntilUnlockJourneyPopup.Listen(Build<LevelsUntilUnlockJourney>("Way to the journey", popup =>
        {
            var card = popup.AddCard("ma_unlock_journey_panel_title", y: 25, height: 790);
            popup.journeyIconImage = card.Add("Emblem", Anchor.Center, 0, 145, 260, 260).Object.Add<Image>();
            card.AddPart("badge-lock", Anchor.Center, 122, 39, 92, 92);
            popup.playMoreText = card.AddLabel("", Style.Strong with { Size = 46 }, Anchor.Center, 0, -75, 760, 130);
            popup.confirmButton = card.AddButton(
                "primary", "ma_unlock_journey_panel_confirm", null, Anchor.Center, 0, -255, 520);
        }).EnablePanel);
    }

    private static TextStyle Text => Style.Body with { Color = Look.Color("ink2") };

    /// <summary>
    /// The fade and the pause are set before fill runs, so a popup that needs something else can
    /// override them in its own lambda.
    /// </summary>
    private static T Build<T>(string name, Action<T> fill) where T : PanelWithBackground, new() =>
        PanelTemplate.BuildDarkPopup<T>(name, ScreenLayer.Panels, popup =>
        {
            popup.openAnimation = BasePanel.AnimationType.Fade;
            popup.pauseGameOnOpen = true;
            fill(popup);
        });

    /// <summary>Adds the emblem of a journey in its light, with its name.</summary>
    private static (Image Icon, Label Name) AddJourney(UiRect card)
    {
        // Rays and emblem share the centre (0, 174). At 620 against 300 units across, the rays
        // reach 160 units beyond the emblem on each side.
        card.AddPart("rays", Anchor.Center, 0, 174, 620, 620).SetAlpha(0.85f);
        var icon = card.Add("Emblem", Anchor.Center, 0, 174, 300, 300).Object.Add<Image>();
        var name = card.AddLabel("", Style.Number with { Size = 66 }, Anchor.Center, 0, -36, 800, 84);
        return (icon, name);
    }
}
