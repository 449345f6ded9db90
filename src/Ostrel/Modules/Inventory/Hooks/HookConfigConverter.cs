using System.Text.Json;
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

/// <summary>Reads and writes a hook whose settings may be any JSON value. It must have all of its members.</summary>
public sealed class HookConfigConverter : JsonConverter<HookConfig>
{
    public override HookConfig Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        using var hook = JsonDocument.ParseValue(ref reader);
        return new HookConfig
        {
            ItemId = TextOf(nameof(HookConfig.ItemId)),
            Hook = TextOf(nameof(HookConfig.Hook)),
            Data = Find(nameof(HookConfig.Data)).GetRawText(),
        };

        string TextOf(string name) => Find(name) is { ValueKind: JsonValueKind.String } text
            ? text.GetString()!
            : throw new JsonException($"The {name} of a hook is no text");

        JsonElement Find(string name) =>
            hook.RootElement is { ValueKind: JsonValueKind.Object } entry && entry.TryGetProperty(name, out var value)
                ? value
                : throw new JsonException($"A hook lacks its {name}");
    }

    public override void Write(Utf8JsonWriter writer, HookConfig value, JsonSerializerOptions options)
    {
        writer.WriteStartObject();
        writer.WriteString(nameof(HookConfig.ItemId), value.ItemId);
        writer.WriteString(nameof(HookConfig.Hook), value.Hook);
        writer.WritePropertyName(nameof(HookConfig.Data));
        writer.WriteRawValue(string.IsNullOrEmpty(value.Data) ? "{}" : value.Data);
        writer.WriteEndObject();
    }
}
