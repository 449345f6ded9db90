/*
 * Builds the consent screen on a canvas of its own: a shade and, above it, two views that both
 * fill the canvas, one for opt-in and one for opt-out countries. ConsentPanelView receives both.
 * The views share AddDisclaimer and AddText, which create labels without a text, so prompt and
 * disclaimer have to be filled in after building.
 */
using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>How the screen is built on which a new player accepts the terms.</summary>
public static class ConsentTemplates
{
    /// <summary>A text longer than its room shrinks this far.</summary>
    private const float SmallestText = 24;

    /// <summary>Builds the screen with a view for each kind of country.</summary>
    public static ConsentPanelView Build()
    {
        var canvas = ScreenLayer.Consent.AddCanvas("Consent");
        canvas.AddShade(ScreenLayer.Consent);
        // The initializer runs before Add, so both views are complete when the component joins the
        // canvas. The shade was added earlier and therefore lies behind them.
        return canvas.Object.Add(new ConsentPanelView
        {
            _optInCountryConsentView = BuildOptIn(UiRect.Create("Opt in", canvas.Object).Stretch()),
            _optOutCountryConsentView = BuildOptOut(UiRect.Create("Opt out", canvas.Object).Stretch()),
        });
    }

    /// <summary>
    /// Offers a single button. The card is 640 high: the prompt spans 129 to 259 and the disclaimer
    /// -76 to 104 around its centre, so a taller text room would run into its neighbour.
    /// </summary>
    private static OptOutCountryView BuildOptOut(UiRect view)
    {
        view.AddPart("logo", Anchor.Center, 0, 606, 700, 329);
        var card = view.AddPanel(null, Anchor.Center, 0, -60, 920, 640);
        var prompt = Style.Number with { Size = 58, LineSpacing = 1.16f, Wraps = true };
        var disclaimer = Style.Body with { Size = 38, Color = Look.Color("ink2") };
        return view.Object.Add(new OptOutCountryView
        {
            _promptText = AddText(card, prompt, 194, 780, 130),
            _disclaimerText = AddDisclaimer(card, disclaimer, 14, 770, 180),
            _acceptButton = card.AddButton("primary", "ma_consent_play", "play", Anchor.Center, 0, -184, 720),
        });
    }

    /// <summary>
    /// Offers two answers, to accept or to take non-relevant ads. The tall card leaves the
    /// disclaimer 750, from -253 to 497, between the title and the first button.
    /// </summary>
    private static OptInCountryView BuildOptIn(UiRect view)
    {
        view.AddPart("logo", Anchor.Center, 0, 777, 500, 235);
        var card = view.AddPanel(null, Anchor.Center, 0, -92, 960, 1400);
        card.AddText("ma_consent_title", Style.Number with { Size = 62 }, Anchor.Center, 0, 588, 800, 70);
        var disclaimer = Style.Body with { Size = 36, Alignment = TextAlignment.Left };
        return view.Object.Add(new OptInCountryView
        {
            _disclaimerText = AddDisclaimer(card, disclaimer, 122, 820, 750),
            _acceptButton = card.AddButton("primary", "ma_consent_accept", null, Anchor.Center, 0, -370, 780),
            _nonRelevantAdsButton = card.AddButton(
                "secondary", "ma_consent_non_relevant_ads", null, Anchor.Center, 0, -542, 780),
        });
    }

    /// <summary>A text whose links open when they are tapped.</summary>
    private static LocalizedRichLabel AddDisclaimer(UiRect card, TextStyle style, float y, float width, float height)
    {
        var text = AddText(card, style with { LinkColor = Look.Color("jadeDark") }, y, width, height);
        // Without hits the label would not notice a tap on a link. AddText returns the localized
        // component, so the label is fetched from the object they share.
        text.Object.Get<Label>()!.CatchesHits = true;
        text.Object.Add<SimpleOpenHyperlinks>();
        return text;
    }

    private static LocalizedRichLabel AddText(UiRect card, TextStyle style, float y, float width, float height)
    {
        // The style's size is the upper limit: a prompt of 58 may shrink to 24 to stay within its
        // width and height.
        var label = card.AddLabel("", style, Anchor.Center, 0, y, width, height);
        (label.IsAutoSized, label.MinSize, label.MaxSize) = (true, SmallestText, style.Size);
        return label.Object.Add<LocalizedRichLabel>();
    }
}
