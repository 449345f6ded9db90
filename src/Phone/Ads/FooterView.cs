/*
 * Draws the footer strip, a row of picture, text and mark. BannerView calls Draw when a footer
 * banner is first visible, then adds the tap, moves the strip to the banner's centre and hides it
 * when the banner goes.
 */
using Engine;
using Kit;

namespace Phone;

/// <summary>The strip along an edge of the display.</summary>
internal sealed class FooterView() : BannerView(AdKind.Footer)
{
    /// <summary>
    /// Follows PhoneBanner's height in dp, which is also what the app is told.
    /// </summary>
    private const float Height = PhoneBanner.FooterHeightInDp * PhoneView.UnitsPerDp;

    protected override UiRect Draw()
    {
        const float pictureSize = 76;
        var canvas = Object.Rect!;
        var strip = canvas.Add("Banner", Anchor.BottomLeft, 0, 0, canvas.Width, Height);
        strip.Object.Add<Image>(image => image.Color = Color.Parse("#f4ece0"));
        strip.Object.Add<HorizontalLayout>(line =>
        {
            line.Padding = new Margins(46, 0, 24, 0);
            line.Spacing = 28;
            line.Align = Anchor.Left;
            line.ChildWidths = ChildSize.Preferred;
        });
        strip.AddPicture("faces/china/teapot.svg", Anchor.Left, 0, 0, pictureSize);
        var style = Style.Strong with { Size = 34, Color = Look.Color("ink"), Alignment = TextAlignment.Left };
        // Flexible width makes the text fill what the picture and the mark leave over.
        strip.AddText("ma_phone_ad_banner", style, Anchor.Left, 0, 0, 0, Height)
            .Object.Add<LayoutItem>(item => item.FlexibleWidth = 1);
        AdParts.AddMark(strip, Anchor.Right, 0, 0);
        return strip;
    }
}
