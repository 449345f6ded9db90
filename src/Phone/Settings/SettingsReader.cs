using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Engine;

namespace Phone;

/// <summary>Reads the phone's settings value by value: a wrong one is reported and leaves all others in force.</summary>
internal sealed class SettingsReader(string path, Log? log)
{
    internal static readonly JsonSerializerOptions Options = new()
    {
        PropertyNameCaseInsensitive = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        RespectNullableAnnotations = true,
        Converters = { new JsonStringEnumConverter(namingPolicy: null, allowIntegerValues: false) },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver(),
    };

    private static readonly JsonDocumentOptions FileOptions = new()
    {
        CommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };

    private readonly FileInfo file = new(path);
    private (DateTime Date, long Length) read;

    /// <summary>Reads the file when it has changed since the last call. None when it has not, or holds nothing that can
    /// be read; the log then hears of it.</summary>
    public PhoneSettings? ReadIfChanged()
    {
        file.Refresh();
        var found = file.Exists ? (file.LastWriteTimeUtc, file.Length) : default;
        if (found == read)
        {
            return null;
        }
        read = found;
        var settings = new PhoneSettings();
        try
        {
            if (file.Exists)
            {
                using var json = Parse(SafeFile.ReadText(path));
                ReadSection(settings, json.RootElement, "");
            }
        }
        catch (Exception exception) when (IsUnreadable(exception))
        {
            log?.Error($"The phone's settings in {path} are left aside: {exception.Message}");
            return null;
        }
        return settings;
    }

    /// <summary>Whether the file is to blame, rather than the game. A name with half a character is an invalid
    /// operation.</summary>
    internal static bool IsUnreadable(Exception exception) =>
        exception is JsonException or InvalidOperationException or IOException or UnauthorizedAccessException
            or ClosedFileException;

    /// <summary>Fails when a text holds no settings.</summary>
    internal static JsonDocument Parse(ReadOnlyMemory<byte> text)
    {
        var json = JsonDocument.Parse(text, FileOptions);
        return json.RootElement.ValueKind == JsonValueKind.Object
            ? json
            : throw new JsonException("they are not an object");
    }

    /// <param name="section">Takes the values.</param>
    /// <param name="place">Leads to the section, for the log.</param>
    private void ReadSection(object section, JsonElement values, string place)
    {
        if (values.ValueKind != JsonValueKind.Object)
        {
            Report(place, values, "it takes an object");
            return;
        }
        foreach (var entry in values.EnumerateObject())
        {
            var name = place == "" ? entry.Name : $"{place}.{entry.Name}";
            if (section is Dictionary<string, string> texts)
            {
                ReadText(texts, entry, name);
            }
            else if ((Find(section, entry.Name) ?? FindInSections(section, entry.Name)) is var (owner, property))
            {
                ReadValue(owner, property, entry.Value, name);
            }
            else
            {
                log?.Error($"The phone's settings in {path} name \"{name}\", which there is not");
            }
        }
    }

    private void ReadValue(object owner, JsonPropertyInfo property, JsonElement value, string name)
    {
        if (property.Set is null)
        {
            ReadSection(property.Get!(owner)!, value, name);
            return;
        }
        try
        {
            if (value.ValueKind == JsonValueKind.Null && !property.IsSetNullable)
            {
                throw new JsonException();
            }
            property.Set(owner, value.Deserialize(property.PropertyType, Options));
        }
        catch (JsonException)
        {
            var usual = JsonSerializer.Serialize(property.Get!(owner), property.PropertyType, Options);
            var type = Nullable.GetUnderlyingType(property.PropertyType) ?? property.PropertyType;
            var choice = type.IsEnum
                ? $" of {string.Join(", ", Enum.GetNames(type))}"
                : "";
            Report(name, value, $"it stays {usual}{choice}");
        }
    }

    /// <summary>A text stands for itself, anything else for its JSON.</summary>
    private void ReadText(Dictionary<string, string> texts, JsonProperty entry, string name)
    {
        try
        {
            texts[entry.Name] = entry.Value.ValueKind switch
            {
                JsonValueKind.Null => throw new JsonException(),
                // Unlike the value itself, this tells half a character as wrong JSON.
                JsonValueKind.String => entry.Value.Deserialize<string>()!,
                _ => entry.Value.GetRawText(),
            };
        }
        catch (JsonException)
        {
            Report(name, entry.Value, "it takes a text or JSON");
        }
    }

    private void Report(string name, JsonElement value, string remedy)
    {
        const int most = 80;
        var text = value.GetRawText();
        text = text.Length > most ? text[..most] + "…" : text;
        log?.Error($"The phone's settings in {path} are left aside at \"{name}\": {text} is wrong there, {remedy}");
    }

    private static (object Owner, JsonPropertyInfo Property)? Find(object section, string name)
    {
        var property = Options.GetTypeInfo(section.GetType()).Properties
            .FirstOrDefault(property => property.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
        return property is null ? null : (section, property);
    }

    /// <summary>Older files name the services' values without their sections.</summary>
    private static (object Owner, JsonPropertyInfo Property)? FindInSections(object settings, string name) =>
        settings is not PhoneSettings ? null : Options.GetTypeInfo(settings.GetType()).Properties
            .Where(property => property.Set is null)
            .Select(property => Find(property.Get!(settings)!, name))
            .FirstOrDefault(found => found is not null);
}
