using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>One reading of a record. The text may come from outside: it chooses among the types that a member names,
/// never any other.</summary>
internal sealed class TreeToRecord(
    JsonForm form, IReadOnlyDictionary<string, Type>? types = null, List<JsonFault>? faults = null)
{
    /// <summary>What a value may be that is declared as no more than an object.</summary>
    private static readonly Dictionary<string, Type> PlainTypes =
        new[] { typeof(bool), typeof(int), typeof(long), typeof(float), typeof(double), typeof(string) }
            .ToDictionary(type => type.FullName!);

    private readonly Dictionary<string, object> known = [];

    /// <summary>What has been passed over; none where everything has to fit.</summary>
    private List<JsonFault>? faults = faults;

    public static object Create(Type type)
    {
        try
        {
            return Activator.CreateInstance(type, nonPublic: true)!;
        }
        catch (MissingMethodException exception)
        {
            throw new JsonException($"{type} has no constructor without arguments", exception);
        }
    }

    public object? Convert(object? tree, Type type)
    {
        if (Nullable.GetUnderlyingType(type) is { } inner)
        {
            return tree is null ? null : Convert(tree, inner);
        }
        if (type.IsEnum)
        {
            return ReadEnum(tree, type);
        }
        switch (Type.GetTypeCode(type))
        {
            case TypeCode.Boolean:
                return tree as bool? ?? throw Mismatch(tree, type);
            case TypeCode.String:
                return tree is null ? (form.WritesNoNull ? "" : null) : tree as string ?? throw Mismatch(tree, type);
            case TypeCode.Char:
                return tree is string { Length: 1 } letter ? letter[0] : throw Mismatch(tree, type);
            case TypeCode.DateTime:
                return DateTime.TryParse(tree as string, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind,
                    out var date) ? date : throw Mismatch(tree, type);
            case not TypeCode.Object:
                return ReadNumber(tree, type);
        }
        if (type == typeof(object) && tree is not (null or OrderedDictionary<string, object?>))
        {
            return ReadPlain(tree);
        }
        if (type == typeof(DateTimeOffset))
        {
            return DateTimeOffset.TryParse(tree as string, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal,
                out var date) ? date : throw Mismatch(tree, type);
        }
        if (tree is null && (type.IsValueType || !form.WritesNoNull))
        {
            return type.IsValueType ? throw Mismatch(tree, type) : null;
        }
        // A form without null reads one as what it would have written.
        tree ??= form.IsRecord(type) ? new OrderedDictionary<string, object?>() : new List<object?>();
        if (form.IsRecord(type))
        {
            return ReadRecord(tree, type);
        }
        if (JsonMember.MapOf(type) is { } map)
        {
            return ReadMap(tree, type, map.GetGenericArguments());
        }
        return ReadItems(tree, type, JsonMember.ItemOf(type)!);
    }

    public void Fill(object record, object? tree)
    {
        if (tree is not OrderedDictionary<string, object?> values)
        {
            throw Mismatch(tree, record.GetType());
        }
        foreach (var member in form.MembersOf(record.GetType()))
        {
            var isThere = values.TryGetValue(member.Name, out var value);
            if (member.IsRequired && value is null)
            {
                throw new JsonException($"{record.GetType().Name} lacks its {member.Name}");
            }
            if (!isThere || (value is null && form.WritesNoNull))
            {
                continue;
            }
            var count = faults?.Count ?? 0;
            try
            {
                var part = Convert(value, member.Type);
                member.Check(part);
                member.Set(record, part);
            }
            catch (JsonException exception) when (faults is not null && !member.IsRequired)
            {
                faults.Add(new JsonFault("", exception.Message));
            }
            catch (JsonException exception)
            {
                throw new JsonException($"{record.GetType().Name}.{member.Name}: {exception.Message}", exception);
            }
            for (; count < faults?.Count; count++)
            {
                var (path, problem) = faults[count];
                faults[count] = new JsonFault(path == "" ? member.Name : $"{member.Name}.{path}", problem);
            }
        }
        try
        {
            (record as IJsonHooks)?.OnAfterDeserialize();
        }
        catch (Exception exception)
        {
            throw new JsonException(
                $"{record.GetType().Name} cannot use what was read: {exception.Message}", exception);
        }
    }

    private static JsonException Mismatch(object? tree, Type type) => new(
        $"{tree switch
        {
            null => "null",
            string => "a text",
            bool => "true or false",
            JsonNumber number => number.Text,
            List<object?> => "a list",
            _ => "an object",
        }} is no {type.Name}");

    private static object ReadEnum(object? tree, Type type)
    {
        if (tree is JsonNumber)
        {
            return Enum.ToObject(type, ReadNumber(tree, Enum.GetUnderlyingType(type)));
        }
        var names = (tree as string ?? throw Mismatch(tree, type)).Split(',');
        return names.All(name => Enum.GetNames(type).Contains(name))
            ? Enum.Parse(type, string.Join(',', names))
            : throw new JsonException($"{type.Name} has no \"{tree}\"");
    }

    private static object ReadNumber(object? tree, Type type)
    {
        // Texts stand for what is no number: NaN and the infinities.
        var text = tree is JsonNumber number ? number.Text : tree as string;
        if (type == typeof(double) || type == typeof(float))
        {
            var isRead = double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value);
            if (isRead && (tree is JsonNumber || !double.IsFinite(value)))
            {
                return type == typeof(double) ? (object)value : float.Parse(text!, CultureInfo.InvariantCulture);
            }
        }
        else if (tree is JsonNumber)
        {
            var style = type == typeof(decimal) ? NumberStyles.Float : NumberStyles.AllowLeadingSign;
            try
            {
                if (decimal.TryParse(text, style, CultureInfo.InvariantCulture, out var value))
                {
                    return System.Convert.ChangeType(value, type, CultureInfo.InvariantCulture);
                }
            }
            catch (OverflowException)
            {
            }
        }
        throw Mismatch(tree, type);
    }

    private static object ReadPlain(object tree) => tree switch
    {
        bool or string => tree,
        JsonNumber { Text: var text } when long.TryParse(text, CultureInfo.InvariantCulture, out var number) => number,
        JsonNumber => ReadNumber(tree, typeof(double)),
        _ => throw Mismatch(tree, typeof(object)),
    };

    private object ReadMap(object tree, Type type, Type[] keyAndValue)
    {
        var map = (IDictionary)Create(
            type.IsInterface ? typeof(OrderedDictionary<,>).MakeGenericType(keyAndValue) : type);
        switch (tree)
        {
            case OrderedDictionary<string, object?> members:
                foreach (var (name, value) in members)
                {
                    ReadEntry(name, () => Add(KeyOf(name, keyAndValue[0]), value));
                }
                break;
            case List<object?> pairs:
                for (var i = 0; i < pairs.Count; i++)
                {
                    var pair = pairs[i] as OrderedDictionary<string, object?>;
                    ReadEntry(i, () => Add(PartOf(pair, "Key"), PartOf(pair, "Value")));
                }
                break;
            default:
                throw Mismatch(tree, type);
        }
        return map;

        void Add(object? key, object? value) =>
            map[Convert(key, keyAndValue[0]) ?? throw Mismatch(null, keyAndValue[0])] = Convert(value, keyAndValue[1]);

        static object? PartOf(OrderedDictionary<string, object?>? pair, string name) =>
            pair is not null && pair.TryGetValue(name, out var part)
                ? part
                : throw new JsonException("A map's entry needs a \"Key\" and a \"Value\"");
    }

    /// <summary>Entries fit as a whole: one without a part of its own may mean something else.</summary>
    private void ReadEntry<T>(T name, Action read)
    {
        var told = faults;
        faults = null;
        try
        {
            read();
        }
        catch (JsonException exception) when (told is not null)
        {
            told.Add(new JsonFault($"{name}", exception.Message));
        }
        finally
        {
            faults = told;
        }
    }

    private static object? KeyOf(string name, Type keyType) =>
        keyType.IsPrimitive && keyType != typeof(char) ? JsonText.Parse(name) : name;

    private object ReadItems(object tree, Type type, Type itemType)
    {
        if (type == typeof(byte[]) && tree is string base64)
        {
            var bytes = new byte[base64.Length];
            return System.Convert.TryFromBase64String(base64, bytes, out var length)
                ? bytes[..length]
                : throw Mismatch(tree, type);
        }
        if (tree is not List<object?> values)
        {
            throw Mismatch(tree, type);
        }
        var items = Create(type.IsInterface || type.IsArray ? typeof(List<>).MakeGenericType(itemType) : type) as IList
            ?? throw new JsonException($"{type} cannot be filled like a list");
        for (var i = 0; i < values.Count; i++)
        {
            var value = values[i];
            ReadEntry(i, () => items.Add(Convert(value, itemType)));
        }
        if (!type.IsArray)
        {
            return items;
        }
        var array = Array.CreateInstance(itemType, items.Count);
        items.CopyTo(array, 0);
        return array;
    }

    private object ReadRecord(object tree, Type type)
    {
        if (form.HasConverter(type))
        {
            return JsonSerializer.Deserialize(JsonText.PrintCompact(tree), type) ?? throw Mismatch(tree, type);
        }
        if (tree is not OrderedDictionary<string, object?> members)
        {
            throw Mismatch(tree, type);
        }
        if (form.TellsObjectsApart && members.TryGetValue("$ref", out var reference))
        {
            return reference is string id && known.TryGetValue(id, out var earlier) && type.IsInstanceOfType(earlier)
                ? earlier
                : throw new JsonException("A \"$ref\" names no earlier object that fits");
        }
        if (form.TellsObjectsApart && members.TryGetValue("$type", out var name))
        {
            type = TypeNamed(name, type);
            if (members.TryGetValue("$content", out var content))
            {
                return Convert(content, type) ?? throw Mismatch(content, type);
            }
        }
        var record = Create(type == typeof(object) ? throw Mismatch(tree, type) : type);
        if (form.TellsObjectsApart && members.TryGetValue("$id", out var ownId))
        {
            known[ownId as string ?? throw Mismatch(ownId, typeof(string))] = record;
        }
        Fill(record, members);
        return record;
    }

    private Type TypeNamed(object? name, Type declared) =>
        declared.GetCustomAttributes<JsonDerivedTypeAttribute>()
            .FirstOrDefault(known => known.TypeDiscriminator is string discriminator && discriminator.Equals(name))
            ?.DerivedType
        ?? (declared == typeof(object) && name is string anyName
            ? types?.GetValueOrDefault(anyName) ?? PlainTypes.GetValueOrDefault(anyName)
            : null)
        ?? throw new JsonException($"\"{name}\" is no type that {declared.Name} names");
}
