using System.Numerics;
using Engine;
using Kit;

namespace Phone;

/// <summary>The phone's own panel. What is added stands below one another, and the height follows.</summary>
internal sealed class PhonePanel
{
    private const float GreatestWidth = 1000;
    private const float SideRoom = 48;
    private const float Padding = 60;

    /// <summary>Letters reach a little below the line on which a text ends.</summary>
    private const float Gap = 50;
    private const float ButtonGap = 28;
    private const float ButtonHeight = 112;

    /// <summary>How far the foot of a raised button stands out below it.</summary>
    private const float ButtonFoot = 14;

    /// <summary>Room beside the words on a button.</summary>
    private const float ButtonPadding = 88;

    /// <summary>A longer text takes this share of the display and scrolls.</summary>
    private const float GreatestTextShare = 0.45f;

    private readonly UiRect rect;
    private readonly float width;
    private readonly float greatestTextHeight;

    private PhonePanel(UiRect display, UiRect safeArea, Vector2 anchor, float y, float greatestWidth)
    {
        UiRect.Create("Shade", display.Object).Stretch().Object.Add<Image>(image => image.Color = Shade);
        var outerWidth = MathF.Min(greatestWidth, safeArea.Width - 2 * SideRoom);
        width = outerWidth - 2 * Padding;
        greatestTextHeight = safeArea.Height * GreatestTextShare;
        rect = safeArea.AddPart("panel-plain", anchor, 0, y, outerWidth, name: "Panel").Rect;
        rect.Pivot = anchor;
        rect.Object.Add<VerticalLayout>(lines =>
        {
            lines.Padding = new Margins(Padding, Padding, Padding, Padding);
            lines.Spacing = Gap;
            lines.ChildWidths = ChildSize.Fill;
            lines.ChildHeights = ChildSize.Preferred;
        });
        rect.Object.Add<ContentFitter>(fitter => fitter.FitsHeight = true);
    }

    /// <summary>Whether even two short buttons stand one below the other, as where the first one costs
    /// something.</summary>
    public bool StacksButtons { get; set; }

    /// <summary>Cooler than the shades of the app, so that the phone seems to lie in front of it.</summary>
    private static Color Shade => Color.Parse("#101418").WithAlpha(0.62f);

    /// <summary>In the middle: a message that wants an answer.</summary>
    public static PhonePanel AddDialog(UiRect display, UiRect safeArea)
    {
        const float dialogWidth = 880;
        const float startScale = 0.94f;
        var panel = new PhonePanel(display, safeArea, Anchor.Center, 0, dialogWidth);
        panel.rect.Object.LocalScale = new Vector3(startScale);
        panel.rect.Object.ScaleTo(1, Motion.Fade).With(Ease.OutCubic).InRealTime();
        return panel;
    }

    /// <summary>At the lower edge: what another program would show.</summary>
    public static PhonePanel AddSheet(UiRect display, UiRect safeArea)
    {
        const float rise = 60;
        const float way = 160;
        var panel = new PhonePanel(display, safeArea, Anchor.Bottom, rise - way, GreatestWidth);
        panel.rect.MoveAnchoredYTo(rise, Motion.Slide).With(Ease.OutCubic).InRealTime();
        return panel;
    }

    /// <summary>Says in words that all this is played.</summary>
    public void AddPlate(string titleKey, string noteKey)
    {
        const float iconSize = 68;
        const float textStart = 136;
        var plate = rect.AddPart("well", Anchor.Center, 0, 0, name: "Plate").Rect;
        plate.Object.Add<VerticalLayout>(lines =>
        {
            lines.Padding = new Margins(textStart, 34, 28, 40);
            lines.Spacing = 28;
            lines.ChildWidths = ChildSize.Fill;
            lines.ChildHeights = ChildSize.Preferred;
        });
        plate.AddIcon("phone", Anchor.Left, textStart / 2, 0, iconSize, Look.Color("ink2"))
            .Object.Add<LayoutItem>(item => item.IsIgnored = true);
        plate.AddText(titleKey, Heading with { Size = 50 }, Anchor.Center, 0, 0, width, 0);
        var note = Text with { Size = 38, Color = Look.Color("ink2"), ShrinkTo = 0.8f };
        plate.AddText(noteKey, note, Anchor.Center, 0, 0, width, 0);
    }

    /// <summary>Something to buy: its picture, what it is, and its price.</summary>
    public void AddProduct(string picture, string title, string description, string price)
    {
        const float height = 135;
        const float textStart = 200;
        const float priceWidth = 260;
        var textWidth = width - textStart;
        var row = AddRoom(height);
        row.AddPart(picture, Anchor.Left, 85, 0, 150, height).PreservesAspect = true;
        var heading = Heading with { Size = 58, Wraps = false, ShrinkTo = 0.6f };
        row.AddLabel(
            title, heading, Anchor.Left, textStart + (textWidth - priceWidth) / 2, 25, textWidth - priceWidth, 70);
        row.AddLabel(
            price, heading with { Size = 66, Alignment = TextAlignment.Right }, Anchor.Right, -priceWidth / 2, 25,
            priceWidth, 80);
        var note = Text with { Size = 38, Color = Look.Color("ink2"), Wraps = false, ShrinkTo = 0.6f };
        row.AddLabel(description, note, Anchor.Left, textStart + textWidth / 2, -41, textWidth, 50);
        rect.AddPart("separator", Anchor.Center, 0, 0, width, 4);
    }

    public void AddHeading(string text) => AddLabel(text, Heading);

    /// <summary>A text to read; it scrolls when it is too long for the display.</summary>
    public void AddMessage(string text)
    {
        const float barRoom = 32;
        var label = AddLabel(text, Text);
        if (label is null || label.GetPreferredHeight(width) <= greatestTextHeight)
        {
            return;
        }
        var textWidth = width - barRoom;
        var view = UiRect.Create("Message", rect.Object);
        view.Object.Add<Viewport>();
        view.Object.Add<LayoutItem>(item => item.PreferredHeight = greatestTextHeight);
        label.Object.SetParent(view.Object, keepWorldPlace: false);
        label.Rect.Pivot = Anchor.TopLeft;
        label.Rect.Place(Anchor.TopLeft, new Vector2(textWidth, label.GetPreferredHeight(textWidth)), Vector2.Zero);
        var bar = view.Add("Scrollbar", Anchor.Right, 0, 0, 8, greatestTextHeight);
        var handle = UiRect.Create("Handle", bar.Object).Stretch();
        handle.Object.Add<Image>(image => image.Color = Look.Color("bone"));
        view.Object.Add<ScrollView>(scroll =>
        {
            scroll.Content = label.Rect;
            scroll.VerticalBar = bar.Object.Add<Scrollbar>(scrollbar => scrollbar.Handle = handle);
        });
    }

    public TextField AddTextField(string hint)
    {
        var field = rect.AddTextField(hint, Anchor.Center, 0, 0, width);
        field.Focus();
        return field;
    }

    public UiRect AddRoom(float height) => rect.Add("Room", Anchor.Center, 0, 0, width, height);

    /// <summary>One button for each text there is, the first one for "yes". Two stand side by side when their words are
    /// short enough.</summary>
    public Button[] AddButtons(params IEnumerable<(string? Text, Action Choose)> choices)
    {
        var group = rect.Add("Buttons", Anchor.Center, 0, 0, width, 0);
        var buttons = choices.Where(choice => !string.IsNullOrEmpty(choice.Text)).Select((choice, place) =>
        {
            var button = group.AddButton(
                place == 0 ? "jade" : "quiet", null, null, Anchor.Top, 0, 0, width, ButtonHeight, choice.Text);
            button.Object.Name = choice.Text!;
            button.Clicked = choice.Choose;
            return button;
        }).ToArray();
        var isRow = !StacksButtons && buttons.Length == 2 && buttons.All(FitsHalf);
        for (var i = 0; i < buttons.Length; i++)
        {
            var size = new Vector2(isRow ? (width - ButtonGap) / 2 : width, ButtonHeight);
            var x = isRow ? (0.5f - i) * (size.X + ButtonGap) : 0;
            var y = isRow || i == 0 ? 0 : i * (ButtonHeight + ButtonGap) + ButtonFoot;
            buttons[i].Object.Rect!.Place(Anchor.Top, size, new Vector2(x, -y - ButtonHeight / 2));
            group.SizeDelta = new Vector2(width, y + ButtonHeight);
        }
        return buttons;
    }

    private bool FitsHalf(Button button) =>
        button.Object.GetAll<Label>().First().PreferredSize.X + ButtonPadding <= (width - ButtonGap) / 2;

    private Label? AddLabel(string text, TextStyle style)
    {
        if (text.Length == 0)
        {
            return null;
        }
        var label = rect.AddLabel(text, style, Anchor.Center, 0, 0, width, 0);
        label.IsRich = false;
        return label;
    }

    private static TextStyle Heading =>
        Style.Number with { Size = 54, Alignment = TextAlignment.Left, Wraps = true, LineSpacing = 1.1f };

    private static TextStyle Text => Style.Body with { Alignment = TextAlignment.Left, ShrinkTo = 1 };
}
