/*
 * Draws a round mark with a sign and a colour for a level, and fixes the order in which the log
 * card and the filter line up the levels.
 */
using System.Numerics;
using Engine;
using Kit;

namespace Ostrel.DebugSystem;

/// <summary>How the console marks the level of a message.</summary>
internal static class LevelMarks
{
    /// <summary>
    /// The index gives the place from left to right. In the filter that is 130, 306 and 482, and
    /// its search field starts right after the third, so a fourth level would need room there.
    /// </summary>
    public static readonly LogLevel[] Levels = [LogLevel.Info, LogLevel.Warning, LogLevel.Error];

    public static Image AddLevelMark(this UiRect parent, Vector2 anchor, float x, LogLevel level)
    {
        const float size = 44;
        const float partSize = 86;
        var mark = parent.AddPart("toggle-track", anchor, x, 0, size, size, size / partSize);
        var style = Style.Button with { Size = 34, Color = Look.Color("ivory") };
        mark.Rect.AddLabel("", style, Anchor.Center, 0, 0, size, size);
        mark.SetLevel(level);
        return mark;
    }

    /// <summary>
    /// Expects the label to be the mark's first child, as AddLevelMark leaves it. Levels other than
    /// Info and Warning get the error mark.
    /// </summary>
    public static void SetLevel(this Image mark, LogLevel level)
    {
        (mark.Object.Children[0].Get<Label>()!.Text, mark.Color) = level switch
        {
            LogLevel.Info => ("i", Look.Color("stoneDark")),
            LogLevel.Warning => ("!", Look.Color("honeyDark")),
            _ => ("×", Color.Parse("#b02a12")),
        };
    }
}
