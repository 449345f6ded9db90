/*
 * Turns a recorded call into readable text of the form Service.Name(arguments). The arguments go
 * through one formatting method that calls itself for whatever sits inside a parameter, a map or a
 * list, until only single values are left.
 */
using System.Collections;
using System.Globalization;

namespace Phone;

/// <summary>A call as developers read it: texts in quotes, anything else behind the name of its type.</summary>
internal static class CallText
{
    public static string Of(PhoneCall call) => $"{call.Service}.{call.Name}({Join(call.Arguments)})";

    private static string Join(IEnumerable values) => string.Join(", ", values.Cast<object?>().Select(Of));

    /// <summary>
    /// The order of the cases matters: a string is also a sequence and a map is too, so both must
    /// be caught before the general case for sequences. Further lines of a text or an exception are
    /// indented by four spaces, which sets them apart from the line that starts the call.
    /// </summary>
    private static string Of(object? value) => value switch
    {
        null => "none",
        string text => $"\"{text.Trim().ReplaceLineEndings("\n    ")}\"",
        AnalyticsParameter parameter => $"{parameter.Name}: {Of(parameter.Value)}",
        IDictionary map => $"[{string.Join(", ", map.Keys.Cast<object>().Select(key => $"{key}: {Of(map[key])}"))}]",
        IEnumerable items => $"[{Join(items)}]",
        Exception exception => exception.ToString().ReplaceLineEndings("\n    "),
        _ => $"{NameOf(value)} {Convert.ToString(value, CultureInfo.InvariantCulture)}",
    };

    /// <summary>
    /// Gives number types and bool their C# keywords, so the long 5 reads "long 5" and not "Int64
    /// 5".
    /// </summary>
    private static string NameOf(object value) => value switch
    {
        int => "int",
        long => "long",
        float => "float",
        double => "double",
        decimal => "decimal",
        bool => "bool",
        _ => value.GetType().Name,
    };
}
