using Engine;
using Kit;

namespace Ostrel;

/// <summary>A plain notice over everything but the debug menu, where no phone has dialogs of its own.</summary>
public static class EditorUiDialog
{
    private const int MostSideBySide = 2;

    /// <summary>Shows a notice. Any of its buttons closes it.</summary>
    /// <param name="title">None when it is empty.</param>
    /// <param name="message">None when it is empty.</param>
    /// <param name="buttons">What stands on each, and what it does besides. The last one comes first.</param>
    public static void Alert(string title, string message, params IReadOnlyList<(string Text, Action? Clicked)> buttons)
    {
        const float width = 920;
        var canvas = ScreenLayer.Alert.AddLastingCanvas("Alert");
        canvas.AddShade(ScreenLayer.Alert);
        var card = canvas.Rect.AddPart("panel-plain", Anchor.Center, 0, 0, width, 0, name: "Card");
        card.CatchesHits = true;
        var column = card.Rect.FitToRows(ColumnLook.Form with { Padding = new Margins(64, 64, 64, 64), Spacing = 40 });
        foreach (var text in new[] { title.Bold(), message }.Where(text => RichText.Parse(text).Plain.Length > 0))
        {
            column.AddText(text);
        }
        var place = buttons.Count > MostSideBySide ? null : column.AddLine();
        foreach (var (text, clicked) in buttons.Reverse())
        {
            var button = place is null ? column.AddButton(text.ToUpper()) : column.AddButton(place, text.ToUpper());
            button.Clicked = () =>
            {
                canvas.Object.Destroy();
                clicked?.Invoke();
            };
        }
    }
}
