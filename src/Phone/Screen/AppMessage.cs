using System.Numerics;
using Engine;
using Kit;

namespace Phone;

/// <summary>What the phone says on behalf of the app, with the app's icon beside it.</summary>
internal static class AppMessage
{
    private const float IconSize = 124;
    private const float TextStart = 172;
    private const float LineGap = 24;

    /// <summary>Fills a row and returns the text.</summary>
    public static Label AddAppMessage(this UiRect row, float titleSize, string title, string text)
    {
        AddIcon(row, Anchor.Left, IconSize / 2, 0);
        var texts = UiRect.Create("Texts", row.Object).Stretch(left: TextStart);
        texts.Object.Add<VerticalLayout>(lines =>
        {
            lines.Align = Anchor.Left;
            lines.Spacing = LineGap;
            lines.ChildWidths = ChildSize.Fill;
            lines.ChildHeights = ChildSize.Preferred;
        });
        AddText(title, Style.Number with { Size = titleSize });
        return AddText(text, Style.Body with { Size = 40, Color = Look.Color("ink2"), ShrinkTo = 1 });

        Label AddText(string shown, TextStyle style)
        {
            var label = texts.AddLabel(
                shown, style with { Alignment = TextAlignment.Left }, Anchor.Left, 0, 0, texts.Width, 0);
            label.IsRich = false;
            return label;
        }
    }

    /// <summary>As on the app's window: a tile with a fire.</summary>
    private static void AddIcon(UiRect row, Vector2 anchor, float x, float y)
    {
        const float pictureSize = 92;
        row.AddPart("tile-edge", anchor, x, y, IconSize, IconSize);
        row.AddPart("tile-body", anchor, x, y, IconSize, IconSize);
        row.AddPicture("faces/special/fire.svg", anchor, x, y, pictureSize);
    }
}
