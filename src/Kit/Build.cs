using System.Numerics;
using Engine;

namespace Kit;

/// <summary>
/// Builds screens from the kit. Everything is placed by an anchor of its parent, the distance of its own centre from there
/// (x to the right, y up) and its size; bleed such as shadows lies around that.
/// </summary>
public static class Build
{
    /// <summary>Between the icon and the words on a button.</summary>
    private const float IconGap = 18;
    private const float ButtonIcon = 60;

    /// <summary>What long words leave free at a button's sides.</summary>
    private const float ButtonPadding = 28;

    /// <summary>Icon and words stand a little lower than their button's middle.</summary>
    private const float LabelDrop = 1;
    private const float ButtonHeight = 128;

    /// <summary>How much smaller the letters are for each pixel that a button is lower than usual.</summary>
    private const float LabelShrink = 0.36f;

    public static UiRect Add(this UiRect parent, string name, Vector2 anchor, float x, float y, float width, float height) =>
        UiRect.Create(name, parent.Object).Place(anchor, new Vector2(width, height), new Vector2(x, y));

    /// <summary>A part of the kit, in its natural size when none is given.</summary>
    public static Image AddPart(
        this UiRect parent, string part, Vector2 anchor, float x, float y, float? width = null, float? height = null,
        float cornerScale = 1, string? name = null)
    {
        var sprite = Look.Sprite(part);
        var rect = parent.Add(name ?? part, anchor, x, y, width ?? sprite.Size.X, height ?? sprite.Size.Y);
        return rect.Object.Add<Image>(image =>
        {
            image.Sprite = sprite;
            image.CornerScale = cornerScale;
            image.CatchesHits = false;
        });
    }

    /// <summary>One of the white icons, in this colour.</summary>
    public static Image AddIcon(
        this UiRect parent, string icon, Vector2 anchor, float x, float y, float size, Color color, string? name = null) =>
        parent.Add(name ?? icon, anchor, x, y, size, size).Object.Add<Image>(image =>
        {
            image.Sprite = Icon(icon);
            image.Color = color;
            image.PreservesAspect = true;
            image.CatchesHits = false;
        });

    /// <summary>A picture of the game's data, such as the face of a tile.</summary>
    /// <param name="path">Its file among the assets.</param>
    public static Image AddPicture(this UiRect parent, string path, Vector2 anchor, float x, float y, float size) =>
        parent.Add(path, anchor, x, y, size, size).Object.Add<Image>(image =>
        {
            image.Sprite = new Sprite(path, new VectorPicture(path));
            image.CatchesHits = false;
        });

    public static Sprite Icon(string name) => new(name, new VectorPicture($"kit/icons/{name}.svg"));

    /// <summary>A text by its key; it follows the player's language.</summary>
    public static Label AddText(
        this UiRect parent, string key, TextStyle style, Vector2 anchor, float x, float y, float width, float height)
    {
        var label = parent.AddLabel("", style, anchor, x, y, width, height, key);
        Words.Show(label, key);
        return label;
    }

    /// <summary>A text that is the same in all languages, or filled in by code.</summary>
    public static Label AddLabel(
        this UiRect parent, string text, TextStyle style, Vector2 anchor, float x, float y, float width, float height,
        string? name = null) =>
        parent.Add(name ?? "Label", anchor, x, y, width, height).Object.Add<Label>(label =>
        {
            label.Style = style;
            label.Text = text;
            label.CatchesHits = false;
        });

    /// <summary>A wide button: "primary" for the one next step of a screen, "secondary", "jade", "quiet" or
    /// "quiet-light".</summary>
    /// <param name="text">Stands on it in place of a key's text.</param>
    public static Button AddButton(
        this UiRect parent, string kind, string? key, string? icon, Vector2 anchor, float x, float y, float width,
        float height = ButtonHeight, string? text = null)
    {
        var part = Look.Part($"button-{kind}");
        var color = part.label ?? Look.Color("ink");
        var button = parent.AddPressable($"button-{kind}", anchor, x, y, width, height, key ?? text ?? icon ?? kind);
        var face = Face(button);
        face.Stretch();
        face.Object.Add<HorizontalLayout>(line =>
        {
            line.Padding = new Margins(ButtonPadding, 2 * LabelDrop, ButtonPadding, 0);
            line.Spacing = IconGap;
            line.Align = Anchor.Center;
            line.ChildWidths = ChildSize.Preferred;
        });
        if (icon is not null)
        {
            face.AddIcon(icon, Anchor.Center, 0, 0, ButtonIcon, color);
        }
        var shade = kind is "primary" or "jade" ? Look.Color("night") : (Color?)null;
        var style = Style.Button with { Color = color, Shade = shade };
        style = style with { Size = style.Size - LabelShrink * (ButtonHeight - height) };
        if (text is not null)
        {
            face.AddLabel(text, style, Anchor.Center, 0, 0, width, height).IsRich = false;
        }
        else if (key is not null)
        {
            face.AddText(key, style, Anchor.Center, 0, 0, width, height);
        }
        return button;
    }

    /// <summary>A round button of the HUDs, or the close button of a popup.</summary>
    public static Button AddRoundButton(
        this UiRect parent, string part, string icon, Vector2 anchor, float x, float y, float? size = null,
        float? iconSize = null)
    {
        var look = Look.Part(part);
        var width = size ?? look.body.X;
        var button = parent.AddPressable(part, anchor, x, y, width, width, icon);
        Face(button).AddIcon(
            icon, Anchor.Center, 0, 0, iconSize ?? look.icon * width / look.body.X, look.label ?? Look.Color("ivory"));
        return button;
    }

    public static Button AddCloseButton(this UiRect parent, Vector2 anchor, float x, float y) =>
        parent.AddRoundButton("button-close", "close", anchor, x, y);

    /// <summary>The card of a popup with its ribbon and title.</summary>
    public static UiRect AddPanel(
        this UiRect parent, string? titleKey, Vector2 anchor, float x, float y, float width, float height,
        string ribbon = "ribbon")
    {
        const float ribbonOverlap = 24;
        const float ribbonHeight = 116;
        const float ribbonDrop = 14;
        const float titleHeight = 80;
        var panel = parent.AddPart("panel", anchor, x, y, width, height).Rect;
        panel.Object.Get<Image>()!.CatchesHits = true;
        if (titleKey is not null)
        {
            panel.AddPart(ribbon, Anchor.Top, 0, -ribbonDrop, 2 * ribbonOverlap, ribbonHeight, name: "Ribbon")
                .Rect.SpanWidth();
            panel.AddText(titleKey, Style.Title, Anchor.Top, 0, -ribbonDrop, -200, titleHeight).Rect.SpanWidth();
        }
        return panel;
    }

    /// <summary>The bar along the upper edge of a whole screen, with its title.</summary>
    public static UiRect AddTopBar(this UiRect screen, string? titleKey, float height = 190)
    {
        const float titleDrop = 92;
        const float titleWidth = 640;
        var display = Game.Current.Display;
        var bar = screen.AddBar(Anchor.Top, -height / 2, height, display.Height - display.SafeArea.YMax);
        if (titleKey is not null)
        {
            bar.AddText(titleKey, Style.Title with { Size = 72 }, Anchor.Top, 0, -titleDrop, titleWidth, 90);
        }
        return bar;
    }

    /// <summary>The bar along the lower edge of a whole screen, for its main button.</summary>
    public static UiRect AddBottomBar(this UiRect screen, float height = 230)
    {
        var bar = screen.AddBar(Anchor.Bottom, height / 2, height, Game.Current.Display.SafeArea.YMin);
        bar.Object.LocalAngles = new Vector3(0, 0, 180);
        // What lies on it stands upright.
        var upright = UiRect.Create("Upright", bar.Object).Stretch();
        upright.Object.LocalAngles = bar.Object.LocalAngles;
        return upright;
    }

    /// <summary>Leads back from a whole screen; it lies on the top bar.</summary>
    public static Button AddBackButton(this UiRect topBar, float y = -88) =>
        topBar.AddRoundButton("hud-plain", "back", Anchor.TopLeft, 106, y, 112, 60);

    /// <summary>Sets what is added to a plate side by side, and makes it as long as that.</summary>
    /// <param name="left">Room before the first thing.</param>
    /// <param name="right">Room behind the last one.</param>
    public static UiRect FitToLine(this UiRect plate, float left, float right, float spacing = 0)
    {
        plate.Object.Add<HorizontalLayout>(line =>
        {
            line.Padding = new Margins(left, 0, right, 0);
            line.Spacing = spacing;
            line.Align = Anchor.Center;
            line.ChildWidths = ChildSize.Preferred;
        });
        plate.Object.Add<ContentFitter>(fitter => fitter.FitsWidth = true);
        return plate;
    }

    /// <summary>What moves down while a button is pressed.</summary>
    public static UiRect Face(Button button) => button.Object.Children[0].Rect!;

    /// <param name="covered">Pixels of the display beyond the bar that a cut-out touches.</param>
    private static UiRect AddBar(this UiRect screen, Vector2 anchor, float y, float height, float covered)
    {
        var bar = screen.AddPart("top-bar", anchor, 0, y, 0, height).Rect.SpanWidth();
        bar.Object.Get<Image>()!.CatchesHits = true;
        if (covered > 0)
        {
            // A screen that keeps clear of cut-outs still has its bar behind them. Any higher, it would show when the
            // screen slides away.
            var display = Game.Current.Display;
            var inset = covered / MathF.Min(display.Width / 1080f, display.Height / 1920f);
            var above = UiRect.Create("Above", bar.Object).Stretch(top: -inset);
            above.AnchorMin = Anchor.TopLeft;
            above.Object.Add<Image>().Color = Color.Parse("#a76a3e");
        }
        return bar;
    }

    /// <summary>Lets something be as wide as its parent, plus the width that it has.</summary>
    private static UiRect SpanWidth(this UiRect rect)
    {
        rect.AnchorMin = rect.AnchorMin with { X = 0 };
        rect.AnchorMax = rect.AnchorMax with { X = 1 };
        return rect;
    }

    private static Button AddPressable(
        this UiRect parent, string part, Vector2 anchor, float x, float y, float width, float height, string name)
    {
        var image = parent.AddPart(part, anchor, x, y, width, height, name: name);
        image.CatchesHits = true;
        var face = UiRect.Create("Face", image.Object).Stretch();
        var pressed = Find($"{part}-pressed");
        return image.Object.Add<Button>(button =>
        {
            button.Sprites = new StateSprites(image.Sprite!, pressed?.Sprite, FindDisabled(part)?.Sprite);
            button.StateChanged += state => face.Object.LocalPosition = new Vector3(
                0, state == ControlState.Pressed ? -(pressed?.labelShift ?? 0) : 0, 0);
        });
    }

    private static Part? FindDisabled(string part) =>
        Find($"{part}-disabled") ?? (part.StartsWith("button-", StringComparison.Ordinal) ? Find("button-disabled") : null);

    private static Part? Find(string name) => Look.Find(name);
}
