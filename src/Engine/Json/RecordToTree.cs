using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>One writing of a record.</summary>
internal sealed class RecordToTree(JsonForm form, IReadOnlyDictionary<string, Type>? types)
{
    private readonly Dictionary<object, OrderedDictionary<string, object?>> written =
        new(ReferenceEqualityComparer.Instance);

    private int depth;
    private int lastId;

    public object? Convert(object? value, Type declared) => value switch
    {
        null => form.WritesNoNull ? DefaultOf(declared) : null,
        bool => value,
        string => value,
        char letter => letter.ToString(),
        Enum constant => Convert(constant),
        float number => Number(number),
        double number => Number(number, number.ToString("R", CultureInfo.InvariantCulture)),
        decimal number => WithPoint(number.ToString(CultureInfo.InvariantCulture)),
        byte or sbyte or short or ushort or int or uint or long or ulong => new JsonNumber(
            ((IFormattable)value).ToString(null, CultureInfo.InvariantCulture)),
        DateTime date => date.ToString(form.DateFormat, CultureInfo.InvariantCulture),
        DateTimeOffset date => date.ToString(form.DateFormat, CultureInfo.InvariantCulture),
        byte[] bytes when form == JsonForm.Member => System.Convert.ToBase64String(bytes),
        IDictionary map => Nested(() => ConvertMap(map, JsonMember.MapOf(value.GetType()))),
        IEnumerable items => Nested(() => ConvertItems(items, JsonMember.ItemOf(value.GetType()))),
        _ => Nested(() => ConvertRecord(value, declared)),
    };

    private object Nested(Func<object> convert)
    {
        if (++depth > JsonText.DeepestNesting)
        {
            throw new JsonException($"A record holds more than {JsonText.DeepestNesting} levels, or itself");
        }
        var tree = convert();
        depth--;
        return tree;
    }

    private object? DefaultOf(Type declared)
    {
        if (declared == typeof(string))
        {
            return "";
        }
        if (Nullable.GetUnderlyingType(declared) is not null)
        {
            return null;
        }
        return JsonMember.ItemOf(declared) is null
            ? Convert(TreeToRecord.Create(declared), declared)
            : new List<object?>();
    }

    private object Convert(Enum constant)
    {
        if (!form.NamesEnums)
        {
            return new JsonNumber(constant.ToString("D"));
        }
        var names = constant.ToString().Replace(", ", ",");
        // A value without a name has only its number.
        return char.IsAsciiLetter(names[0]) || names[0] == '_' ? names : new JsonNumber(names);
    }

    /// <summary>Goes through the decimal type, which keeps seven digits and no exponent, where that type
    /// reaches.</summary>
    private static object Number(float number)
    {
        var isDecimal = number == 0 || MathF.Abs(number) is > 1e-20f and < 7.9e28f;
        return Number(number, isDecimal
            ? ((decimal)number).ToString(CultureInfo.InvariantCulture)
            : number.ToString("R", CultureInfo.InvariantCulture));
    }

    /// <summary>What is no number is written as a text, since JSON has no other word for it.</summary>
    private static object Number(double number, string text) => double.IsFinite(number) ? WithPoint(text) : text;

    private static object WithPoint(string number) =>
        new JsonNumber(number.AsSpan().ContainsAny('.', 'e', 'E') ? number : number + ".0");

    private object ConvertMap(IDictionary map, Type? type)
    {
        var (keyType, valueType) = type?.GetGenericArguments() is [var key, var value]
            ? (key, value)
            : (typeof(object), typeof(object));
        var pairs = new List<(object? Key, object? Value)>();
        foreach (DictionaryEntry entry in map)
        {
            pairs.Add((Convert(entry.Key, keyType), Convert(entry.Value, valueType)));
        }
        if (form.TellsObjectsApart && !pairs.All(pair => pair.Key is string))
        {
            return pairs.Select(object? (pair) => new OrderedDictionary<string, object?>
            {
                ["Key"] = pair.Key,
                ["Value"] = pair.Value,
            }).ToList();
        }
        var tree = new OrderedDictionary<string, object?>();
        foreach (var pair in pairs)
        {
            tree.Add(pair.Key is JsonNumber number ? number.Text : (string)pair.Key!, pair.Value);
        }
        return tree;
    }

    private List<object?> ConvertItems(IEnumerable items, Type? itemType)
    {
        var tree = new List<object?>();
        foreach (var item in items)
        {
            tree.Add(Convert(item, itemType ?? typeof(object)));
        }
        return tree;
    }

    private OrderedDictionary<string, object?> ConvertRecord(object record, Type declared)
    {
        var tree = new OrderedDictionary<string, object?>();
        if (form.TellsObjectsApart && !record.GetType().IsValueType && !written.TryAdd(record, tree))
        {
            var first = written[record];
            if (!first.ContainsKey("$id"))
            {
                first.Insert(0, "$id", (++lastId).ToString(CultureInfo.InvariantCulture));
            }
            return new OrderedDictionary<string, object?> { ["$ref"] = first["$id"] };
        }
        if (form.TellsObjectsApart && (Nullable.GetUnderlyingType(declared) ?? declared) != record.GetType())
        {
            tree["$type"] = NameFor(record.GetType(), declared);
        }
        (record as IJsonHooks)?.OnBeforeSerialize();
        foreach (var member in form.MembersOf(record.GetType()))
        {
            tree[member.Name] = Convert(member.Get(record), member.Type);
        }
        return tree;
    }

    private string NameFor(Type type, Type declared) =>
        declared.GetCustomAttributes<JsonDerivedTypeAttribute>()
            .FirstOrDefault(known => known.DerivedType == type)?.TypeDiscriminator as string
        ?? types?.FirstOrDefault(known => known.Value == type).Key
        ?? throw new JsonException($"{declared} does not name {type} as a type that may be stored in its place");
}
