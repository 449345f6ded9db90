/*
 * Turns colours, vectors and pictures into short JSON values and back. AssetStore puts the three
 * converters in its shared options, and the serializer picks one by the declared type of a value.
 * A malformed colour or vector throws a JsonException, which AssetStore reports as an
 * AssetException that names the file.
 */
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>Colours are written as "#RRGGBB" or "#RRGGBBAA".</summary>
internal sealed class ColorJson : JsonConverter<Color>
{
    /// <summary>
    /// The exception is thrown without a place; the serializer adds the path and line that
    /// AssetStore puts in its message.
    /// </summary>
    public override Color Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        Color.TryParse(reader.GetString(), out var color)
            ? color
            : throw new JsonException("A colour is written as #RRGGBB or #RRGGBBAA");

    public override void Write(Utf8JsonWriter writer, Color value, JsonSerializerOptions options) =>
        writer.WriteStringValue("#" + value.ToHex());
}

/// <summary>Vectors are written as [x, y] and [x, y, z].</summary>
internal sealed class VectorJson : JsonConverterFactory
{
    public override bool CanConvert(Type type) => type == typeof(Vector2) || type == typeof(Vector3);

    /// <summary>
    /// Asked only for types that CanConvert accepts, so what is not a Vector2 here is a Vector3. A
    /// further type needs a change in both methods.
    /// </summary>
    public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
        type == typeof(Vector2) ? new Flat() : new Deep();

    private static float[] ReadParts(ref Utf8JsonReader reader, JsonSerializerOptions options, int count)
    {
        var parts = JsonSerializer.Deserialize<float[]>(ref reader, options);
        // The length must match exactly: [1, 2, 3] is refused for a Vector2, whose constructor
        // would ignore the 3. A JSON null has no length and is refused too.
        return parts?.Length == count ? parts : throw new JsonException($"A list of {count} numbers is needed");
    }

    private sealed class Flat : JsonConverter<Vector2>
    {
        public override Vector2 Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            new(ReadParts(ref reader, options, 2));

        public override void Write(Utf8JsonWriter writer, Vector2 value, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, new[] { value.X, value.Y }, options);
    }

    private sealed class Deep : JsonConverter<Vector3>
    {
        public override Vector3 Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            new(ReadParts(ref reader, options, 3));

        public override void Write(Utf8JsonWriter writer, Vector3 value, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, new[] { value.X, value.Y, value.Z }, options);
    }
}

/// <summary>Pictures are written as the paths of their files.</summary>
internal sealed class PictureJson : JsonConverter<Picture>
{
    public override Picture Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        new VectorPicture(reader.GetString() ?? "");

    /// <summary>
    /// A picture that is no VectorPicture has no path here and is written as null.
    /// </summary>
    public override void Write(Utf8JsonWriter writer, Picture value, JsonSerializerOptions options) =>
        writer.WriteStringValue((value as VectorPicture)?.Path);
}
