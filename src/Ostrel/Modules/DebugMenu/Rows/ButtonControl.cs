using Engine;
using Kit;

namespace Ostrel.DebugSystem;

/// <summary>A row of a debug page, for pages that change or remove it later.</summary>
public abstract class Control : Component
{
    /// <summary>How the name of a row looks whose value changes by itself.</summary>
    private protected static string Slant(string name) => name.Length > 0 ? $"<i>{name}</i>" : "";
}

public sealed class ButtonControl : Control
{
    private readonly Label label;
    private Image? tick;

    internal ButtonControl(Button button)
    {
        Button = button;
        label = button.Object.GetAll<Label>().First();
        label.IsRich = true;
    }

    public Button Button { get; }
    public string LabelText { set => label.Text = PaperText.From(value); }

    /// <summary>Shows this as what is chosen now among several; it cannot be pressed then.</summary>
    public bool IsChosen
    {
        set
        {
            const float place = 40;
            const float size = 30;
            var plate = Button.Object.Get<Image>()!;
            Button.Sprites = Button.Sprites! with { Disabled = Look.Sprite("well") };
            Button.Interactable = !value;
            plate.Color = value ? Look.Part("well").tint["chosen"] : Color.White;
            label.Color = Look.Color(value ? "jadeDark" : "ink");
            tick ??= Button.Object.Rect!.AddIcon("check", Anchor.Left, place, 0, size, Look.Color("jadeDark"));
            tick.Enabled = value;
        }
    }
}

public sealed class ToggleControl : Control
{
    internal ToggleControl(Toggle toggle) => Toggle = toggle;

    public Toggle Toggle { get; }
}

/// <summary>Does something in every frame in which it is held.</summary>
public sealed class RepeatButtonControl : Control
{
    private readonly Button button;
    private readonly Action pressed;

    internal RepeatButtonControl(Button button, Action pressed)
    {
        const float place = 40;
        const float size = 34;
        (this.button, this.pressed) = (button, pressed);
        button.Object.Rect!.AddIcon("tap", Anchor.Left, place, 0, size, Look.Color("ink2"));
    }

    protected override void OnFrame()
    {
        if (button.State == ControlState.Pressed)
        {
            pressed();
        }
    }
}

public sealed class DropdownControl : Control
{
    private readonly DropDown dropdown;

    internal DropdownControl(DropDown dropdown)
    {
        this.dropdown = dropdown;
        dropdown.Changed = index => OnValueSelected?.Invoke(index);
    }

    /// <summary>Tells the index of what the tester has chosen.</summary>
    public event Action<int>? OnValueSelected;

    public void SelectOptionWithoutNotifying(int index) => dropdown.SetSilently(index);
}
