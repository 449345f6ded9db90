using Engine;

namespace Phone;

/// <summary>A message of the phone with one to three buttons, and a text field when it asks for a text.</summary>
public sealed class PhoneDialog : PhoneSheet
{
    private readonly JavaProxy listener;

    internal PhoneDialog(JavaProxy listener) => this.listener = listener;

    public string Title { get; internal init; } = "";
    public string Message { get; internal init; } = "";

    public string PositiveText { get; internal init; } = "OK";

    /// <summary>None when the dialog has no such button.</summary>
    public string? NegativeText { get; internal init; }

    public string? NeutralText { get; internal init; }

    /// <summary>What the empty text field says; none when the dialog has no text field.</summary>
    public string? InputHint { get; internal init; }

    public void ChoosePositive(string text = "")
    {
        if (InputHint is null)
        {
            Answer("onPositiveResponse");
        }
        else
        {
            Answer("onPositiveResponse", text);
        }
    }

    public void ChooseNegative() => Answer("onNegativeResponse");

    public void ChooseNeutral() => Answer("onNeutralResponse");

    /// <summary>The back key says no, or confirms what leaves no choice.</summary>
    public override void GoBack()
    {
        if (NegativeText is null)
        {
            ChoosePositive();
        }
        else
        {
            ChooseNegative();
        }
    }

    internal override void Draw(UiRect display, UiRect safeArea)
    {
        var panel = PhonePanel.AddDialog(display, safeArea);
        panel.AddHeading(Title);
        panel.AddMessage(Message);
        var field = InputHint is null ? null : panel.AddTextField(InputHint);
        void Confirm() => ChoosePositive(field?.Text ?? "");
        field?.Submitted = Confirm;
        panel.AddButtons((PositiveText, Confirm), (NegativeText, ChooseNegative), (NeutralText, ChooseNeutral));
    }

    private void Answer(string method, params object?[] arguments)
    {
        Close();
        listener.Answer(method, arguments);
    }
}
