using System.Numerics;
using Engine;

namespace Kit;

/// <summary>
/// Rows below one another, each added with one call that hands back its widget. What changes by itself is given a function
/// that tells it, so that a page needs to listen to nothing. A page that needs more of a row gives its object a component.
/// </summary>
public sealed class Column : Component
{
    public required ColumnLook Look { get; init; }

    /// <summary>Moves the rows when they are longer than their place; a plate in a column has none.</summary>
    public ScrollView? Scroll { get; internal init; }

    public UiRect Rect => Object.Rect!;

    /// <summary>Takes all rows away.</summary>
    public void Clear()
    {
        foreach (var row in Object.Children.ToArray())
        {
            row.Destroy();
        }
    }

    /// <summary>A row that is a column of its own, and scrolls when it would be higher than this.</summary>
    public Column AddWindow(ColumnLook look, float greatestHeight)
    {
        // Accents stand out above the row in which a text lies, and some letters reach below it.
        const float overhang = 16;
        var place = AddRoom(0);
        var (left, top, right, bottom) = look.Padding;
        var column = place.AddColumn(look with { Padding = new Margins(left, top + overhang, right, bottom + overhang) });
        column.Scroll!.Object.Rect!.Stretch(top: -overhang, bottom: -overhang);
        // A drag across one that shows all its rows moves the page.
        column.Scroll.IsElastic = false;
        var room = place.Object.Add<LayoutItem>();
        column.Rect.Resized +=
            () => room.PreferredHeight = MathF.Min(column.Rect.Height - 2 * overhang, greatestHeight);
        return column;
    }

    /// <summary>A row that is a column of its own, on a part of the kit.</summary>
    public Column AddPlate(string part, ColumnLook look)
    {
        var plate = Rect.AddPart(part, Anchor.Center, 0, 0, Width, 0);
        plate.CornerScale = look.CornerScale;
        plate.CatchesHits = true;
        return plate.Rect.AddRows(look);
    }

    public Label AddText(Wording text) => AddLabel(text, Look.Text, Look.TextPadding);

    /// <param name="text">Is asked for the text while the row is seen.</param>
    public Label AddText(Func<string> text)
    {
        var label = AddText("");
        Refresher.Keep(label, () => label.Text = text());
        return label;
    }

    /// <summary>A name and, after it, what it stands for.</summary>
    /// <param name="value">Is asked for the value while the row is seen.</param>
    public (Label Name, Label Value) AddFact(Wording name, Func<string>? value = null)
    {
        var told = value is null ? AddText("") : AddText(value);
        told.Style = told.Style with { Font = "strong" };
        var line = told.Object.Parent!;
        var label = line.Rect!.AddLabel("", Look.Text, Anchor.Left, 0, 0, 0, 0, "Name");
        label.Object.SiblingIndex = 0;
        name.Show(label);
        return (label, told);
    }

    public Label AddHeading(Wording text) => AddLabel(text, Look.Heading, Look.HeadingPadding ?? Look.TextPadding);

    /// <summary>A name and, after it, a light.</summary>
    public (Label Name, Image Lamp) AddLamp(Wording name)
    {
        const float lampGap = 4;
        var line = AddLine(Look.TextPadding);
        var label = line.AddLabel("", Look.Text, Anchor.Left, 0, 0, 0, 0, "Name");
        name.Show(label);
        // The plate that holds the lamp keeps it from making the row higher than a text.
        var place = line.Add("Lamp", Anchor.Left, 0, 0, 0, 0);
        place.Object.Add<LayoutItem>(item => item.PreferredWidth = Controls.LampSize + lampGap);
        return (label, place.AddLamp(Anchor.Center, lampGap / 2, 0));
    }

    public Button AddButton(Wording text, Action? clicked = null, string? kind = null, string? icon = null) =>
        AddButton(Rect, text, clicked, kind, icon);

    /// <summary>A button that shares a <see cref="AddLine"/> with others.</summary>
    public Button AddButton(UiRect line, Wording text, Action? clicked = null) =>
        AddButton(line, text, clicked, null, null);

    /// <summary>Buttons side by side, or below one another when that is too narrow for their words.</summary>
    public Button[] AddButtons(params IReadOnlyList<(Wording Text, Action Clicked)> buttons)
    {
        const float sideRoom = 44;
        var group = AddRoom(0);
        var added = buttons.Select((button, place) =>
            AddButton(group, button.Text, button.Clicked, place == 0 ? Look.MainButton : null, null)).ToArray();
        var room = (Width + Look.Gap) / added.Length - Look.Gap - 2 * sideRoom;
        var fits = added.All(button => button.Object.GetAll<Label>().First().PreferredSize.X <= room);
        if (fits && Look.MainButton is not null)
        {
            added[0].Object.MoveToFront();
        }
        LineLayout line = fits ? group.Object.Add<HorizontalLayout>() : group.Object.Add<VerticalLayout>();
        line.Spacing = Look.Gap;
        line.ChildWidths = line.ChildHeights = ChildSize.Preferred;
        return added;
    }

    /// <param name="isOn">Is asked for the value while the row is seen.</param>
    public Toggle AddToggle(Wording title, Action<bool>? changed = null, Func<bool>? isOn = null)
    {
        var toggle = AddRow(title).AddToggle(isOn);
        toggle.Changed = changed;
        return toggle;
    }

    /// <param name="value">Is asked for the value while the row is seen.</param>
    public Slider AddSlider(Wording title, Action<float>? changed = null, Func<float>? value = null)
    {
        var slider = AddRow(title).AddSlider();
        Refresher.Keep(slider, value);
        slider.Changed = changed;
        return slider;
    }

    /// <param name="value">Is asked for the index of the choice while the row is seen.</param>
    public DropDown AddDropDown(
        IReadOnlyList<string> options, Action<int>? changed = null, Func<int>? value = null) =>
        AddDropDown(Rect, options, changed, value);

    /// <summary>One that shares a <see cref="AddLine"/> with others.</summary>
    /// <inheritdoc cref="AddDropDown(IReadOnlyList{string}, Action{int}?, Func{int}?)"/>
    public DropDown AddDropDown(
        UiRect line, IReadOnlyList<string> options, Action<int>? changed = null, Func<int>? value = null)
    {
        var field = line.AddDropDown(Anchor.Center, 0, 0, Width, Look.Text);
        field.Fill(options);
        Refresher.Keep(field, value);
        field.Changed = changed;
        return AsControl(field);
    }

    /// <param name="hint">What it says while it is empty.</param>
    public TextField AddTextField(Wording hint) =>
        AsControl(Rect.AddTextField(hint, Anchor.Center, 0, 0, Width, Look.Text));

    /// <summary>A field for several lines.</summary>
    /// <inheritdoc cref="AddTextField"/>
    public TextField AddTextArea(Wording hint, float height) =>
        AsControl(Rect.AddTextArea(hint, Anchor.Center, 0, 0, Width, height, Look.Text), height);

    /// <summary>A row that leads somewhere.</summary>
    /// <param name="icon">Stands before the title, on a plate of this colour.</param>
    public Button AddLink(Wording title, Action? clicked = null, (string Name, Color Plate)? icon = null)
    {
        var row = AddRow(title, icon);
        row.AddArrow();
        var button = row.AddButton();
        button.Clicked = clicked;
        return button;
    }

    /// <summary>A line between two rows.</summary>
    public SceneObject AddSeparator()
    {
        const float height = 4;
        var place = AddRoom(height);
        place.AddPart("separator", Anchor.Center, 0, 0).Rect.Stretch(Look.SeparatorInset, 0, Look.SeparatorInset, 0);
        return place.Object;
    }

    /// <summary>A row with a title, for controls at its right end.</summary>
    /// <param name="icon">Stands before the title, on a plate of this colour.</param>
    public Row AddRow(Wording title, (string Name, Color Plate)? icon = null)
    {
        var rect = AddRoom(Look.RowHeight);
        rect.Object.Add<LayoutItem>(item => item.MinHeight = item.PreferredHeight = Look.RowHeight);
        var row = new Row(rect, Look, title);
        if (icon is var (name, plate))
        {
            row.AddIcon(name, plate);
        }
        return row;
    }

    /// <summary>An empty row for something else.</summary>
    public UiRect AddRoom(float height) => Rect.Add("Row", Anchor.Center, 0, 0, Width, height);

    /// <summary>A row for things that stand side by side.</summary>
    public UiRect AddLine(Margins padding = default)
    {
        var line = AddRoom(0);
        line.Object.Add<HorizontalLayout>(things =>
        {
            things.Padding = padding;
            things.Spacing = Look.Gap;
            things.Align = Anchor.Left;
            things.ChildWidths = things.ChildHeights = ChildSize.Preferred;
        });
        return line;
    }

    /// <summary>The room that a row has from side to side.</summary>
    private float Width => Rect.Width - Look.Padding.Left - Look.Padding.Right;

    private Label AddLabel(Wording text, TextStyle style, Margins padding)
    {
        var line = AddLine(padding);
        var label = line.AddLabel("", style, Anchor.Center, 0, 0, Width, 0);
        label.Object.Add<LayoutItem>(item => (item.PreferredWidth, item.FlexibleWidth) = (0, 1));
        text.Show(label);
        return label;
    }

    private Button AddButton(UiRect place, Wording text, Action? clicked, string? kind, string? icon)
    {
        var button = place.AddButton(
            kind ?? "quiet", text.Key, icon, Anchor.Center, 0, 0, Width, Look.ControlHeight, text.Text);
        button.Clicked = clicked;
        return AsControl(button);
    }

    /// <summary>Gives something the height of a control, and as much width as its neighbours have.</summary>
    private T AsControl<T>(T control, float? height = null) where T : Component
    {
        control.Object.Get<Image>()!.CornerScale = Look.CornerScale;
        control.Object.Add<LayoutItem>(item =>
        {
            (item.PreferredWidth, item.FlexibleWidth) = (0, 1);
            item.MinHeight = item.PreferredHeight = height ?? Look.ControlHeight;
        });
        return control;
    }
}
