/*
 * Builds the legal page and hands its controls to the panel, whose Setup adds the listeners and
 * picks between the switch and the consent form.
 */
using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>How the sub-panel about law and privacy is built.</summary>
public static class LegalTemplate
{
    public static LegalSettingsSubPanel Build(SceneObject parent) => SettingsTemplates.BuildSubPanel<LegalSettingsSubPanel>(
        parent, "Legal", (panel, page) =>
        {
            page.AddHeading(Wording.Of("ma_settings_legal"));
            var card = page.AddPlate("panel-plain", ColumnLook.Card);
            var ads = ("ads", Look.Color("persimmon"));
            var choice = card.AddRow(Wording.Of("ma_legal_targeted_ads"), ads);
            // Takes the taps in place of the toggle, which only reads the consent, so the answer
            // can't flip before the player has confirmed it.
            panel.hiddenButton = choice.AddButton();
            panel.toggle = choice.AddToggle(() => ConsentManager.Instance.Ads.IsConsentGiven, takesTaps: false);
            panel.consentFormShowButton = card.AddLink(Wording.Of("ma_legal_consent_form"), icon: ads);
            card.AddSeparator();
            panel.privacy = card.AddLink(Wording.Of("ma_legal_privacy"), icon: ("privacy", Look.Color("indigo")));
            card.AddSeparator();
            panel.terms = card.AddLink(Wording.Of("ma_legal_terms"), icon: ("document", Look.Color("jade")));
            var note = page.AddText(Wording.Of("ma_legal_targeted_ads_note"));
            // Setup shows one of these two groups by the type of consent; for a type that is
            // neither Ump nor TargetedAds, both stay hidden.
            panel.targetedAdsVisual = [panel.hiddenButton.Object, note.Object];
            panel.consentButtonVisual = [panel.consentFormShowButton.Object];
        });
}
