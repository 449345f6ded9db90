using System.Numerics;
using Engine;

namespace Kit;

/// <summary>A row with a title. Each control that is added stands left of the one before, and the title gives way.</summary>
public sealed class Row
{
    private const float Gap = 16;

    private readonly ColumnLook look;

    /// <summary>What shows how the row's button stands.</summary>
    private readonly List<Graphic> marks;

    /// <summary>What the controls take up at the right end.</summary>
    private float taken;

    internal Row(UiRect rect, ColumnLook look, Wording title)
    {
        const float drop = 2;
        this.look = look;
        (Rect, taken) = (rect, look.Inset);
        Title = rect.AddLabel("", look.Title, Anchor.Left, 0, 0, 0, 0, "Title");
        Title.Rect.Stretch(look.Inset, 0, look.Inset, 2 * drop);
        title.Show(Title);
        marks = [Title];
    }

    public UiRect Rect { get; }
    public Label Title { get; }

    /// <summary>Adds a white icon on a coloured plate before the title.</summary>
    public void AddIcon(string icon, Color plate)
    {
        const float place = 38;
        const float titleStart = 116;
        const float size = 52;
        var ground = Rect.AddPart("icon-plate", Anchor.Left, place, 0);
        ground.Color = plate;
        marks.AddRange([ground, ground.Rect.AddIcon(icon, Anchor.Center, 0, 0, size, Look.Color("ivory"))]);
        Title.Rect.OffsetMin = Title.Rect.OffsetMin with { X = titleStart };
    }

    /// <summary>Lets the whole row answer a tap.</summary>
    public Button AddButton()
    {
        Rect.Object.Add<Image>(image => image.Color = Color.Clear);
        return Rect.Object.Add<Button>(button => button.Graphics = marks);
    }

    /// <param name="isOn">Is asked for the value while the row is seen.</param>
    /// <param name="takesTaps">Whether the player flips it; else it only shows a value.</param>
    public Toggle AddToggle(Func<bool>? isOn = null, bool takesTaps = true)
    {
        var toggle = Place(Rect.AddToggle(Anchor.Right, 0, 0));
        if (isOn is not null)
        {
            Refresher.Keep(toggle, () =>
            {
                if (isOn() != toggle.IsOn)
                {
                    toggle.SetSilently(!toggle.IsOn);
                }
            });
        }
        toggle.Object.Get<Image>()!.CatchesHits = takesTaps;
        return toggle;
    }

    public Slider AddSlider() => Place(Rect.AddSlider(Anchor.Right, 0, 0, look.ControlWidth), room: 24);

    public DropDown AddDropDown() => Place(Rect.AddDropDown(Anchor.Right, 0, 0, look.ControlWidth));

    /// <summary>Says that the row leads somewhere.</summary>
    public Image AddArrow() => Place(Rect.AddIcon("chevron", Anchor.Right, 0, 0, 44, Look.Color("bone")), room: 2);

    public Image AddPicture(float size) => Place(Rect.AddIcon("info", Anchor.Right, 0, 0, size, Color.White, "Picture"));

    /// <summary>A short text, such as a number.</summary>
    public Label AddValue(float width) =>
        Place(Rect.AddLabel("", Style.Number with { Size = look.Title.Size }, Anchor.Right, 0, 0, width, 80, "Value"));

    /// <param name="room">What it needs beside it.</param>
    private T Place<T>(T control, float room = 0) where T : Component
    {
        var rect = control.Object.Rect!;
        rect.Object.LocalScale = new Vector3(look.ControlScale);
        var half = (rect.Width / 2 + room) * look.ControlScale;
        rect.AnchoredPosition = new Vector2(-taken - half, 0);
        taken += 2 * half + Gap;
        Title.Rect.OffsetMax = Title.Rect.OffsetMax with { X = -taken };
        return control;
    }
}
