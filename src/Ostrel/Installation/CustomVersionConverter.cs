/*
 * Converts versions to and from JSON strings of dotted numbers. Reading accepts a string or null,
 * and reports other tokens and unreadable numbers as JsonException, so callers have one kind of
 * failure to handle.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Ostrel;

/// <summary>Writes versions as "major.minor.build", for records that other systems read.</summary>
public sealed class CustomVersionConverter : JsonConverter<Version?>
{
    /// <summary>
    /// Sends JSON null through Read and Write too, which is why both deal with it.
    /// </summary>
    public override bool HandleNull => true;

    public override void Write(Utf8JsonWriter writer, Version? value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value is null ? null : $"{value.Major}.{value.Minor}.{value.Build}");

    /// <summary>A text of more than three parts is no version and reads as none.</summary>
    public override Version? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        if (reader.TokenType is not (JsonTokenType.String or JsonTokenType.Null))
        {
            // Parses the whole offending value, object or array included, so that the message can
            // quote it.
            using var value = JsonDocument.ParseValue(ref reader);
            throw new JsonException("Unexpected token or value when parsing version. "
                + $"Token: {value.RootElement.ValueKind}, Value: {value.RootElement}");
        }
        var text = reader.GetString();
        try
        {
            return text?.Split('.').Select(int.Parse).ToArray() switch
            {
                [var major] => new Version(major, 0),
                [var major, var minor] => new Version(major, minor),
                [var major, var minor, var build] => new Version(major, minor, build),
                _ => null,
            };
        }
        catch (Exception exception) when (exception is FormatException or OverflowException or ArgumentException)
        {
            // Reached by a part that is no number, one too large for an int, or a negative one,
            // which Version refuses.
            throw new JsonException($"Error parsing version string: {text}", exception);
        }
    }
}
