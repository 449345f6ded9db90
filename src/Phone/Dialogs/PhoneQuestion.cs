using Engine;

namespace Phone;

/// <summary>A question that the phone itself asks, with yes and no. The back key gives neither.</summary>
public class PhoneQuestion : PhoneSheet
{
    private Action<bool?>? answer;

    internal PhoneQuestion(Action<bool?> answer) => this.answer = answer;

    public required string Text { get; init; }
    public required string YesText { get; init; }
    public required string NoText { get; init; }

    /// <summary>Whether it answers a wish of the player, who then expects it.</summary>
    public bool IsAskedFor { get; init; }

    public void Accept() => Answer(true);

    public void Refuse() => Answer(false);

    public override void Close() => Answer(null);

    internal override void Draw(UiRect display, UiRect safeArea)
    {
        if (!IsAskedFor)
        {
            display.Object.Add<TapGuard>();
        }
        var panel = PhonePanel.AddDialog(display, safeArea);
        DrawQuestion(panel);
        panel.AddButtons((YesText, Accept), (NoText, Refuse));
    }

    private protected virtual void DrawQuestion(PhonePanel panel) => panel.AddHeading(Text);

    private void Answer(bool? choice)
    {
        base.Close();
        var told = answer;
        answer = null;
        told?.Invoke(choice);
    }
}
