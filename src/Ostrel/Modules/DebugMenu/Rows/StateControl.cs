/*
 * Shows a state as the colour of an image beside a name. One Setup sets a fixed colour, the other
 * leaves it to Refresher to ask for the colour again; both return the control for chaining.
 */
using Engine;
using Kit;

namespace Ostrel.DebugSystem;

/// <summary>A name and a lamp whose colour is the state.</summary>
public sealed class StateControl : Control
{
    private readonly Label label;
    private readonly Image state;

    internal StateControl(Label label, Image state) => (this.label, this.state) = (label, state);

    public string LabelText { set => label.Text = PaperText.From(value); }

    internal StateControl Setup(string name, Color color)
    {
        LabelText = name;
        state.Color = color;
        return this;
    }

    internal StateControl Setup(string name, Func<Color> getValue, float secBetweenUpdates)
    {
        // The slanted name tells the tester that this lamp changes by itself.
        LabelText = Slant(name);
        Refresher.Keep(this, () => state.Color = getValue(), secBetweenUpdates);
        return this;
    }
}
