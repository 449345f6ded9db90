using System.Reflection;
using System.Text.Json.Serialization;

namespace Mahjong;

/// <summary>What is attached to the members of enumerations.</summary>
public static class AttributesHelper
{
    public static T? GetAttribute<T>(this Enum value) where T : Attribute =>
        value.GetType().GetField(value.ToString())?.GetCustomAttribute<T>();

    /// <summary>The name that the value has in JSON.</summary>
    public static string GetName(this Enum value) =>
        value.GetAttribute<JsonPropertyNameAttribute>()?.Name ?? value.ToString();
}
