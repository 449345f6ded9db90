using System.Collections.Concurrent;
using System.ComponentModel.DataAnnotations;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Pellar.BrindleEvents;

/// <summary>
/// An event as the publisher wants it: fill it, queue it, forget it. A record is a class that only declares its fields;
/// the publisher knows the class and its properties by their names in snake case. What does not fit is logged, and the
/// rest is sent all the same.
/// </summary>
public abstract class EventRecord
{
    private static readonly ConcurrentDictionary<Type, Field[]> Known = new();

    private Field[] Fields => Known.GetOrAdd(GetType(), static type =>
        [.. type.GetProperties().Select(Field.Of).OrderBy(known => known.Key, StringComparer.Ordinal)]);

    public void Queue() => Send(Brindle.Instance.Queue);

    /// <summary>Queues only so many of a hundred such records, and returns whether it has queued this one.</summary>
    public bool MaybeQueue(int queuePercentage)
    {
        var isChosen = Brindle.Instance.ShouldQueue(queuePercentage);
        if (isChosen)
        {
            Queue();
        }
        return isChosen;
    }

    /// <summary>Sends the record at once.</summary>
    /// <param name="callback">Hears on the main thread what has become of it.</param>
    public void TransmitWithResponse(Action<TransmitResponse>? callback) =>
        Send((name, json) => Brindle.Instance.TransmitWithResponse(name, json, callback));

    /// <summary>The fields that are set, as the members of a JSON object.</summary>
    public string Serialize() => string.Join(',', Fields
        .Select(field => (field.Key, Value: field.Property.GetValue(this))).Where(field => field.Value is not null)
        .Select(field => $"{Json.Serialize(field.Key)}:{Json.Serialize(field.Value)}"));

    /// <summary>Sets what the device knows and the record does not say yet.</summary>
    protected virtual Task FillIn() => Task.CompletedTask;

    /// <summary>What a property keeps when it is set. Without a value the field keeps the one that it has.</summary>
    protected string? Accept(string? current, string? value, [CallerMemberName] string name = "")
    {
        if (!string.IsNullOrEmpty(value))
        {
            WarnOfSecondValue(current, name);
            return value;
        }
        if (Fields.First(field => field.Property.Name == name).IsRequired)
        {
            Brindle.Instance.Logger.Error($"Field '{name}' is required, it cannot be set as " + (value is null
                ? "null. 'null' values are omitted from transmission"
                : "empty string. Empty string values are omitted from transmission"));
        }
        return current;
    }

    /// <inheritdoc cref="Accept(string?, string?, string)"/>
    protected static T? Accept<T>(T? current, T? value, [CallerMemberName] string name = "") where T : struct
    {
        WarnOfSecondValue(current, name);
        return value ?? current;
    }

    private static void WarnOfSecondValue(object? current, string name)
    {
        if (current is not null)
        {
            Brindle.Instance.Logger.Warning($"Field '{name}' was already set, overwriting");
        }
    }

    /// <summary>Most records are complete and leave inside the call. A failure is logged by the main thread.</summary>
    private async void Send(Action<string, string> send)
    {
        await FillIn();
        foreach (var field in Fields)
        {
            field.Check(field.Property.GetValue(this));
        }
        send(Field.KeyOf(GetType()), $"{{{Serialize()}}}");
    }

    private sealed record Field(PropertyInfo Property, string Key, bool IsRequired, int MaxLength)
    {
        public static Field Of(PropertyInfo property) => new(
            property, KeyOf(property), property.IsDefined(typeof(RequiredAttribute)),
            property.GetCustomAttribute<MaxLengthAttribute>()?.Length ?? int.MaxValue);

        public static string KeyOf(MemberInfo member) => JsonNamingPolicy.SnakeCaseLower.ConvertName(member.Name);

        public void Check(object? value)
        {
            if (value is null && IsRequired)
            {
                Brindle.Instance.Logger.Warning($"Field '{Property.Name}' is required but wasn't set");
            }
            else if (value is string text && text.Length > MaxLength)
            {
                Brindle.Instance.Logger.Warning($"Field '{Property.Name}' is too big, maximum size is {MaxLength}");
            }
        }
    }
}
