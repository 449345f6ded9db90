using System.Linq.Expressions;
using System.Text;
using System.Text.Json;
using Engine;

namespace Phone;

/// <summary>Changes single values in the phone's settings file. Every other letter of it stays as it is, comments
/// included, and so does a file that holds no settings.</summary>
internal sealed class SettingsWriter(string path, Log log)
{
    private static readonly JsonReaderOptions Options = new()
    {
        CommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };

    /// <param name="setting">Leads to the value.</param>
    /// <param name="value">The new one.</param>
    /// <returns>Whether it stands in the file now; if not, the log tells why.</returns>
    public bool Write<T>(Expression<Func<PhoneSettings, T>> setting, T value)
    {
        try
        {
            var before = File.Exists(path) ? SafeFile.ReadText(path) : "{ }"u8.ToArray();
            SettingsReader.Parse(before).Dispose();
            var after = Change(before.Span, NamesOf(setting.Body), JsonSerializer.Serialize(value, SettingsReader.Options));
            SafeFile.Write(path, after);
            return true;
        }
        catch (Exception exception) when (SettingsReader.IsUnreadable(exception))
        {
            log.Error($"The phone's settings in {path} cannot be changed: {exception.Message}");
            return false;
        }
    }

    /// <summary>The sections that lead to a value, and its own name, as files write them.</summary>
    private static string[] NamesOf(Expression? at) => at is MemberExpression member
        ? [.. NamesOf(member.Expression), JsonNamingPolicy.CamelCase.ConvertName(member.Member.Name)]
        : [];

    private static byte[] Change(ReadOnlySpan<byte> settings, string[] names, string value)
    {
        var json = new Utf8JsonReader(settings, Options);
        json.Read();
        var known = 0;
        while (known < names.Length && json.TokenType == JsonTokenType.StartObject)
        {
            var (end, comma) = ((int)json.BytesConsumed, "");
            if (!Find(ref json, names[known], ref end, ref comma))
            {
                var entry = $"{comma} \"{names[known]}\": {Wrap(names[(known + 1)..], value)}";
                return Replace(settings, end, end, entry);
            }
            known++;
        }
        var start = (int)json.TokenStartIndex;
        json.Skip();
        return Replace(settings, start, (int)json.BytesConsumed, Wrap(names[known..], value));
    }

    /// <summary>Goes on to the value of this name in the section that has just begun.</summary>
    /// <param name="json">Stands on that value afterwards.</param>
    /// <param name="name">Its name, in any case.</param>
    /// <param name="end">Where another value can be added when there is no such name.</param>
    /// <param name="comma">What parts it from those before.</param>
    private static bool Find(ref Utf8JsonReader json, string name, ref int end, ref string comma)
    {
        while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
        {
            var isWanted = name.Equals(json.GetString(), StringComparison.OrdinalIgnoreCase);
            json.Read();
            if (isWanted)
            {
                return true;
            }
            json.Skip();
            (end, comma) = ((int)json.BytesConsumed, ",");
        }
        return false;
    }

    /// <summary>Puts a value into the sections in which it belongs.</summary>
    private static string Wrap(IEnumerable<string> names, string value) =>
        names.Reverse().Aggregate(value, (inner, name) => $$"""{ "{{name}}": {{inner}} }""");

    private static byte[] Replace(ReadOnlySpan<byte> text, int start, int end, string with) =>
        [.. text[..start], .. Encoding.UTF8.GetBytes(with), .. text[end..]];
}
