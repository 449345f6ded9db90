/*
 * Builds a root object with a canvas, stretches a rectangle over it with the same margin on all
 * four sides, and shows the reason there in a label. Each call adds another canvas and keeps no
 * reference to it.
 */
using System.Numerics;

namespace Engine;

/// <summary>Tells on the display why a scene is missing or incomplete.</summary>
internal static class BrokenScene
{
    private static readonly Vector2 Size = new(1080, 1920);
    private const float Margin = 80;

    public static void Explain(string reason)
    {
        var canvas = new SceneObject("Broken scene").Add<Canvas>(canvas => canvas.ReferenceSize = Size);
        var text = UiRect.Create("Reason", canvas.Object).Stretch(Margin, Margin, Margin, Margin);
        text.Object.Add<Label>(label =>
        {
            label.Style = new TextStyle { Outline = Color.Black };
            label.Text = reason;
            label.IsRich = false;
            label.CatchesHits = false;
        });
    }
}
