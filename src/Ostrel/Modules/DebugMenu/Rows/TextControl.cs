/*
 * Shows a name beside a value that is either fixed or asked for again through Refresher. Both
 * texts pass through Show, which turns them into paper colours and hides what is empty.
 */
using Engine;
using Kit;

namespace Ostrel.DebugSystem;

/// <summary>A name and a value.</summary>
public sealed class TextControl : Control
{
    private readonly Label label;
    private readonly Label value;

    internal TextControl(Label label, Label value) => (this.label, this.value) = (label, value);

    public string LabelText { set => Show(label, value); }
    /// <summary>
    /// Inside a setter "value" is the new text, so the label of that name needs "this".
    /// </summary>
    public string? ValueText { set => Show(this.value, value); }

    internal TextControl Setup(string name, string? text)
    {
        (LabelText, ValueText) = (name, text);
        return this;
    }

    internal TextControl Setup(string name, Func<string?> getValue, float secBetweenUpdates)
    {
        LabelText = Slant(name);
        Refresher.Keep(this, () => Ask(getValue), secBetweenUpdates);
        return this;
    }

    /// <summary>A service that refuses to answer is told of in the log, and here.</summary>
    private void Ask(Func<string?> getValue)
    {
        try
        {
            ValueText = getValue();
        }
        catch (Exception exception)
        {
            ValueText = exception.Message.ToRed();
            // Thrown on after the message is shown, so that the caller still learns of the
            // failure.
            throw;
        }
    }

    /// <summary>What is empty takes no room.</summary>
    private static void Show(Label label, string? text)
    {
        label.Text = PaperText.From(text);
        // A label that shares its line is hidden alone; one that is the only child takes the whole
        // line with it.
        var line = label.Object.Parent!;
        (line.Children.Count > 1 ? label.Object : line).SetActive(label.Text.Length > 0);
    }
}
