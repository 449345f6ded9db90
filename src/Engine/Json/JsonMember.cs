using System.ComponentModel.DataAnnotations;
using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>A stored part of a record. <see cref="JsonIncludeAttribute"/> and <see cref="JsonIgnoreAttribute"/> on a
/// field or property overrule what a form takes by itself; <see cref="JsonPropertyNameAttribute"/> renames it. A text
/// that lacks a part with <see cref="JsonRequiredAttribute"/> is refused, and a value that one of its
/// <see cref="ValidationAttribute"/>s, such as a range, does not allow.</summary>
internal sealed record JsonMember(
    MemberInfo Declared, Type Type, Func<object, object?> Get, Action<object, object?> Set)
{
    private const BindingFlags Own =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private readonly ValidationAttribute[] rules = [.. Declared.GetCustomAttributes<ValidationAttribute>()];

    public string Name { get; } = NameOf(Declared);

    public bool IsRequired { get; } = Declared.IsDefined(typeof(JsonRequiredAttribute));

    /// <summary>Orders the members of a type as they are declared: a property stands where its hidden field does, and
    /// comes last without one.</summary>
    private int Place { get; init; } = Declared.MetadataToken;

    /// <summary>The name as it stands before the value.</summary>
    public string Label { get; } = JsonText.Quote(NameOf(Declared)) + ":";

    /// <summary>Public fields in order of declaration, those of the base record first.</summary>
    public static IEnumerable<JsonMember> Fields(Type type) =>
        Hierarchy(type).Reverse().SelectMany(OwnFields).Where(field => !IsGenerated(field)).Select(Of);

    /// <summary>As <see cref="Fields"/>, without plain maps. A property's hidden field may be included too; its name is then
    /// that of the field.</summary>
    public static IEnumerable<JsonMember> StoredFields(Type type) =>
        Hierarchy(type).Reverse().SelectMany(OwnFields)
            .Where(field => MapOf(field.FieldType) is null || HasFields(field.FieldType))
            .Select(Of);

    /// <summary>Public fields and the properties that a caller can read and the record can write, those of the base
    /// record last.</summary>
    public static IEnumerable<JsonMember> FieldsAndProperties(Type type) => Hierarchy(type).SelectMany(declaring =>
        OwnFields(declaring).Where(field => !IsGenerated(field)).Select(Of)
            .Concat(OwnProperties(declaring))
            .OrderBy(member => member.Place));

    public void Check(object? value)
    {
        foreach (var rule in rules)
        {
            if (!rule.IsValid(value))
            {
                throw new JsonException($"{value} is not allowed. {rule.FormatErrorMessage(Name)}");
            }
        }
    }

    public static bool HasFields(Type type) => Hierarchy(type).SelectMany(OwnFields).Any();

    /// <summary>The map interface of a type, if it is a map.</summary>
    public static Type? MapOf(Type type) => FindInterface(type, typeof(IDictionary<,>))
        ?? FindInterface(type, typeof(IReadOnlyDictionary<,>));

    public static Type? ItemOf(Type type) => type == typeof(string)
        ? null
        : FindInterface(type, typeof(IEnumerable<>))?.GetGenericArguments()[0];

    private static Type? FindInterface(Type type, Type wanted) =>
        type.GetInterfaces().Prepend(type)
            .FirstOrDefault(candidate => candidate.IsGenericType && candidate.GetGenericTypeDefinition() == wanted);

    private static IEnumerable<Type> Hierarchy(Type type)
    {
        for (var at = type; at is not null && at != typeof(object) && at != typeof(ValueType); at = at.BaseType)
        {
            yield return at;
        }
    }

    private static IEnumerable<FieldInfo> OwnFields(Type type) => type.GetFields(Own)
        .Where(field => IsTaken(field, field.IsPublic, field.FieldType))
        .OrderBy(field => field.MetadataToken);

    private static IEnumerable<JsonMember> OwnProperties(Type type) =>
        from property in type.GetProperties(Own)
        where property.GetIndexParameters().Length == 0 && property is { CanRead: true, CanWrite: true }
        let hidden = type.GetField($"<{property.Name}>k__BackingField", Own)
        where IsTaken(property, hidden is not null && property.GetMethod!.IsPublic, property.PropertyType)
        select new JsonMember(property, property.PropertyType, property.GetValue, property.SetValue)
        {
            Place = hidden?.MetadataToken ?? int.MaxValue,
        };

    private static bool IsTaken(MemberInfo member, bool isTakenAnyway, Type type) =>
        (isTakenAnyway || member.IsDefined(typeof(JsonIncludeAttribute)))
        && !member.IsDefined(typeof(JsonIgnoreAttribute))
        && !type.IsAssignableTo(typeof(Delegate));

    private static bool IsGenerated(FieldInfo field) => field.IsDefined(typeof(CompilerGeneratedAttribute));

    private static JsonMember Of(FieldInfo field) =>
        new(field, field.FieldType, field.GetValue, field.SetValue);

    /// <summary>The parts of vectors are stored in small letters.</summary>
    private static string NameOf(MemberInfo member)
    {
        var isPartOfVector = member.DeclaringType!.Namespace == typeof(Vector3).Namespace;
        return member.GetCustomAttribute<JsonPropertyNameAttribute>()?.Name
            ?? (isPartOfVector ? member.Name.ToLowerInvariant() : member.Name);
    }
}
