using System.Numerics;

namespace Engine;

/// <summary>
/// A text on a screen. It is laid out when it is next needed, once, however much was changed before; what has not
/// changed costs nothing.
/// </summary>
public sealed class Label : Graphic
{
    private readonly List<TextPicture> pictures = [];
    private string text = "";
    private TextStyle style = new();
    private bool isRich = true;
    private bool isAutoSized;
    private Vector2 autoSizes = new(18, 72);

    private ShapedText? shaped;
    private string shapedFor = "";
    private TextLayout? natural;
    private TextLayout? layout;
    private Vector2 room;
    private Rect[] marks = [];
    private (TextLayout? Layout, (int Start, int End) Marked) marksFor;

    /// <summary>The text, with the tags that <see cref="RichText"/> knows.</summary>
    public string Text { get => text; set => Set(ref text, value); }

    /// <summary>The look. Setting it sets <see cref="Color"/> as well.</summary>
    public TextStyle Style
    {
        get => style;
        set
        {
            Set(ref style, value);
            Color = value.Color;
        }
    }

    /// <summary>Whether tags are read; switch it off for what players type.</summary>
    public bool IsRich { get => isRich; set => Set(ref isRich, value); }

    /// <summary>Whether the size of the letters is chosen so that the text fits the rectangle.</summary>
    public bool IsAutoSized { get => isAutoSized; set => Set(ref isAutoSized, value); }

    /// <summary>The smallest size that auto-size takes, even when the text does not fit.</summary>
    public float MinSize { get => autoSizes.X; set => Set(ref autoSizes, autoSizes with { X = value }); }

    public float MaxSize { get => autoSizes.Y; set => Set(ref autoSizes, autoSizes with { Y = value }); }

    /// <summary>The size of the letters: the one set, or the one that auto-size has found.</summary>
    public float FontSize
    {
        get => isAutoSized ? Layout.FontSize : style.Size;
        set => Set(ref style, style.Size == value ? style : style with { Size = value });
    }

    /// <summary>The stretch that the player has marked, by indexes in the text without tags.</summary>
    public (int Start, int End) Marked { get; set; }

    /// <summary>The text as the player reads it, without its tags.</summary>
    public string PlainText => Shaped.Plain;

    public int PlainLength => PlainText.Length;

    /// <summary>The size of the text in lines that nothing shortens.</summary>
    public Vector2 PreferredSize => (natural ??= TextLayout.Create(Shaped, 0)).Size;

    /// <summary>The text as it stands in the rectangle now.</summary>
    public TextLayout Layout
    {
        get
        {
            var text = Shaped;
            if (layout is null || room != Rect.Size)
            {
                room = Rect.Size;
                layout = isAutoSized
                    ? TextLayout.Fit(text, room, MinSize, MaxSize)
                    : TextLayout.Create(text, room.X);
            }
            return layout;
        }
    }

    private ShapedText Shaped
    {
        get
        {
            if (shaped is null || shapedFor != Game.Fonts.Language)
            {
                Forget();
                shapedFor = Game.Fonts.Language;
                shaped = new ShapedText(Game.Fonts, isRich ? RichText.Parse(text) : RichText.Literal(text), style);
            }
            return shaped;
        }
    }

    /// <summary>The top left corner of the text in the rectangle.</summary>
    private Vector2 Corner
    {
        get
        {
            var free = (Rect.Size - Layout.Size) * style.FreeShare;
            return new Vector2(Rect.Rect.XMin + free.X, Rect.Rect.YMax - free.Y);
        }
    }

    /// <summary>How high the text would be in a rectangle of this width.</summary>
    public float GetPreferredHeight(float width) => TextLayout.Create(Shaped, width).Size.Y;

    /// <summary>Lays the text out at once, even if nothing seems to have changed.</summary>
    public void RebuildNow()
    {
        Forget();
        _ = Layout;
    }

    /// <summary>The link at a point of the display, by the value in its tag.</summary>
    public string? FindLink(Vector2 displayPoint) => Layout.FindLink(Rect.FromDisplay(displayPoint) - Corner);

    /// <summary>The index of the letter before which a text cursor comes to stand when one points here.</summary>
    public int GetIndex(Vector2 displayPoint) => Layout.GetIndex(Rect.FromDisplay(displayPoint) - Corner);

    /// <summary>The place of a text cursor before a letter, in the units of the rectangle. It has no width.</summary>
    public Rect GetCursor(int index)
    {
        var cursor = Layout.GetCursor(index);
        var place = cursor.Position + Corner;
        return cursor with { X = place.X, Y = place.Y };
    }

    protected internal override void Draw(DrawList list, in Matrix3x2 toDisplay, Color tint)
    {
        var corner = Corner;
        if (marksFor != (Layout, Marked))
        {
            marksFor = (Layout, Marked);
            marks = [.. Layout.FindAreas(Marked.Start, Marked.End)];
        }
        foreach (var mark in marks)
        {
            list.Add(null, MoveBy(corner, mark), toDisplay, tint * style.MarkColor);
        }
        for (var part = 0; part < Layout.Parts.Count; part++)
        {
            if (part == pictures.Count)
            {
                pictures.Add(new TextPicture());
            }
            var picture = pictures[part];
            picture.Show(Layout, part, Color);
            var place = MoveBy(corner, picture.Area);
            // A window would keep all of them at hand, which is too much for a text as long as a book.
            if (Layout.Parts.Count == 1 || list.IsInSight(place, toDisplay))
            {
                list.Add(picture, place, toDisplay, tint.WithAlpha(tint.A * Color.A));
            }
        }

        static Rect MoveBy(Vector2 way, Rect area) => area with { X = area.X + way.X, Y = area.Y + way.Y };
    }

    private void Set<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Forget();
        }
    }

    private void Forget()
    {
        shaped = null;
        natural = layout = null;
        Object?.Rect?.MarkForLayout();
    }
}
