using System.Numerics;
using Engine;
using Kit;

namespace Phone;

/// <summary>The phone's own panel, as high as its Rows.</summary>
internal sealed class PhonePanel
{
    private const float GreatestWidth = 1000;
    private const float SideRoom = 48;
    private const float Padding = 60;

    /// <summary>A longer text takes this share of the display and scrolls.</summary>
    private const float GreatestTextShare = 0.45f;

    private readonly float greatestTextHeight;

    private PhonePanel(UiRect display, UiRect safeArea, Vector2 anchor, float y, float greatestWidth)
    {
        UiRect.Create("Shade", display.Object).Stretch().Object.Add<Image>(image => image.Color = Shade);
        var width = MathF.Min(greatestWidth, safeArea.Width - 2 * SideRoom);
        greatestTextHeight = safeArea.Height * GreatestTextShare;
        var card = safeArea.AddPart("panel-plain", anchor, 0, y, width, name: "Panel").Rect;
        card.Pivot = anchor;
        Rows = card.FitToRows(PanelLook);
    }

    public Column Rows { get; }

    /// <summary>Cooler than the shades of the app, so that the phone seems to lie in front of it.</summary>
    private static Color Shade => Color.Parse("#101418").WithAlpha(0.62f);

    private static ColumnLook PanelLook => new()
    {
        Padding = new Margins(Padding, Padding, Padding, Padding),
        // Letters reach a little below the line on which a text ends.
        Spacing = 50,
        Heading = Style.Number with { Size = 54, Alignment = TextAlignment.Left, Wraps = true, LineSpacing = 1.1f },
        MainButton = "jade",
        HasScrollbar = true,
    };

    /// <summary>In the middle: a message that wants an answer.</summary>
    public static PhonePanel AddDialog(UiRect display, UiRect safeArea)
    {
        const float dialogWidth = 880;
        const float startScale = 0.94f;
        var panel = new PhonePanel(display, safeArea, Anchor.Center, 0, dialogWidth);
        panel.Rows.Object.LocalScale = new Vector3(startScale);
        panel.Rows.Object.ScaleTo(1, Motion.Fade).With(Ease.OutCubic).InRealTime();
        return panel;
    }

    /// <summary>At the lower edge: what another program would show.</summary>
    public static PhonePanel AddSheet(UiRect display, UiRect safeArea)
    {
        const float rise = 60;
        const float way = 160;
        var panel = new PhonePanel(display, safeArea, Anchor.Bottom, rise - way, GreatestWidth);
        panel.Rows.Rect.MoveAnchoredYTo(rise, Motion.Slide).With(Ease.OutCubic).InRealTime();
        return panel;
    }

    /// <summary>Says in words that all this is played.</summary>
    public void AddPlate(string titleKey, string noteKey)
    {
        const float iconSize = 68;
        const float textStart = 136;
        var look = Rows.Look;
        var plate = Rows.AddPlate("well", look with
        {
            Padding = new Margins(textStart, 34, 28, 40),
            Spacing = 28,
            Heading = look.Heading with { Size = 50 },
            Text = look.Text with { Size = 38, Color = Look.Color("ink2"), ShrinkTo = 0.8f },
        });
        plate.Rect.AddIcon("phone", Anchor.Left, textStart / 2, 0, iconSize, Look.Color("ink2"))
            .Object.Add<LayoutItem>(item => item.IsIgnored = true);
        plate.AddHeading(Wording.Of(titleKey));
        plate.AddText(Wording.Of(noteKey));
    }

    /// <summary>Something to buy: its picture, what it is, and its price.</summary>
    public void AddProduct(string picture, string title, string description, string price)
    {
        const float height = 135;
        const float textStart = 200;
        const float priceWidth = 260;
        var row = Rows.AddRoom(height);
        var textWidth = row.Width - textStart;
        row.AddPart(picture, Anchor.Left, 85, 0, 150, height).PreservesAspect = true;
        var heading = Rows.Look.Heading with { Size = 58, Wraps = false, ShrinkTo = 0.6f };
        row.AddLabel(
            title, heading, Anchor.Left, textStart + (textWidth - priceWidth) / 2, 25, textWidth - priceWidth, 70);
        row.AddLabel(
            price, heading with { Size = 66, Alignment = TextAlignment.Right }, Anchor.Right, -priceWidth / 2, 25,
            priceWidth, 80);
        var note = Rows.Look.Text with { Size = 38, Color = Look.Color("ink2"), Wraps = false, ShrinkTo = 0.6f };
        row.AddLabel(description, note, Anchor.Left, textStart + textWidth / 2, -41, textWidth, 50);
        Rows.AddSeparator();
    }

    public void AddPicture(Picture picture)
    {
        const float height = 240;
        Rows.AddRoom(height).Object.Add<Image>(image =>
        {
            image.Sprite = new Sprite("Picture", picture);
            image.PreservesAspect = true;
        });
    }

    public void AddHeading(string text)
    {
        if (text.Length > 0)
        {
            Rows.AddHeading(text).IsRich = false;
        }
    }

    /// <summary>A text to read; it scrolls when it is too long for the display.</summary>
    public void AddMessage(string text)
    {
        if (text.Length > 0)
        {
            Rows.AddWindow(Rows.Look with { Padding = default }, greatestTextHeight).AddText(text).IsRich = false;
        }
    }

    public TextField AddTextField(string hint)
    {
        var field = Rows.AddTextField(hint);
        field.Focus();
        return field;
    }

    /// <summary>One button for each text there is, the first one for "yes".</summary>
    public Button[] AddButtons(params IEnumerable<(string? Text, Action Choose)> choices) => Rows.AddButtons(
    [
        .. from choice in choices
           where !string.IsNullOrEmpty(choice.Text)
           select ((Wording)choice.Text, choice.Choose),
    ]);
}
