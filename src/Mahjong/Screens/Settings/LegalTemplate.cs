using Engine;
using Kit;

namespace Mahjong;

/// <summary>How the sub-panel about law and privacy is built.</summary>
public static class LegalTemplate
{
    public static LegalSettingsSubPanel Build(SceneObject parent) => SettingsTemplates.BuildSubPanel<LegalSettingsSubPanel>(
        parent, "Legal", (panel, page) =>
        {
            var card = SettingsRows.AddCard(page, SettingsTemplates.CardTop);
            panel.hiddenButton = SettingsRows.AddPlainRow(
                card, "ma_legal_targeted_ads", "ads", "persimmon", hasArrow: false);
            panel.toggle = SettingsRows.AddToggle(panel.hiddenButton.Object.Rect!);
            panel.consentFormShowButton = SettingsRows.AddPlainRow(card, "ma_legal_consent_form", "ads", "persimmon");
            SettingsRows.BuildSeparator(card.Object);
            panel.privacy = SettingsRows.AddPlainRow(card, "ma_legal_privacy", "privacy", "indigo");
            SettingsRows.BuildSeparator(card.Object);
            panel.terms = SettingsRows.AddPlainRow(card, "ma_legal_terms", "document", "jade");
            var note = page.AddText(
                "ma_legal_targeted_ads_note", Style.Body with { Size = 38, Color = Look.Color("ivory") }, Anchor.Top, 0,
                -838, 760, 200);
            panel.targetedAdsVisual = [panel.hiddenButton.Object, note.Object];
            panel.consentButtonVisual = [panel.consentFormShowButton.Object];
        });
}
