using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>
/// The forms in which records are stored as JSON. They are not interchangeable: what one has written, only the same
/// one reads. A text that does not fit the record raises a <see cref="JsonException"/>. A record with a
/// <see cref="JsonConverterAttribute"/> has its own form in all of them.
/// </summary>
public sealed class JsonForm
{
    /// <summary>The form of the key-value cache and of remote values: public fields and properties, plain
    /// ASCII.</summary>
    public static readonly JsonForm Record = new(JsonMember.FieldsAndProperties)
    {
        IsAscii = true,
        NamesEnums = true,
        TellsObjectsApart = true,
        DateFormat = "yyyy-MM-dd'T'HH:mm:ss.fffffffK",
    };

    /// <summary>Every stored field, always: what is absent is written as its default, and maps are left out. A map or
    /// list with fields of its own is a record of those fields.</summary>
    public static readonly JsonForm Field =
        new(JsonMember.StoredFields) { WritesNoNull = true, KeepsFieldsOfCollections = true };

    /// <summary>Public fields; what is absent is written as null.</summary>
    public static readonly JsonForm Member = new(JsonMember.Fields);

    private readonly ConcurrentDictionary<Type, JsonMember[]> members = new();
    private readonly ConcurrentDictionary<Type, bool> records = new();
    private readonly ConcurrentDictionary<Type, bool> converted = new();
    private readonly Func<Type, IEnumerable<JsonMember>> findMembers;

    private JsonForm(Func<Type, IEnumerable<JsonMember>> findMembers) => this.findMembers = findMembers;

    internal bool IsAscii { get; private init; }
    internal bool WritesNoNull { get; private init; }

    /// <summary>Enumerations by name rather than by number.</summary>
    internal bool NamesEnums { get; private init; }

    /// <summary>Writes the type of a value that is not what its member declares, and an object that occurs twice only
    /// once; maps without text keys become lists of pairs.</summary>
    internal bool TellsObjectsApart { get; private init; }

    internal bool KeepsFieldsOfCollections { get; private init; }

    internal string DateFormat { get; private init; } = "yyyy-MM-dd'T'HH:mm:ss.FFFFFFFK";

    public string Write(object? value, bool isPretty = false) => Write(value, types: null, isPretty);

    /// <param name="value">What to write.</param>
    /// <param name="types">The records that may stand where any object can, by name.</param>
    /// <param name="isPretty">One member a line.</param>
    public string Write(object? value, IReadOnlyDictionary<string, Type>? types, bool isPretty = false)
    {
        var json = new RecordToText(this, types).Convert(value);
        return isPretty ? MakePretty(json) : json;
    }

    /// <summary>Makes a record with its constructor and fills in what the text names.</summary>
    public T? Read<T>(string json) => Read<T>(json, types: null);

    /// <param name="json">The text.</param>
    /// <param name="types">The records that may stand where any object can, by name.</param>
    public T? Read<T>(string json, IReadOnlyDictionary<string, Type>? types) =>
        (T?)new TreeToRecord(this, types).Convert(JsonText.Parse(json), typeof(T));

    /// <summary>As <see cref="Read{T}(string)"/>, but a part that does not fit keeps its default. An entry of a list or a
    /// map fits as a whole or is left out.</summary>
    /// <param name="json">The text.</param>
    /// <param name="faults">Receives what was passed over.</param>
    public T? ReadWhatFits<T>(string json, List<JsonFault> faults) =>
        (T?)new TreeToRecord(this, faults: faults).Convert(JsonText.Parse(json), typeof(T));

    /// <summary>Fills in what the text names and leaves the rest of the record as it is.</summary>
    public void Fill(object record, string json) => new TreeToRecord(this).Fill(record, JsonText.Parse(json));

    /// <summary>The same JSON with one member a line.</summary>
    public string MakePretty(string json) => JsonText.PrintPretty(JsonText.Parse(json), IsAscii);

    /// <summary>Whether a type is stored by its members rather than by its items.</summary>
    internal bool IsRecord(Type type) => records.GetOrAdd(type, found =>
        JsonMember.ItemOf(found) is null || (KeepsFieldsOfCollections && JsonMember.HasFields(found)));

    internal bool HasConverter(Type type) =>
        converted.GetOrAdd(type, static found => found.IsDefined(typeof(JsonConverterAttribute), inherit: false));

    internal JsonMember[] MembersOf(Type type) => members.GetOrAdd(type, found => findMembers(found).ToArray());
}
