using Engine;
using Kit;

namespace Phone;

/// <summary>The advertisement along the lower edge, while the app wants one.</summary>
internal sealed class BannerView : Component
{
    internal const int HeightInDp = 50;
    private const float Height = HeightInDp * PhoneView.UnitsPerDp;

    private UiRect? banner;

    protected override void OnLateFrame()
    {
        var isWanted = Device.Current.Screen.HasBanner;
        if (isWanted)
        {
            banner ??= Draw();
        }
        banner?.Object.SetActive(isWanted);
    }

    private UiRect Draw()
    {
        const float pictureSize = 76;
        var canvas = Object.Rect!;
        var bottom = Game.Display.SafeArea.YMin / Object.Get<Canvas>()!.ScaleFactor;
        var strip = canvas.Add("Banner", Anchor.Bottom, 0, bottom + Height / 2, canvas.Width, Height);
        strip.Object.Add<Image>(image => image.Color = Color.Parse("#f4ece0"));
        strip.Object.Add<HorizontalLayout>(line =>
        {
            line.Padding = new Margins(46, 0, 24, 0);
            line.Spacing = 28;
            line.Align = Anchor.Left;
            line.ChildWidths = ChildSize.Preferred;
        });
        strip.Add("Picture", Anchor.Left, 0, 0, pictureSize, pictureSize).Object.Add<Image>(image =>
            image.Sprite = new Sprite("teapot", new VectorPicture("faces/china/teapot.svg")));
        var style = Style.Strong with { Size = 34, Color = Look.Color("ink"), Alignment = TextAlignment.Left };
        strip.AddText("ma_phone_ad_banner", style, Anchor.Left, 0, 0, 0, Height)
            .Object.Add<LayoutItem>(item => item.FlexibleWidth = 1);
        AdParts.AddMark(strip, Anchor.Right, 0, 0);
        return strip;
    }
}
