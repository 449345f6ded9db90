using System.Text.Json;
using System.Text.Json.Serialization;
using Engine;

namespace Phone;

/// <summary>Reads the entries of lists and dictionaries one by one and passes over those that are damaged. The log
/// tells of each.</summary>
internal sealed class EntriesConverter : JsonConverterFactory
{
    public override bool CanConvert(Type typeToConvert) => typeToConvert.IsGenericType
        && (typeToConvert.GetGenericTypeDefinition() == typeof(List<>)
            || (typeToConvert.GetGenericTypeDefinition() == typeof(Dictionary<,>)
                && typeToConvert.GenericTypeArguments[0] == typeof(string)));

    public override JsonConverter CreateConverter(Type typeToConvert, JsonSerializerOptions options)
    {
        var kind = typeToConvert.GetGenericTypeDefinition() == typeof(List<>) ? typeof(OfList<>) : typeof(OfDictionary<>);
        return (JsonConverter)Activator.CreateInstance(kind.MakeGenericType(typeToConvert.GenericTypeArguments[^1]))!;
    }

    /// <summary>The entry by itself in a list, or nothing.</summary>
    private static T[] Read<T>(JsonElement entry, JsonSerializerOptions options)
    {
        try
        {
            if (entry.Deserialize<T>(options) is { } read)
            {
                return [read];
            }
        }
        catch (JsonException)
        {
        }
        Game.CurrentOrNone?.Log.Warning($"The phone leaves out a damaged {typeof(T).Name}");
        return [];
    }

    private static JsonElement Parse(ref Utf8JsonReader reader, JsonValueKind kind)
    {
        var element = JsonElement.ParseValue(ref reader);
        return element.ValueKind == kind ? element : throw new JsonException($"There is no {kind}");
    }

    private sealed class OfList<T> : JsonConverter<List<T>>
    {
        public override List<T> Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            [.. Parse(ref reader, JsonValueKind.Array).EnumerateArray().SelectMany(entry => Read<T>(entry, options))];

        public override void Write(Utf8JsonWriter writer, List<T> value, JsonSerializerOptions options) =>
            JsonSerializer.Serialize<IEnumerable<T>>(writer, value, options);
    }

    private sealed class OfDictionary<T> : JsonConverter<Dictionary<string, T>>
    {
        public override Dictionary<string, T> Read(
            ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
        {
            var read = new Dictionary<string, T>();
            foreach (var entry in Parse(ref reader, JsonValueKind.Object).EnumerateObject())
            {
                foreach (var value in Read<T>(entry.Value, options))
                {
                    read[entry.Name] = value;
                }
            }
            return read;
        }

        public override void Write(
            Utf8JsonWriter writer, Dictionary<string, T> value, JsonSerializerOptions options) =>
            JsonSerializer.Serialize<IReadOnlyDictionary<string, T>>(writer, value, options);
    }
}
