using System.Text.Json;
using System.Text.Json.Serialization;

namespace Ostrel;

/// <summary>Default values as one JSON object, the form in which they can be exchanged with the service.</summary>
[JsonConverter(typeof(RemoteConfigDefaultsConverter))]
public sealed record RemoteConfigDefaultsJson(IReadOnlyDictionary<string, string> Entries)
{
    public IReadOnlyDictionary<string, object> AsDictionaryStringObject =>
        Entries.ToDictionary(entry => entry.Key, object (entry) => entry.Value);
}

/// <summary>Takes each member's value as its JSON text, so a text keeps its quotes.</summary>
public sealed class RemoteConfigDefaultsConverter : JsonConverter<RemoteConfigDefaultsJson>
{
    public override RemoteConfigDefaultsJson Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        using var document = JsonDocument.ParseValue(ref reader);
        var root = document.RootElement;
        return root.ValueKind == JsonValueKind.Object
            ? new RemoteConfigDefaultsJson(root.EnumerateObject().ToDictionary(
                member => member.Name, member => JsonSerializer.Serialize(member.Value)))
            : throw new JsonException("Expected Dictionary in " + root.GetRawText());
    }

    public override void Write(
        Utf8JsonWriter writer, RemoteConfigDefaultsJson value, JsonSerializerOptions options) =>
        throw new JsonException("Cannot serialize RemoteConfigDefaultsJSON");
}
