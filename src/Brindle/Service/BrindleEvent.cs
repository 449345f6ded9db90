using System.Text.Json;

namespace Pellar;

/// <summary>An event on its way to the publisher.</summary>
/// <param name="GlobalParametersJson">An object as <see cref="Pellar.Json"/> writes it: who played, and in which
/// session.</param>
/// <param name="Type">The event's name.</param>
/// <param name="Json">An object as <see cref="Pellar.Json"/> writes it: the event itself.</param>
/// <param name="TimeCreated">In ticks of UTC.</param>
/// <param name="Keys">Under which it is sent.</param>
internal sealed record BrindleEvent(
    string GlobalParametersJson, string Type, string Json, long TimeCreated, EnvironmentProperties Keys)
{
    /// <summary>What is kept for the next launch; the keys are not.</summary>
    public OrderedDictionary<string, object?> ToDictionary() => new()
    {
        ["globalParametersJson"] = GlobalParametersJson,
        ["type"] = Type,
        ["json"] = Json,
        ["timeCreated"] = TimeCreated,
    };

    /// <summary>Reads what was kept.</summary>
    /// <param name="entry">What stands in the file.</param>
    /// <param name="current">The keys of an event that names none.</param>
    /// <exception cref="JsonException">The entry is damaged: a single one would spoil its whole package.</exception>
    public static BrindleEvent FromDictionary(object? entry, EnvironmentProperties current)
    {
        var values = entry as OrderedDictionary<string, object?> ?? throw new JsonException("It is no object");
        var own = new EnvironmentProperties(Find("apiKey") ?? "", Find("hmacKey") ?? "");
        return new BrindleEvent(
            ReadObject("globalParametersJson"), Find("type") ?? throw new JsonException("It has no type"),
            ReadObject("json"), ReadTicks(), own.AreGuids ? own : current);

        string? Find(string name) => values.GetValueOrDefault(name) as string;

        string ReadObject(string name) => Pellar.Json.ReadObject(Find(name), EventPackage.LevelsAroundEvent) is { } read
            ? Pellar.Json.Serialize(read)
            : throw new JsonException($"Its {name} is no object");

        long ReadTicks() => values.GetValueOrDefault("timeCreated") switch
        {
            int ticks and >= 0 => ticks,
            long ticks and >= 0 => ticks,
            _ => throw new JsonException("It has no time"),
        };
    }
}
