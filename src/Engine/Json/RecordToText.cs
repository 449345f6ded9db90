using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>One writing of a record. The text grows in place, because a save has a thousandth of a second for
/// thousands of values.</summary>
internal sealed class RecordToText(JsonForm form, IReadOnlyDictionary<string, Type>? types)
{
    private readonly StringBuilder text = new(capacity: 1 << 12);

    /// <summary>Where in the text the members of each record begin, and the number that it got when it came
    /// again.</summary>
    private readonly Dictionary<object, (int Start, int Id)> written = new(ReferenceEqualityComparer.Instance);

    private readonly char[] digits = new char[64];

    private int depth;
    private int lastId;

    public string Convert(object? value)
    {
        Append(value, value?.GetType() ?? typeof(object));
        return text.ToString();
    }

    private void Append(object? value, Type declared)
    {
        switch (value)
        {
            case null:
                AppendAbsent(declared);
                break;
            case int or long or short or sbyte or byte or uint or ulong or ushort:
                text.Append(Digits((ISpanFormattable)value));
                break;
            case bool isTrue:
                text.Append(isTrue ? "true" : "false");
                break;
            case string letters:
                AppendQuoted(letters);
                break;
            case float number:
                AppendNumber(number);
                break;
            case double number:
                AppendNumber(Digits(number), double.IsFinite(number));
                break;
            case decimal number:
                AppendNumber(Digits(number), isFinite: true);
                break;
            case Enum constant:
                AppendEnum(constant);
                break;
            case char letter:
                AppendQuoted(letter.ToString());
                break;
            case DateTime or DateTimeOffset:
                AppendQuoted(((IFormattable)value).ToString(form.DateFormat, CultureInfo.InvariantCulture));
                break;
            case byte[] bytes when form == JsonForm.Member:
                AppendQuoted(System.Convert.ToBase64String(bytes));
                break;
            default:
                AppendNested(value, declared);
                break;
        }
    }

    private void AppendNested(object value, Type declared)
    {
        if (++depth > JsonText.DeepestNesting)
        {
            throw new JsonException($"A record holds more than {JsonText.DeepestNesting} levels, or itself");
        }
        switch (value)
        {
            case IEnumerable when form.IsRecord(value.GetType()):
                AppendRecord(value, declared);
                break;
            case IDictionary map:
                AppendMap(map, JsonMember.MapOf(value.GetType()));
                break;
            case IEnumerable items:
                AppendItems(items, JsonMember.ItemOf(value.GetType()) ?? typeof(object));
                break;
            default:
                AppendRecord(value, declared);
                break;
        }
        depth--;
    }

    private void AppendAbsent(Type declared)
    {
        if (!form.WritesNoNull || Nullable.GetUnderlyingType(declared) is not null)
        {
            text.Append("null");
        }
        else if (declared == typeof(string))
        {
            text.Append("\"\"");
        }
        else if (!form.IsRecord(declared))
        {
            text.Append("[]");
        }
        else
        {
            Append(TreeToRecord.Create(declared), declared);
        }
    }

    private void AppendEnum(Enum constant)
    {
        if (NameOf(constant) is { } name)
        {
            AppendQuoted(name);
        }
        else
        {
            text.Append(constant.ToString("D"));
        }
    }

    /// <summary>A value without a name has only its number.</summary>
    private string? NameOf(Enum constant)
    {
        var names = form.NamesEnums ? constant.ToString().Replace(", ", ",") : "";
        return names.Length > 0 && (char.IsAsciiLetter(names[0]) || names[0] == '_') ? names : null;
    }

    /// <summary>Goes through the decimal type, which keeps seven digits and no exponent, where that type
    /// reaches.</summary>
    private void AppendNumber(float number)
    {
        var isDecimal = number == 0 || MathF.Abs(number) is > 1e-20f and < 7.9e28f;
        AppendNumber(isDecimal ? Digits((decimal)number) : Digits(number), float.IsFinite(number));
    }

    /// <summary>What is no number is written as a text, since JSON has no other word for it.</summary>
    private void AppendNumber(ReadOnlySpan<char> digits, bool isFinite)
    {
        if (!isFinite)
        {
            AppendQuoted(digits.ToString());
            return;
        }
        text.Append(digits);
        if (!digits.ContainsAny('.', 'e', 'E'))
        {
            text.Append(".0");
        }
    }

    private ReadOnlySpan<char> Digits(ISpanFormattable number) =>
        number.TryFormat(digits, out var length, format: default, CultureInfo.InvariantCulture)
            ? digits.AsSpan(0, length)
            : throw new JsonException($"{number} is too long");

    private void AppendQuoted(string letters) => JsonText.PrintString(text, letters, form.IsAscii);

    private void AppendMap(IDictionary map, Type? type)
    {
        var (keyType, valueType) = type?.GetGenericArguments() is [var keys, var values]
            ? (keys, values)
            : (typeof(object), typeof(object));
        var isList = form.TellsObjectsApart && !map.Keys.Cast<object>().All(IsText);
        text.Append(isList ? '[' : '{');
        var isFirst = true;
        foreach (DictionaryEntry entry in map)
        {
            AppendComma(ref isFirst);
            if (isList)
            {
                text.Append("{\"Key\":");
                Append(entry.Key, keyType);
                text.Append(",\"Value\":");
                Append(entry.Value, valueType);
                text.Append('}');
            }
            else
            {
                AppendName(entry.Key, keyType);
                text.Append(':');
                Append(entry.Value, valueType);
            }
        }
        text.Append(isList ? ']' : '}');
    }

    private bool IsText(object key) =>
        key is string or char or DateTime or DateTimeOffset || (key is Enum constant && NameOf(constant) is not null);

    /// <summary>Names are texts, even those of numbers.</summary>
    private void AppendName(object key, Type type)
    {
        var start = text.Length;
        Append(key, type);
        if (text[start] != '"')
        {
            text.Insert(start, '"').Append('"');
        }
    }

    private void AppendItems(IEnumerable items, Type itemType)
    {
        text.Append('[');
        var isFirst = true;
        foreach (var item in items)
        {
            AppendComma(ref isFirst);
            Append(item, itemType);
        }
        text.Append(']');
    }

    private void AppendRecord(object record, Type declared)
    {
        var type = record.GetType();
        if (form.HasConverter(type))
        {
            text.Append(JsonSerializer.Serialize(record, type));
            return;
        }
        text.Append('{');
        if (form.TellsObjectsApart && !type.IsValueType && !written.TryAdd(record, (text.Length, 0)))
        {
            var id = IdOf(record);
            text.Append(CultureInfo.InvariantCulture, $"\"$ref\":\"{id}\"}}");
            return;
        }
        var isFirst = true;
        if (form.TellsObjectsApart && (Nullable.GetUnderlyingType(declared) ?? declared) != type)
        {
            AppendComma(ref isFirst);
            text.Append("\"$type\":");
            AppendQuoted(NameFor(type, declared));
        }
        (record as IJsonHooks)?.OnBeforeSerialize();
        foreach (var member in form.MembersOf(type))
        {
            AppendComma(ref isFirst);
            text.Append(member.Label);
            Append(member.Get(record), member.Type);
        }
        text.Append('}');
    }

    /// <summary>The number of a record that comes again. The first time writes it into the record's own text.</summary>
    private int IdOf(object record)
    {
        var (start, id) = written[record];
        if (id == 0)
        {
            id = ++lastId;
            var member = $"\"$id\":\"{id}\"{(text[start] == '}' ? "" : ",")}";
            text.Insert(start, member);
            foreach (var (other, place) in written.Where(other => other.Value.Start > start).ToArray())
            {
                written[other] = place with { Start = place.Start + member.Length };
            }
            written[record] = (start, id);
        }
        return id;
    }

    private void AppendComma(ref bool isFirst)
    {
        if (!isFirst)
        {
            text.Append(',');
        }
        isFirst = false;
    }

    private string NameFor(Type type, Type declared) =>
        declared.GetCustomAttributes<JsonDerivedTypeAttribute>()
            .FirstOrDefault(known => known.DerivedType == type)?.TypeDiscriminator as string
        ?? types?.FirstOrDefault(known => known.Value == type).Key
        ?? throw new JsonException($"{declared} does not name {type} as a type that may be stored in its place");
}
