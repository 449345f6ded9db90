using System.Numerics;
using System.Reflection;
using System.Text;
using Engine;

namespace Ostrel;

/// <summary>Rich text for developer pages.</summary>
public static class UiUtilities
{
    public static string ColoredText(string? text, Color color) => $"<color={EncodeColor(color)}>{text}</color>";

    public static string EncodeColor(Color color) => "#" + ColorUtilities.Encode32(color);

    public static string BoldText(string? text) => $"<b>{text}</b>";

    public static string Bold(this string? text) => BoldText(text);

    /// <summary>The rectangle of the component's object, if it belongs to a screen.</summary>
    public static UiRect? RectTransform(this Component component) => component.Object.Rect;

    /// <summary>Adds a line with a field's name and its value in this object.</summary>
    public static StringBuilder AppendValue(this StringBuilder text, FieldInfo field, object container) =>
        text.Append(field.Name).Append(": ").AppendLine(ToColoredString(field.GetValue(container), field));

    public static StringBuilder AppendValue(this StringBuilder text, string name, object? value) =>
        text.Append(name).Append(": ").AppendLine(ToColoredString(value));

    /// <summary>Adds a line with a date that is stored as a number.</summary>
    public static StringBuilder AppendDate(this StringBuilder text, string name, long value) =>
        text.Append(name).Append(": ").AppendLine(ToBoldDate(value));

    /// <summary>Colours a value by its kind. A number counts as a date when its field is named like one.</summary>
    public static string ToColoredString(object? value, FieldInfo? field = null) => value switch
    {
        null => "NULL".ToYellow().Bold(),
        "" => "Empty".ToYellow().Bold(),
        true => "True".ToBlue().Bold(),
        false => "False".ToCyan().Bold(),
        long date when IsDate(field) => ToBoldDate(date),
        _ => value.ToString().ToWhite().Bold(),
    };

    private static bool IsDate(FieldInfo? field) =>
        field is not null && (field.Name.StartsWithIgnoreCase("date") || field.Name.EndsWithIgnoreCase("date"));

    private static string ToBoldDate(long value) => DateTime.FromBinary(value).ToString().ToWhite().Bold();
}

public static class RectExtensions
{
    /// <summary>Draws the outline of a rectangle on the display, inside its edges.</summary>
    public static void OutlineRect(this Rect rect, DrawList list, Color color, float thickness)
    {
        Draw(new Rect(rect.XMin, rect.YMin, thickness, rect.Height));
        Draw(new Rect(rect.XMax - thickness, rect.YMin, thickness, rect.Height));
        Draw(new Rect(rect.XMin, rect.YMin, rect.Width, thickness));
        Draw(new Rect(rect.XMin, rect.YMax - thickness, rect.Width, thickness));

        void Draw(Rect edge) => list.Add(null, edge, Matrix3x2.Identity, color);
    }
}

public static class TextureExtensions
{
    /// <summary>A sprite that shows the whole picture.</summary>
    public static Sprite ToSprite(this Picture picture) => new("", picture);
}
