/*
 * Builds rows by placing each part at a fixed position, for a card that grows with its content.
 * The methods for entry rows share BuildRow, which makes the place, the icon and the title and
 * then calls a fill step for the controls of that kind. AddPlainRow makes a similar row with no
 * entry behind it and returns its button. ShortenTitle makes room when a control needs more of the
 * right side.
 */
using Engine;
using Kit;

namespace Mahjong;

/// <summary>How the rows of the settings are built, and the card on which they lie.</summary>
public static class SettingsRows
{
    /// <summary>
    /// A row leaves 16 on each side of the card (984 - 952 = 32), and a separator leaves 44 (984 -
    /// 896 = 88).
    /// </summary>
    private const float CardWidth = 984;
    private const float RowWidth = 952;
    private const float RowHeight = 142;
    private const float SeparatorWidth = 896;
    private const float SeparatorHeight = 4;

    /// <summary>Places on a row, from its left or right edge.</summary>
    private const float IconPlace = 70;
    /// <summary>
    /// A title of full width runs from 148 to 788 on a row of 952; the narrower ones end at 708
    /// beside a toggle and at 458 beside a choice.
    /// </summary>
    private const float TitleStart = 148;
    private const float TitleWidth = 640;
    private const float TitleWidthBesideToggle = 560;
    private const float TitleWidthBesideChoice = 310;
    private const float ChoiceWidth = 320;
    private const float TogglePlace = -108;
    private const float ArrowPlace = -56;

    /// <summary>Adds an empty card, as high as the rows that it gets.</summary>
    public static UiRect AddCard(UiRect page, float y)
    {
        const float padding = 16;
        var card = page.AddPart("panel-plain", Anchor.Top, 0, y, CardWidth, 0, name: "Entries").Rect;
        // With its pivot at the top, the card, created with height 0, grows downwards from y when
        // the fitter sets its height.
        card.Pivot = Anchor.Top;
        card.Object.Get<Image>()!.CatchesHits = true;
        card.Object.Add<VerticalLayout>(column =>
        {
            column.Padding = new Margins(0, padding, 0, padding);
            column.Align = Anchor.Center;
            column.ChildHeights = ChildSize.Preferred;
        });
        card.Object.Add<ContentFitter>(fitter => fitter.FitsHeight = true);
        return card;
    }

    public static SceneObject BuildSeparator(SceneObject card)
    {
        var line = card.Rect!.AddPart("separator", Anchor.Center, 0, 0, SeparatorWidth, SeparatorHeight).Object;
        // The column sizes its children by preferred height, so the line must state its own.
        line.Add<LayoutItem>(item => item.MinHeight = item.PreferredHeight = SeparatorHeight);
        return line;
    }

    public static SettingsHeaderEntryGO BuildHeader(SceneObject card) => BuildRow<SettingsHeaderEntryGO>(card, (_, _) => { });

    public static SettingsBooleanEntryGO BuildBoolean(SceneObject card) => BuildRow<SettingsBooleanEntryGO>(
        card, (row, place) =>
        {
            row.btn = AddButton(row, place);
            row.toggle = AddToggle(place);
        });

    public static SettingsIntegerSliderGO BuildSlider(SceneObject card) => BuildRow<SettingsIntegerSliderGO>(
        card, (row, place) =>
        {
            // The title now ends at 458. The value label, centred 430 from the right edge and 100
            // wide, begins at 952 - 480 = 472, and the slider at 952 - 376 = 576.
            ShortenTitle(place, TitleWidthBesideChoice);
            row.txtValue = place.AddLabel("", Style.Number with { Size = 44 }, Anchor.Right, -430, 0, 100, 80, "Value");
            row.slider = place.AddSlider(Anchor.Right, -216, 0, ChoiceWidth);
        });

    public static SettingsStringListEntryGO BuildStringList(SceneObject card) => BuildRow<SettingsStringListEntryGO>(
        card, (row, place) =>
        {
            ShortenTitle(place, TitleWidthBesideChoice);
            row.dropDown = place.AddDropDown(Anchor.Right, -196, 0, ChoiceWidth);
        });

    public static SettingsSpriteListEntryGO BuildSprites(SceneObject card) => BuildRow<SettingsSpriteListEntryGO>(
        card, (row, place) =>
        {
            row.btn = AddButton(row, place);
            // The picture is centred 84 from the right edge and 104 wide, so it begins at 816,
            // clear of the title that now ends at 708.
            ShortenTitle(place, TitleWidthBesideToggle);
            row.img = place.AddIcon("info", Anchor.Right, -84, 0, 104, Color.White, "Picture");
        });

    public static SettingsActionEntryGO BuildAction(SceneObject card) => BuildRow<SettingsActionEntryGO>(
        card, (row, place) =>
        {
            row.btn = AddButton(row, place);
            // The row keeps its arrow here; a sub-panel row draws one but holds no reference to
            // it.
            row.arrow = AddArrow(place);
        });

    public static SettingsSubPanelEntryGO BuildSubPanel(SceneObject card) => BuildRow<SettingsSubPanelEntryGO>(
        card, (row, place) =>
        {
            row.btn = AddButton(row, place);
            AddArrow(place);
        });

    /// <summary>A row that belongs to no entry.</summary>
    public static Button AddPlainRow(UiRect card, string titleKey, string icon, string plate, bool hasArrow = true)
    {
        var place = AddPlace(card.Object);
        var (iconPlate, image) = AddIcon(place);
        (iconPlate.Color, image.Sprite) = (Look.Color(plate), Build.Icon(icon));
        var title = place.AddText(titleKey, TitleStyle, Anchor.Left, TitleStart + TitleWidth / 2, -2, TitleWidth, 100);
        if (hasArrow)
        {
            AddArrow(place);
        }
        return AddButton(place, [iconPlate, image, title]);
    }

    /// <summary>A switch that only shows a value: its row takes the taps.</summary>
    public static Toggle AddToggle(UiRect row)
    {
        ShortenTitle(row, TitleWidthBesideToggle);
        var toggle = row.AddToggle(Anchor.Right, TogglePlace, 0);
        toggle.Object.Get<Image>()!.CatchesHits = false;
        return toggle;
    }

    private static TextStyle TitleStyle => Style.Strong with { Alignment = TextAlignment.Left };

    private static T BuildRow<T>(SceneObject card, Action<T, UiRect> fill) where T : SettingsEntryGO, new()
    {
        var place = AddPlace(card);
        return place.Object.Add<T>(row =>
        {
            (row.iconPlate, row.icon) = AddIcon(place);
            row.txtTitle = place.AddLabel(
                "", TitleStyle, Anchor.Left, TitleStart + TitleWidth / 2, -2, TitleWidth, 100, "Title");
            // Runs last, because the fill steps use the icon and the title: AddButton lists them
            // as graphics and ShortenTitle looks for the label.
            fill(row, place);
        });
    }

    private static UiRect AddPlace(SceneObject card)
    {
        var place = card.Rect!.Add("Row", Anchor.Center, 0, 0, RowWidth, RowHeight);
        place.Object.Add<LayoutItem>(item => item.MinHeight = item.PreferredHeight = RowHeight);
        return place;
    }

    private static void ShortenTitle(UiRect row, float width)
    {
        // The title is taken to be the first child with a Label, so it must be added before other
        // labels; a row without one makes First throw.
        var title = row.Object.Children.Select(child => child.Get<Label>()).First(label => label is not null)!.Rect;
        // Moving the centre along with half the width keeps the left edge at 148: a width of 310
        // gives 148 + 155 = 303.
        title.Place(
            Anchor.Left, title.Size with { X = width }, title.AnchoredPosition with { X = TitleStart + width / 2 });
    }

    private static (Image Plate, Image Icon) AddIcon(UiRect row)
    {
        var plate = row.AddPart("icon-plate", Anchor.Left, IconPlace, 0);
        // The icon is a child of the plate and centred on it, so it follows the plate.
        return (plate, plate.Rect.AddIcon("info", Anchor.Center, 0, 0, 52, Look.Color("ivory"), "Icon"));
    }

    private static SceneObject AddArrow(UiRect row) =>
        row.AddIcon("chevron", Anchor.Right, ArrowPlace, 0, 44, Look.Color("bone")).Object;

    private static Button AddButton(SettingsEntryGO row, UiRect place) =>
        AddButton(place, [row.iconPlate!, row.icon!, row.txtTitle]);

    /// <summary>Lets the whole row react; what is on it shows that.</summary>
    private static Button AddButton(UiRect row, IReadOnlyList<Graphic> graphics)
    {
        row.Object.Add<Image>(image => image.Color = Color.Clear);
        return row.Object.Add<Button>(button => button.Graphics = graphics);
    }
}
