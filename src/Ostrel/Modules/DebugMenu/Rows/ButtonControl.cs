using Engine;
using Kit;

namespace Ostrel.DebugSystem;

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
