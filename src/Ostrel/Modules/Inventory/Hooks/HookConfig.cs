using System.Text.Json.Serialization;

namespace Ostrel;

/// <summary>Says which item is hooked, and how.</summary>
[JsonConverter(typeof(HookConfigConverter))]
public sealed class HookConfig
{
    public string ItemId = "";

    /// <summary>The name of a kind of hook.</summary>
    public string Hook = "";

    /// <summary>The settings of that kind, as JSON.</summary>
    public string? Data;
}
