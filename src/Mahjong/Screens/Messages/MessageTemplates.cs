/*
 * Builds the message popup and has it open whenever the event for a generic modal is raised. Title
 * and message start empty, since GenericMessagePopup.EnablePanel fills them for each message and
 * hides the parts without content.
 */
using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>How messages are built.</summary>
public static class MessageTemplates
{
    public static GenericMessagePopup BuildPopup(MahjongEventsManager events)
    {
        var panel = PanelTemplate.BuildDarkPopup<GenericMessagePopup>("Message", ScreenLayer.MessagePopup, popup =>
        {
            var card = popup.AddCard(null, y: 20, height: 700);
            var ribbon = card.AddPart("ribbon-indigo", Anchor.Top, 0, -14, card.Width + 48, 116).Rect;
            var title = ribbon.AddLabel("", Style.Title, Anchor.Center, 0, 0, card.Width - 200, 80);
            // Sits on the ribbon and not on the label, so it has to be told its label. EnablePanel
            // switches off the object of this component when there is no title, and thereby hides
            // the ribbon too.
            popup.titleLocalization = ribbon.Object.Add<LocalizedText>(text => text._text = title);
            card.FitToContent(new Margins(0, 115, 0, 77), spacing: 73);

            // Lower than its plate, so that the words come closer to it than to the button.
            var imageArea = card.Add("Image", Anchor.Center, 0, 0, 170, 146);
            popup.imageArea = imageArea.Object;
            popup.image = imageArea.AddPart("hud-plain", Anchor.Top, 0, -85, 170, 170)
                .Rect.AddIcon("video", Anchor.Center, 0, 0, 100, Look.Color("indigo"));
            var message = card.AddLabel("", Style.Body with { Size = 44, ShrinkTo = 1 }, Anchor.Center, 0, 0, 740, 110);
            message.Object.Add<ContentFitter>(fitter => fitter.FitsHeight = true);
            popup.messageLocalization = message.Object.Add<LocalizedText>();
            popup.confirmButton = card.AddButton("primary", "ma_generic_modal_ok_button", null, Anchor.Center, 0, 0, 520);
            // Takes the text that AddButton has put on the button, so that EnablePanel can replace
            // its first key. First throws if the button has no localized text.
            popup.confirmButtonLocalization = popup.confirmButton.Object.GetAll<ALocalizedTextBase>().First();
        });
        events.onShowGenericModal.Listen(panel.EnablePanel);
        return panel;
    }
}
