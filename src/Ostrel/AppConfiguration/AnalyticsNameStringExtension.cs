using System.Reflection;

namespace Ostrel;

/// <summary>Gives an enumeration's member another name in analytics events.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AanalyticsNameAttribute(string tag) : Attribute
{
    public string Tag => tag;
}

public static class AnalyticsNameStringExtension
{
    /// <summary>The member's tag, or else its name in lower case.</summary>
    public static string GetAnalyticsName(this Enum value) =>
        value.GetType().GetField(value.ToString())?.GetCustomAttribute<AanalyticsNameAttribute>()?.Tag
        ?? value.ToString().ToLowerInvariant();
}
