/*
 * Draws the small advertisements over the app's screens. In each late frame BannerView looks up
 * the phone's banner of its kind, has a subclass draw the picture when one is first visible, and
 * from then on only moves it and switches it on or off. FooterView and MrecView supply the
 * drawing, while the tap is wired here for both. The picture outlives the banner it was first
 * drawn for.
 */
using System.Numerics;
using Engine;
using Kit;

namespace Phone;

/// <summary>Shows the advertisement of one kind beside the app's own screens, for as long as there is one.</summary>
internal abstract class BannerView(AdKind kind) : Component
{
    /// <summary>
    /// Null until a banner is first visible; afterwards it is kept and only hidden, so Draw runs
    /// once for each view.
    /// </summary>
    private UiRect? picture;

    protected override void OnLateFrame()
    {
        var banner = Device.Current.Screen.FindBanner(kind);
        var isVisible = banner is { IsVisible: true };
        if (isVisible)
        {
            picture ??= CreatePicture();
            // Center is in pixels from the lower left, and dividing by the canvas scale gives
            // canvas units: (540, 75) at a scale of 1.5 becomes (360, 50). This holds only while
            // Draw anchors its picture to the lower left corner.
            picture.AnchoredPosition = banner!.Center / Object.Get<Canvas>()!.ScaleFactor;
        }
        picture?.Object.SetActive(isVisible);
    }

    /// <summary>Draws the advertisement with its middle on the lower left corner.</summary>
    protected abstract UiRect Draw();

    private UiRect CreatePicture()
    {
        var drawn = Draw();
        // Looks the banner up at the tap instead of capturing it, because a later banner of this
        // kind reuses the same picture.
        drawn.Object.Add<Button>(button => button.Clicked = () => Device.Current.Screen.FindBanner(kind)?.Click());
        return drawn;
    }
}

/// <summary>The strip along an edge of the display.</summary>
internal sealed class FooterView() : BannerView(AdKind.Footer)
{
    /// <summary>
    /// Converts the height that PhoneBanner reports to the app into canvas units, so that the drawn
    /// strip and the reported size agree.
    /// </summary>
    private const float Height = PhoneBanner.FooterHeightInDp * PhoneView.UnitsPerDp;

    protected override UiRect Draw()
    {
        const float pictureSize = 76;
        var canvas = Object.Rect!;
        var strip = canvas.Add("Banner", Anchor.BottomLeft, 0, 0, canvas.Width, Height);
        strip.Object.Add<Image>(image => image.Color = Color.Parse("#f4ece0"));
        // The layout places the children from left to right in the order they are added. The text
        // has the only flexible width, so it takes the spare room and pushes the mark to the right
        // end.
        strip.Object.Add<HorizontalLayout>(line =>
        {
            line.Padding = new Margins(46, 0, 24, 0);
            line.Spacing = 28;
            line.Align = Anchor.Left;
            line.ChildWidths = ChildSize.Preferred;
        });
        strip.AddPicture("faces/china/teapot.svg", Anchor.Left, 0, 0, pictureSize);
        var style = Style.Strong with { Size = 34, Color = Look.Color("ink"), Alignment = TextAlignment.Left };
        strip.AddText("ma_phone_ad_banner", style, Anchor.Left, 0, 0, 0, Height)
            .Object.Add<LayoutItem>(item => item.FlexibleWidth = 1);
        AdParts.AddMark(strip, Anchor.Right, 0, 0);
        return strip;
    }
}

/// <summary>The card beside the app's own screens. It says in words that it advertises nothing.</summary>
internal sealed class MrecView() : BannerView(AdKind.Mrec)
{
    /// <summary>
    /// Two units for each dp of PhoneBanner's 300 by 250 card; change both together, or the picture
    /// no longer matches the size the app is told.
    /// </summary>
    private static readonly Vector2 Size = new(600, 500);

    protected override UiRect Draw()
    {
        var panel = Object.Rect!.AddPart("panel-plain", Anchor.BottomLeft, 0, 0, Size.X, Size.Y, name: "Advertisement");
        panel.CatchesHits = true;
        var rect = panel.Rect;
        rect.AddPart("ad-harbour", Anchor.Center, 0, 80);
        // The mark stands 193 above the middle and is 50 high, so it reaches 218 and stays within
        // the card's half height of 250.
        AdParts.AddMark(rect, Anchor.Left, 32, 193);
        rect.AddLabel(AdParts.Company, Style.Number with { Size = 46 }, Anchor.Center, 0, -116, 540, 60);
        var small = Style.Body with { Size = 32, Color = Look.Color("ink2") };
        rect.AddText(AdParts.CompanyLineKey, small, Anchor.Center, 0, -168, 540, 50);
        return rect;
    }
}
