using System.Numerics;
using Engine;

namespace Kit;

/// <summary>A row with a title. Each control that is added stands left of the one before, and the title gives way.</summary>
public sealed class Row
{
    private const float Gap = 16;

    private readonly ColumnLook look;

    /// <summary>What the controls take up at the right end.</summary>
    private float taken;

    internal Row(UiRect rect, ColumnLook look, Wording title)
    {
        this.look = look;
        (Rect, taken) = (rect, look.Inset);
        Title = rect.AddLabel("", look.Title, Anchor.Left, 0, 0, 0, 0, "Title");
        Title.Rect.Stretch(look.Inset, 0, look.Inset, 0);
        title.Show(Title);
    }

    public UiRect Rect { get; }
    public Label Title { get; }

    public Toggle AddToggle() => Place(Rect.AddToggle(Anchor.Right, 0, 0));

    public Slider AddSlider() => Place(Rect.AddSlider(Anchor.Right, 0, 0, look.ControlWidth));

    public DropDown AddDropDown() => Place(Rect.AddDropDown(Anchor.Right, 0, 0, look.ControlWidth));

    /// <summary>Says that the row leads somewhere.</summary>
    public Image AddArrow() => AddIcon("chevron", 44, Look.Color("bone"));

    public Image AddIcon(string icon, float size, Color color) =>
        Place(Rect.AddIcon(icon, Anchor.Right, 0, 0, size, color));

    private T Place<T>(T control) where T : Component
    {
        var rect = control.Object.Rect!;
        rect.Object.LocalScale = new Vector3(look.ControlScale);
        var width = rect.Width * look.ControlScale;
        rect.AnchoredPosition = new Vector2(-taken - width / 2, 0);
        taken += width + Gap;
        Title.Rect.OffsetMax = Title.Rect.OffsetMax with { X = -taken };
        return control;
    }
}
